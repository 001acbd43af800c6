using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>What a status effect does. The table has the usual one of each type; skills may make their own.</summary>
public sealed class StatusEffectData
{
    public const int NeverShown = 100;

    public StatusEffectType statusEffectType;

    /// <summary>Names the source. Debuffs of one type add up only when their sources differ.</summary>
    public string effectName = "";

    /// <summary>The effect with the lowest number tints the unit and shows its mark.</summary>
    public int effectPriority = NeverShown;
    public float tickInterval;

    /// <summary>The damage of a tick, in percent of attack power.</summary>
    public float tickDamage;

    /// <summary>The damage of a Toxic's or Ignite's burst, in percent of attack power.</summary>
    public float burstDamage;

    // Up to three debuffs: a stat and the percent that it loses.
    public StatString statusType1 = StatString.Null;
    public float statusRate1;
    public StatString statusType2 = StatString.Null;
    public float statusRate2;
    public StatString statusType3 = StatString.Null;
    public float statusRate3;

    public static StatusEffectData Of(StatusEffectType type) => Assets.Table<StatusEffectData>()[(int)type - 1];
}
