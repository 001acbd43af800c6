namespace Game;

/// <summary>Stats by tier. Content may hold such tables; armor itself uses <see cref="ArmorGrowthStepData"/>.</summary>
public class TierDataTable
{
    public TierStatData[] tierStats = [];
}

/// <summary>The same table under its other asset name.</summary>
public sealed class TierStatTable : TierDataTable;

public sealed class TierStatData
{
    public string? name;
    public float penetration;
    public float attack;
    public float durability;
    public float critRate;
    public float critDamage;
    public float attackSpeed;
    public float defense;
    public int maxLevel;
    public float tierCons;
    public float starCons;
}
