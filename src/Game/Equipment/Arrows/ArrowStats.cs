namespace Game;

/// <summary>The one skill that changes a stat by being equipped: at its top level, hits heal the castle.</summary>
internal sealed class SkillStats : PStatCalculator
{
    public const float DrainPercent = 3;

    public static bool IsDraining =>
        SkillLevels.CheckSkillLevel(SkillNumber.RockSplitter, 2)
        && SkillSlots.CheckEquipSkill(SkillNumber.RockSplitter);

    public override void SumStat(PlayerStats stats)
    {
        if (IsDraining)
            stats.AddPercent(StatString.NomalDrain, DrainPercent);
    }
}

internal sealed class SubArrowStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        stats.GetStat(StatString.AttackPower).MultModifier += SubArrowBonuses.Attack;
        stats.GetStat(StatString.Dexterity).MultModifier += SubArrowBonuses.Synergy(SubArrowBonuses.MinTier);
    }
}
