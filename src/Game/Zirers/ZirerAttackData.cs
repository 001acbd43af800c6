using System.Numerics;

namespace Game;

/// <summary>How a companion's normal attack travels.</summary>
public enum ZirerDelivery
{
    Melee,
    Projectile,
    Arc,
    Hitscan,
    Laser,
    Bezier,
    Chain,
    RapidFire,
}

/// <summary>What a delivered attack hits. Chains and rapid fire choose their own targets.</summary>
public enum ZirerHitRange
{
    Single,
    Pierce,
    Area,
    MultiShot,
    None,
}

/// <summary>The normal attacks of the companions, in the order of their species.</summary>
public sealed class ZirerAttackDataSO
{
    /// <summary>The corners of the area in which melee companions move, from the castle.</summary>
    public Vector2 MeleeAreaMin { get; init; }
    public Vector2 MeleeAreaMax { get; init; }

    /// <summary>Factors on the power of an attack, from rank B to SSS.</summary>
    public float[] PowerByRank { get; init; } = [];
    public ZirerAttackData[] Attacks { get; init; } = [];
}

/// <summary>A normal attack. Sizes are world units, and ranges half a width and half a height.</summary>
public sealed class ZirerAttackData
{
    public ZirerDelivery Delivery { get; init; }
    public ZirerHitRange Range { get; init; }

    /// <summary>Of one hit, as a factor on the archer's attack power, before that of the rank.</summary>
    public float Power { get; init; } = 1;

    /// <summary>Attacks a second.</summary>
    public float AttackSpeed { get; init; } = 1;
    public Vector2 DetectRange { get; init; } = new(8.5f, 2);
    public bool IsRandomTarget { get; init; }

    /// <summary>Of a shot, in units a second.</summary>
    public float Speed { get; init; } = 10;

    /// <summary>The height of an arc, or how far a curve may bend either way.</summary>
    public float Height { get; init; } = 2;

    /// <summary>The shots of a burst or a multi-shot, the links of a chain, or the monsters pierced.</summary>
    public int Count { get; init; } = 1;

    /// <summary>A shot of a multi-shot that has touched a monster strikes its target again where it lands.</summary>
    public bool FliesOn { get; init; }

    /// <summary>Seconds between the shots of a burst, or before a hitscan strikes.</summary>
    public float Delay { get; init; }

    /// <summary>The capsule of an area hit, of an explosion, and of an enhanced hit.</summary>
    public Vector2 HitboxSize { get; init; } = new(1.5f, 1);

    /// <summary>The exploding shots that end a burst, or the further links that end a chain.</summary>
    public int SubCount { get; init; }

    /// <summary>How many links of a chain explode, counted from its end.</summary>
    public int ExplodeCount { get; init; } = 1;
    public float SubPower { get; init; }

    /// <summary>A melee blow lands before the companion instead of on its target.</summary>
    public bool SpawnAtSelf { get; init; }
    public Vector2 AttackRange { get; init; } = new(1.2f, 0.6f);
    public Vector2 DashRange { get; init; } = new(2.4f, 1);
    public float DashCooltime { get; init; } = 3;
    public float MoveSpeed { get; init; } = 2;
}
