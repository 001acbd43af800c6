namespace Game;

/// <summary>Pays rewards of any kind. The interface adds how they are shown.</summary>
public static class Rewards
{
    /// <summary>Returns what was really given: the contents of random boxes, and nothing that was refused.</summary>
    public static List<Reward> Pay(IEnumerable<Reward> rewards, DiaGainSource source = DiaGainSource.Etc)
    {
        List<Reward> given = [];
        foreach (var reward in rewards)
        {
            if (reward.Amount <= 0 || reward.Type == MoneyVisualType.Null)
                continue;
            if (RandomRewards.CanOpen(reward.Type))
                given.AddRange(RandomRewards.Open(reward.Type, Count(reward)));
            else if (Grant(reward, source))
                given.Add(reward);
        }
        return given;
    }

    public static List<Reward> Pay(Reward reward, DiaGainSource source = DiaGainSource.Etc) => Pay([reward], source);

    /// <summary>
    /// Adds up rewards of the same item and index, in the order in which each first appears. A deduction counts against
    /// the gifts of its item.
    /// </summary>
    public static List<Reward> Merge(IEnumerable<Reward> rewards) =>
        [
            .. rewards
                .GroupBy(reward => (reward.Type, reward.Index))
                .Select(same => same.First() with { Amount = same.Sum(reward => reward.Amount) })
                .Where(reward => reward.Amount > 0),
        ];

    private static bool Grant(Reward reward, DiaGainSource source) =>
        reward.Type switch
        {
            MoneyVisualType.Diamond => GameManager.GrantDiamond(Count(reward), source),
            _ when GameManager.NeedsIndex(reward.Type) => GameManager.GrantItemByType(
                reward.Type,
                Count(reward),
                reward.Index
            ),
            _ => GameManager.GrantItemByType(reward.Type, reward.Amount, MoneyApplyMode.Add),
        };

    // An amount beyond an int counts as 0, which no grant accepts.
    private static int Count(Reward reward) =>
        reward.Amount > int.MaxValue ? 0 : (int)Math.Round(reward.Amount, MidpointRounding.AwayFromZero);
}
