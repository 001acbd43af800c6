using Engine;

namespace Game.Battle;

/// <summary>What a status effect does. The table has the usual one of each type; skills may make their own.</summary>
public sealed class StatusEffectData
{
    public const int NeverShown = 100;

    private const int WeaknessPriority = 13;

    public StatusEffectType statusEffectType { get; init; }

    /// <summary>Names the source. Debuffs of one type add up only when their sources differ.</summary>
    public string effectName { get; init; } = "";

    /// <summary>The effect with the lowest number tints the unit and shows its mark.</summary>
    public int effectPriority { get; init; } = NeverShown;
    public float tickInterval { get; init; }

    /// <summary>The damage of a tick, in percent of attack power.</summary>
    public float tickDamage { get; init; }

    /// <summary>The damage of a Toxic's or Ignite's burst, in percent of attack power.</summary>
    public float burstDamage { get; init; }

    // Up to three debuffs: a stat and the percent that it loses.
    public StatString statusType1 { get; init; } = StatString.Null;
    public float statusRate1 { get; init; }
    public StatString statusType2 { get; init; } = StatString.Null;
    public float statusRate2 { get; init; }
    public StatString statusType3 { get; init; } = StatString.Null;
    public float statusRate3 { get; init; }

    public static StatusEffectData Of(StatusEffectType type) => Assets.Table<StatusEffectData>()[(int)type - 1];

    /// <summary>Lowers the damage reduction by so many points.</summary>
    public static StatusEffectData Weakness(string source, float points) =>
        new()
        {
            effectName = source,
            statusEffectType = StatusEffectType.StatChange,
            effectPriority = WeaknessPriority,
            statusType1 = StatString.DamageReduce,
            statusRate1 = points,
        };
}
