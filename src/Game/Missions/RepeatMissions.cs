namespace Game;

/// <summary>Missions that never reset: a claim pays every whole multiple of the goal and keeps the rest.</summary>
public sealed class RepeatMissions(DB_PrefInt[] counters) : MissionList(Quest_type.Repeat, counters)
{
    public override bool CanClaimAny => CanClaimAnyMission();

    /// <summary>What a claim would pay now.</summary>
    public Reward Due(int mission) =>
        new(Rows[mission].Item, (decimal)(Count(mission) / Rows[mission].Goal) * Rows[mission].Pays);

    public override MissionGain Claim(int mission) => ClaimEach([mission]);

    public override MissionGain ClaimAll() => ClaimEach(Enumerable.Range(0, Rows.Length));

    private MissionGain ClaimEach(IEnumerable<int> missions)
    {
        List<Reward> given = [];
        foreach (var mission in missions.Where(CanClaim))
        {
            given.AddRange(Rewards.Pay(Due(mission), DiaGainSource.Repeat));
            Counters[mission].Value %= Rows[mission].Goal;
        }
        if (given.Count > 0)
        {
            Missions.SaveClaim();
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryRefineryChange);
        }
        return new(given);
    }
}
