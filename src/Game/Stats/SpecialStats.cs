namespace Game;

/// <summary>In hundredths of attacks a second for the archer; a plain factor for monsters.</summary>
public sealed class AttackSpeedStat(CharacterStats owner) : BaseStat(owner)
{
    /// <summary>A companion passive holds the speed at its base value. No reset clears this.</summary>
    public bool IsLocked { get; set; }

    protected override double BuffFactor => Math.Max(0, base.BuffFactor);

    /// <summary>The speed as if it were not locked. Passives count here even when buffs do not.</summary>
    public double GetUnlockedValue(bool buffed = true) =>
        base.Compute(buffed, Owner.IsLimited) + (buffed ? 0 : PassiveFlat.Sum * (1 + MultModifier));

    protected override double Compute(bool buffed, bool limited) => IsLocked ? Value : base.Compute(buffed, limited);
}

/// <summary>In percentage points: all layers are added, none multiplies.</summary>
public sealed class DamageReduceStat(CharacterStats owner) : BaseStat(owner)
{
    protected override double Compute(bool buffed, bool limited) =>
        Flat(buffed, limited) + MultModifier + (buffed ? TempMultModifier + Buff - Debuff : 0) + Last(buffed);
}

/// <summary>The gold or experience bonus. Limit mode applies only where the caller asks for it.</summary>
public sealed class DropAmountStat(CharacterStats owner) : BaseStat(owner)
{
    /// <summary>The flat amount of a running fever, which rewards priced by the stage leave out.</summary>
    public double Fever { get; set; }

    public double GetFinalValueWithoutFever() =>
        base.Flat(buffed: true, limited: false) * Multiplier(buffed: true, limited: false) * BuffFactor
        + Last(buffed: true);

    public override void ResetTempAll()
    {
        base.ResetTempAll();
        Fever = 0;
    }

    protected override bool ResolveLimit(bool? isLimit) => isLimit ?? false;

    protected override double Flat(bool buffed, bool limited) => base.Flat(buffed, limited) + (buffed ? Fever : 0);
}

/// <summary>The critical damage of skills or companions: with its perk, a share of the archer's is added.</summary>
public sealed class SharedCriticalStat(CharacterStats owner, int perk) : BaseStat(owner)
{
    protected override double Flat(bool buffed, bool limited) =>
        base.Flat(buffed, limited)
        + (
            Owner.HasPerk(perk)
                ? Perks.Fraction(perk, 0) * Owner.GetStat(StatString.CriticalD).GetFinalValue(false, limited)
                : 0
        );
}

/// <summary>The companions' attack speed.</summary>
public sealed class ZirerAttackSpeedStat(CharacterStats owner) : BaseStat(owner)
{
    /// <summary>On the whole value: spirit fighting trades speed for damage.</summary>
    public double Factor { get; set; } = 1;

    public override void ResetAll()
    {
        base.ResetAll();
        Factor = 1;
    }

    protected override double Compute(bool buffed, bool limited) => base.Compute(buffed, limited) * Factor;
}

/// <summary>Hastes and slows multiply, so that a full slow stops a hasted unit too.</summary>
public sealed class MoveSpeedStat(CharacterStats owner) : BaseStat(owner)
{
    protected override double BuffFactor => (1 + Buff) * (1 - Debuff);
}

/// <summary>Seconds between two waves of idle farming.</summary>
public sealed class IdleWaveDelayStat(CharacterStats owner) : BaseStat(owner)
{
    protected override double Compute(bool buffed, bool limited) => Math.Max(0, base.Compute(buffed, limited));
}
