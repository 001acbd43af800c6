using static Game.Define;

namespace Game;

/// <summary>What the promotions give.</summary>
internal sealed class JobStat : PStatCalculator
{
    private static readonly float[] AttackPercentByTier = [0, 30, 80, 180, 380, 780, 1480, 2480];

    public override void SumStat(PlayerStats stats)
    {
        var tier = Math.Min(Jobs.Tier, AttackPercentByTier.Length - 1);
        if (tier < 1)
            return;
        stats.GetStat(StatString.AttackPower).Modifier += 50;
        stats.GetStat(StatString.MaxHp).Modifier += 50;
        stats.GetStat(StatString.Defense).Modifier += 10;
        stats.AddPercent(StatString.AttackPower, AttackPercentByTier[tier]);
    }
}
