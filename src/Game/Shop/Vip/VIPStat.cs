/*
 * Adds the held tier's percentages to the stat modifiers as fractions, so 25 adds 0.25; without a
 * tier nothing changes.
 */
namespace Game;

public sealed class VIPStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        if (VipTier.Current is not { } tier)
            return;
        stats.GetStat(StatString.GoldAmount).Modifier += tier.GoldPercent * 0.01f;
        stats.GetStat(StatString.DungeonReward).Modifier += tier.DungeonPercent * 0.01f;
    }
}
