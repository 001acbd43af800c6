namespace Game;

/// <summary>The companions as they are authored, in the order of their species numbers.</summary>
public sealed class ZirerDatabaseSO
{
    public ZirerSpecies[] Species = [];
}

/// <summary>What the five ranks of a species share.</summary>
public sealed class ZirerSpecies
{
    /// <summary>For the reader of the table; players see <see cref="Zirers.ZirerName"/>.</summary>
    public string Name = "";
    public Define.ZirerType Element;
    public Define.ZirerAttackType Attack;
    public bool IsReleased;

    /// <summary>In the pool of normal summons and random grants.</summary>
    public bool IsStandard;
}
