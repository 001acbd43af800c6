using Engine;

namespace Game;

/// <summary>One claim of the day. Gold and experience are counted in kills of the current stage.</summary>
/// <param name="DayShare">Gold and stones grow to this share of what the player earns of them in a day.</param>
public sealed record GoblinReward(
    int GoldKills,
    int AdGoldFactor,
    int ExpKills,
    int Diamonds,
    int Dice,
    int StonesPerStage,
    int BountyKeys,
    decimal DayShare
);

internal sealed class GoblinListener : ServerListener
{
    public override void DayBegan(bool isFirst) => GoblinRewards.BeginDay();
}

/// <summary>What the treasure goblin pays: gold, and extras for an advertisement, growing with each claim.</summary>
public static class GoblinRewards
{
    // The cell counts today's claims, and holds one of these before the first claim ever.
    private const int Locked = -1;
    private const int FirstDue = -2;

    /// <summary>The guide's goblin comes at once, and gives its extras without an advertisement.</summary>
    public static bool IsFirstDue => Claims.Value == FirstDue;

    public static bool CanClaim => IsFirstDue || (Claims.Value >= 0 && Claims.Value < Table.Count);

    public static Reward FreeGold => AtLeastShare(MoneyVisualType.Gold, Drops.CalGoldByNowStage() * Row.GoldKills);

    private static DB_PrefInt Claims => DB_PlayerGameData.Ins.treasureGoblinCount;
    private static IReadOnlyList<GoblinReward> Table => Assets.Table<GoblinReward>();
    private static GoblinReward Row => Table[Math.Clamp(Claims.Value, 0, Table.Count - 1)];

    public static void Unlock()
    {
        if (Claims.Value == Locked)
            Claims.Value = FirstDue;
    }

    internal static void BeginDay() => Claims.Value = Math.Min(Claims.Value, 0);

    /// <summary>What an advertisement adds to the free gold.</summary>
    public static List<Reward> Extras() =>
        Rewards.Merge([
            FreeGold.Times(Row.AdGoldFactor - 1),
            new(MoneyVisualType.Exp, Drops.CalExpByNowStage() * Row.ExpKills),
            new(MoneyVisualType.Diamond, Row.Diamonds),
            new(MoneyVisualType.Dice, Row.Dice),
            AtLeastShare(MoneyVisualType.EnchantStone, Row.StonesPerStage * Stages.Now),
            new(MoneyVisualType.BountyEnter, Row.BountyKeys),
        ]);

    /// <summary>Counts a claim and pays it. Returns what was given: nothing when no claim is left today.</summary>
    public static List<Reward> Pay(bool withExtras)
    {
        if (!CanClaim)
            return [];
        List<Reward> rewards = withExtras ? Rewards.Merge([FreeGold, .. Extras()]) : [FreeGold];
        Claims.Value = Math.Max(Claims.Value, 0) + 1;
        return Rewards.Pay(rewards, DiaGainSource.Goblin);
    }

    private static Reward AtLeastShare(MoneyVisualType item, decimal amount) =>
        new(item, amount == 0 ? 0 : Math.Max(amount, Income.OfDay(item, Row.DayShare)));
}
