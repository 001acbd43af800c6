using Engine;

namespace Game;

/// <summary>The companions as they are authored, in the order of their species numbers.</summary>
public sealed class ZirerDatabaseSO
{
    public ZirerSpecies[] Species = [];

    /// <summary>The collection bonus of a companion, from rank B to SSS.</summary>
    public float[] CollectionPercentByRank = [];

    /// <summary>The reward for owning a companion for the first time, from rank B to SSS.</summary>
    public int[] CodexDiamondsByRank = [];

    /// <summary>The spirit stones that lead from each level to the next.</summary>
    public long[] AffinityCosts = [];
    public AffinityReward[] AffinityRewards = [];
}

/// <summary>What the five ranks of a species share.</summary>
public sealed class ZirerSpecies
{
    /// <summary>For the reader of the table; players see <see cref="Zirers.ZirerName"/>.</summary>
    public string Name = "";
    public Define.ZirerType Element;
    public Define.ZirerAttackType Attack;

    /// <summary>The stat of its collection bonus.</summary>
    public Define.StatString Collection;
    public Sprite? PassiveIcon;
    public Sprite? ActiveIcon;
    public bool IsReleased;

    /// <summary>In the pool of normal summons and random grants.</summary>
    public bool IsStandard;
}
