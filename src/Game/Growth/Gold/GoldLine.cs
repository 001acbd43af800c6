namespace Game;

/// <summary>One stat whose levels are bought with gold.</summary>
/// <param name="PerLevel">The value of a level; 0 for the main stats, which follow a curve.</param>
/// <param name="PriceOfLevel">By the level that is being bought.</param>
public sealed record GoldLine(
    StatString Stat,
    Func<DB_PlayerGameData, DB_PrefInt> CellOf,
    int MaxLevel,
    float PerLevel,
    Func<int, decimal> PriceOfLevel,
    RedDotKey Badge
)
{
    public required string Icon { get; init; }

    /// <summary>The level of another line that opens this one. The main stats wait for each other instead.</summary>
    public (StatString Stat, int Level)? Needs { get; init; }
    public Deed Deed { get; init; } = Deed.TrainOther;
    public string? QuestAction { get; init; }

    public bool IsMain => Needs == null;
    public DB_PrefInt Cell => CellOf(DB_PlayerGameData.Ins);
    public int Level => Cell.Value;
    public bool IsMax => Level >= MaxLevel;

    /// <summary>Plain points for the main stats, percent for the others.</summary>
    public float ValueAt(int level) => IsMain ? GoldUpgrades.CalMainGoldStat(level) : PerLevel * level;
}

/// <summary>A purchase as it is shown. It holds only while the line is still at <paramref name="FromLevel"/>.</summary>
public readonly record struct GoldOffer(int FromLevel, int Levels, decimal Price)
{
    public Cost Cost => new(MoneyVisualType.Gold, Price);
}
