namespace Game;

/// <summary>Rewards that are claimed in order, each once: days of attendance, levels of a pass, point boxes.</summary>
/// <param name="lastClaimed">The last step claimed: at first 0 for steps counted from 1, -1 for steps from 0.</param>
public sealed class StepClaims(DB_PrefInt lastClaimed, Func<int, IEnumerable<Reward>> rewardsOf, DiaGainSource source)
{
    public int NextStep => lastClaimed.Value + 1;

    public bool IsClaimed(int step) => step < NextStep;

    /// <summary>
    /// Pays every unclaimed step up to this one, and returns what was given. It stops before a step of
    /// which nothing could be given.
    /// </summary>
    public List<Reward> ClaimUpTo(int step)
    {
        List<Reward> given = [];
        while (NextStep <= step)
        {
            lastClaimed.Value = NextStep;
            List<Reward> rewards = [.. rewardsOf(lastClaimed.Value).Where(reward => reward.Amount > 0)];
            var paid = Rewards.Pay(rewards, source);
            if (paid.Count == 0 && rewards.Count > 0)
            {
                lastClaimed.Value--;
                break;
            }
            given.AddRange(paid);
        }
        return given;
    }
}
