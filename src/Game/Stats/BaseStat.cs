namespace Game;

/// <summary>
/// One stat of one unit: a base value and the layers that sources write. Multipliers are fractions, so 0.5 is +50 %.
/// Keys with a formula of their own have a derived class.
/// </summary>
public class BaseStat(CharacterStats owner)
{
    private (double, double) kept;

    /// <summary>The base value. No reset clears it.</summary>
    public double Value { get; set; }

    // Permanent layers, rebuilt by every full recalculation.
    public double Modifier { get; set; }
    public double MultModifier { get; set; }

    /// <summary>Flat amounts from gold upgrades, stat points and castle reinforcement; limit mode drops them.</summary>
    public double Upgrades { get; set; }

    /// <summary>Flat amounts of companion passives. Only the buffed value has them.</summary>
    public PassiveAmounts PassiveFlat { get; } = new();

    /// <summary>Multipliers of companion passives. Only the buffed value has them.</summary>
    public PassiveAmounts PassiveMult { get; } = new();

    /// <summary>A companion passive turns all of it into another stat, also what the fight itself would not count.</summary>
    public bool IsConverted { get; set; }

    /// <summary>Added after all multiplications.</summary>
    public double LastModifier { get; set; }

    // Temporary layers, rebuilt by every temporary recalculation.
    public double TempModifier { get; set; }
    public double TempMultModifier { get; set; }
    public double TempLastModifier { get; set; }

    /// <summary>Raises the factor on the whole buffed value.</summary>
    public double Buff { get; set; }

    /// <summary>Lowers the factor on the whole buffed value. Status effects own it.</summary>
    public double Debuff { get; set; }

    protected CharacterStats Owner => owner;

    protected virtual double BuffFactor => 1 + Buff - Debuff;

    /// <param name="buffed">False leaves out what is temporary, as battle power does.</param>
    /// <param name="isLimit">Forces limit mode on or off; without it the table's mode applies.</param>
    public double GetFinalValue(bool buffed = true, bool? isLimit = null) => Compute(buffed, ResolveLimit(isLimit));

    public virtual void ResetAll()
    {
        Modifier = MultModifier = Upgrades = LastModifier = 0;
        PassiveFlat.Clear();
        PassiveMult.Clear();
        IsConverted = false;
    }

    /// <summary>Remembers the layers that gear adds to, so that a trial can put them back to the last digit.</summary>
    public virtual void BeginTrial() => kept = (Modifier, MultModifier);

    public virtual void EndTrial() => (Modifier, MultModifier) = kept;

    public virtual void ResetTempAll() => TempModifier = TempMultModifier = TempLastModifier = Buff = Debuff = 0;

    protected virtual bool ResolveLimit(bool? isLimit) => isLimit ?? owner.IsLimited;

    protected virtual double Compute(bool buffed, bool limited) =>
        Flat(buffed, limited) * Multiplier(buffed, limited) * (buffed ? BuffFactor : 1) + Last(buffed);

    protected virtual double Flat(bool buffed, bool limited) =>
        Value + Modifier + (limited ? 0 : Upgrades) + (buffed ? TempModifier + PassiveFlat.Sum : 0);

    protected virtual double Multiplier(bool buffed, bool limited) =>
        1 + MultModifier + (buffed ? TempMultModifier + PassiveMult.Sum : 0);

    protected double Last(bool buffed) => LastModifier + (buffed ? TempLastModifier : 0);
}
