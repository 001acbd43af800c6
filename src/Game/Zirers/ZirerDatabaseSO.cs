using Engine;

namespace Game;

/// <summary>The companions as they are authored, in the order of their species numbers.</summary>
public sealed class ZirerDatabaseSO
{
    public ZirerSpecies[] Species { get; init; } = [];

    /// <summary>The collection bonus of a companion, from rank B to SSS.</summary>
    public float[] CollectionPercentByRank { get; init; } = [];

    /// <summary>The reward for owning a companion for the first time, from rank B to SSS.</summary>
    public int[] CodexDiamondsByRank { get; init; } = [];

    /// <summary>The spirit stones that lead from each level to the next.</summary>
    public long[] AffinityCosts { get; init; } = [];
    public AffinityReward[] AffinityRewards { get; init; } = [];
}

/// <summary>What the five ranks of a species share.</summary>
public sealed class ZirerSpecies
{
    /// <summary>For the reader of the table; players see <see cref="Zirers.ZirerName"/>.</summary>
    public string Name { get; init; } = "";
    public ZirerType Element { get; init; }
    public ZirerAttackType Attack { get; init; }

    /// <summary>The stat of its collection bonus.</summary>
    public StatString Collection { get; init; }
    public Sprite? PassiveIcon { get; init; }
    public Sprite? ActiveIcon { get; init; }
    public bool IsReleased { get; init; }

    /// <summary>In the pool of normal summons and random grants.</summary>
    public bool IsStandard { get; init; }
}
