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
    public Vector2 MeleeAreaMin;
    public Vector2 MeleeAreaMax;

    /// <summary>Factors on the power of an attack, from rank B to SSS.</summary>
    public float[] PowerByRank = [];
    public ZirerAttackData[] Attacks = [];
}

/// <summary>A normal attack. Sizes are world units, and ranges half a width and half a height.</summary>
public sealed class ZirerAttackData
{
    public ZirerDelivery Delivery;
    public ZirerHitRange Range;

    /// <summary>Of one hit at rank S, as a factor on the archer's attack power.</summary>
    public float Power = 1;

    /// <summary>Attacks a second.</summary>
    public float AttackSpeed = 1;
    public Vector2 DetectRange = new(8, 2);
    public bool IsRandomTarget;

    /// <summary>Of a shot, in units a second.</summary>
    public float Speed = 10;

    /// <summary>The height of an arc, or how far a curve may bend either way.</summary>
    public float Height = 2;

    /// <summary>The shots of a burst or a multi-shot, the links of a chain, or the monsters pierced.</summary>
    public int Count = 1;

    /// <summary>A shot of a multi-shot that has touched a monster strikes its target again where it lands.</summary>
    public bool FliesOn;

    /// <summary>Seconds between the shots of a burst, or before a hitscan strikes.</summary>
    public float Delay;

    /// <summary>The capsule of an area hit, of an explosion, and of an enhanced hit.</summary>
    public Vector2 HitboxSize = new(1.5f, 1);

    /// <summary>The exploding shots that end a burst, or the further links that end a chain.</summary>
    public int SubCount;

    /// <summary>How many links of a chain explode, counted from its end.</summary>
    public int ExplodeCount = 1;
    public float SubPower;

    /// <summary>A melee blow lands before the companion instead of on its target.</summary>
    public bool SpawnAtSelf;
    public Vector2 AttackRange = new(1.2f, 0.6f);
    public Vector2 DashRange = new(2.4f, 1);
    public float DashCooltime = 3;
    public float MoveSpeed = 2;
}
