namespace Game;

/// <summary>What a raid pays: the tiers of the running season, and the rank of the last one.</summary>
public static class RaidRewards
{
    public static int Tier(this RaidMode raid) => RaidScore.TierOf(raid.Score.Value);

    public static bool HasTierReward(this RaidMode raid) => raid.LastPaidRung.Value + 1 < raid.Tier();

    /// <summary>Pays every tier that has been reached and not paid yet.</summary>
    public static List<Reward> ClaimTiers(this RaidMode raid)
    {
        var claims = new StepClaims(raid.LastPaidRung, rung => [raid.Data.RewardOfRung(rung)], DiaGainSource.Etc);
        var given = claims.ClaimUpTo(raid.Tier() - 1);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.RaidChange);
        return given;
    }

    public static bool HasRankReward(this RaidMode raid) => raid.RankRewardGet.Value == 0 && raid.PrevScore.Value >= 1;

    /// <summary>Whether the raid has a reward to claim.</summary>
    public static bool HasReward(this RaidMode raid) => raid.IsOpen && (raid.HasTierReward() || raid.HasRankReward());

    /// <param name="rank">As the server has told it; 0 pays nothing.</param>
    internal static List<Reward> PayRank(this RaidMode raid, int rank)
    {
        raid.RankRewardGet.Value = 1;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.RaidChange);
        return Rewards.Pay(raid.Data.BracketOf(rank)?.Rewards ?? []);
    }
}

internal sealed class RaidBadges : BadgeSet
{
    public override void Register(RedDotManager badges) =>
        badges.RegisterCondition(RedDotKey.RAID_REWARD, () => RaidMode.World.HasReward() || RaidMode.Trial.HasReward());
}
