using Engine;

namespace Game;

/// <summary>The diamonds for reaching a level of affinity.</summary>
public sealed class AffinityReward
{
    public int Level { get; init; }
    public int Diamonds { get; init; }
}

/// <summary>Buys levels of affinity with spirit stones, and pays their rewards.</summary>
public static class ZirerAffinity
{
    public const int MaxLevel = 100;

    public static AffinityReward[] Milestones => Table.AffinityRewards;

    private static ZirerDatabaseSO Table => Assets.Get<ZirerDatabaseSO>();
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static long GetSpiritStoneAmount(int level) => Table.AffinityCosts[Math.Clamp(level, 0, MaxLevel - 1)];

    public static bool IsAtMax(int number) => Data.GetZirerAffinityLv(number) >= MaxLevel;

    public static bool CanRise(int number) => IsOpen(number) && !IsAtMax(number);

    /// <summary>The price of the next levels; those beyond the highest cost nothing.</summary>
    public static Cost CostOf(int number, int levels = 1)
    {
        var from = Data.GetZirerAffinityLv(number);
        var wanted = Enumerable.Range(from, levels).Where(level => level < MaxLevel);
        return new(MoneyVisualType.SpiritStone, wanted.Sum(GetSpiritStoneAmount));
    }

    /// <summary>Says why no level can be bought, or null.</summary>
    public static string? WhyNot(int number) =>
        !IsOpen(number) ? Texts.Get("NotOwned")
        : IsAtMax(number) ? Texts.Get("ZirerMaxAffinityAlert")
        : CostOf(number).Shortage;

    public static bool LevelUp(int number)
    {
        if (WhyNot(number) != null || !CostOf(number).Pay())
            return false;
        Data.SetZirerAffinityLv(number);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged); // the party's affinity counts for the battle power
        ZirerBadges.CheckZirerAll(); // the stones may no longer do for other companions
        return true;
    }

    public static bool CanClaim(int number, int milestone) =>
        IsOpen(number)
        && Data.GetZirerAffinityLv(number) >= Milestones[milestone].Level
        && !Data.IsReceivedAffinityReward(number, milestone);

    /// <summary>Returns what was paid.</summary>
    public static List<Reward> Claim(int number, int milestone)
    {
        if (!CanClaim(number, milestone))
            return [];
        Data.SetAffinityReward(number, milestone);
        ZirerBadges.CheckZirerSlot(number);
        return Rewards.Pay(new Reward(MoneyVisualType.Diamond, Milestones[milestone].Diamonds), DiaGainSource.Zirer);
    }

    private static bool IsOpen(int number) => ZirerDatabase.IsSSS(number) && Data.IsHaveZirer(number);
}
