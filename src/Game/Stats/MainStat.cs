namespace Game;

/// <summary>Attack, defence and health: the stats that grow without bounds, through several separate factors.</summary>
public class MainStat(CharacterStats owner) : BaseStat(owner)
{
    private (double, double, double) keptFactors;

    /// <summary>Multipliers from stat points, castle reinforcement and the archives; limit mode drops them.</summary>
    public double UpgradesMult { get; set; }

    /// <summary>The percentage of the equipped bow or castle parts at their level, as a fraction.</summary>
    public double GearMult { get; set; }

    /// <summary>The same gear at level 0, which limit mode uses in its place.</summary>
    public double LimitedGearMult { get; set; }

    /// <summary>A factor of its own from companion passives. Only the buffed value has it.</summary>
    public PassiveAmounts PassiveFinalMult { get; } = new();

    /// <summary>Temporary, but counts for battle power too.</summary>
    public double Blessing { get; set; }

    public override void ResetAll()
    {
        base.ResetAll();
        UpgradesMult = GearMult = LimitedGearMult = 0;
        PassiveFinalMult.Clear();
    }

    public override void BeginTrial()
    {
        base.BeginTrial();
        keptFactors = (GearMult, LimitedGearMult, UpgradesMult);
    }

    public override void EndTrial()
    {
        base.EndTrial();
        (GearMult, LimitedGearMult, UpgradesMult) = keptFactors;
    }

    public override void ResetTempAll()
    {
        base.ResetTempAll();
        Blessing = 0;
    }

    protected override double Multiplier(bool buffed, bool limited) =>
        (base.Multiplier(buffed, limited) + ExtraMult(limited))
        * GearFactor(buffed, limited)
        * (1 + (buffed ? PassiveFinalMult.Sum : 0))
        * (1 + Blessing);

    protected virtual double ExtraMult(bool limited) => limited ? 0 : UpgradesMult;

    protected virtual double GearFactor(bool buffed, bool limited) => 1 + (limited ? LimitedGearMult : GearMult);
}

/// <summary>
/// Attack power also grows with dexterity, and through two perks with a high gold or experience bonus.
/// </summary>
public sealed class AttackStat(CharacterStats owner) : MainStat(owner)
{
    protected override double BuffFactor => Math.Max(0, base.BuffFactor);

    protected override double ExtraMult(bool limited) =>
        base.ExtraMult(limited)
        + PerkBonus(Perks.AttackFromGold, StatString.GoldAmount, limited)
        + PerkBonus(Perks.AttackFromExp, StatString.ExpAmount, limited);

    protected override double GearFactor(bool buffed, bool limited) =>
        base.GearFactor(buffed, limited) + Owner.GetStat(StatString.Dexterity).GetFinalValue(buffed, limited) / 1000;

    private double PerkBonus(int perk, StatString key, bool limited) =>
        Owner.HasPerk(perk) && (float)Owner.GetStat(key).GetFinalValue(false, limited) >= Perks.Fraction(perk, 1)
            ? Perks.Fraction(perk, 0)
            : 0;
}
