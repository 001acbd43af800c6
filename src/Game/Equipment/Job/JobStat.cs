namespace Game;

/// <summary>What the promotions give.</summary>
internal sealed class JobStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        if (Jobs.Tier < 1)
            return;
        stats.GetStat(StatString.AttackPower).Modifier += 50;
        stats.GetStat(StatString.MaxHp).Modifier += 50;
        stats.GetStat(StatString.Defense).Modifier += 10;
        stats.AddPercent(StatString.AttackPower, Jobs.AttackPercentOf(Jobs.Tier));
    }
}
