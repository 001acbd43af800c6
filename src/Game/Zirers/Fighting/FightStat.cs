namespace Game;

public sealed class FightStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        if (!Fighting.IsOn)
            return;
        stats.GetStat<ZirerAttackSpeedStat>(StatString.EAttackSpeed).Factor = Fighting.ApplySpeed;
        stats.GetStat(StatString.EDamage).Modifier += Fighting.CompanionDamage;
        stats.AddPotentials(Fighting.Lines);
        stats.GetStat(StatString.CriticalD).Modifier += Fighting.RankSetBonus(Fighting.RankSet);
        if (!Fighting.IsMaxLevel)
            return;
        stats.GetStat(StatString.CriticalD).Modifier += Fighting.MaxLevelBonus;
        stats.GetStat(StatString.DPenetration).MultModifier += Fighting.MaxLevelBonus;
    }
}
