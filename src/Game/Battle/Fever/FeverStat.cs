/*
 * Adds the running fever phase's bonuses to the player's temporary stats, and nothing outside a
 * fever.
 */
namespace Game.Battle;

public sealed class FeverStat : PStatCalculator
{
    public override void SumTempStat(PlayerStats stats)
    {
        if (!FeverSystem.HasInstance || FeverSystem.Instance is not { Phase: { } phase } fever)
            return;
        // An ArcherSpeed of 0.5 adds 50 here; the companions' value goes in unscaled.
        stats.GetStat(StatString.AttackSpeed).TempModifier += phase.ArcherSpeed * 100;
        stats.GetStat(StatString.EAttackSpeed).TempModifier += phase.CompanionSpeed;
        stats.GetStat<DropAmountStat>(StatString.GoldAmount).Fever = fever.DropBonus;
        stats.GetStat<DropAmountStat>(StatString.ExpAmount).Fever = fever.DropBonus;
    }
}
