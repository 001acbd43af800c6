namespace Game;

/// <summary>Stats by tier. Content may hold such tables; armor itself uses <see cref="ArmorGrowthStepData"/>.</summary>
public class TierDataTable
{
    public TierStatData[] tierStats { get; init; } = [];
}

/// <summary>The same table under its other asset name.</summary>
public sealed class TierStatTable : TierDataTable;

public sealed class TierStatData
{
    public string? name { get; init; }
    public float penetration { get; init; }
    public float attack { get; init; }
    public float durability { get; init; }
    public float critRate { get; init; }
    public float critDamage { get; init; }
    public float attackSpeed { get; init; }
    public float defense { get; init; }
    public int maxLevel { get; init; }
    public float tierCons { get; init; }
    public float starCons { get; init; }
}
