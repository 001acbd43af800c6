/*
 * Registers two badge conditions per table row. The row's index also picks the blessing, so both
 * must keep the same order.
 */
using Engine;

namespace Game;

internal sealed class BlessingBadges : BadgeSet
{
    public override void Register(RedDotManager badges)
    {
        foreach (var (i, row) in Assets.Table<BlessingRow>().Index())
        {
            badges.RegisterCondition(row.StartBadge, () => BlessManager.Instance.All[i].CanStart);
            badges.RegisterCondition(row.LevelBadge, () => BlessManager.Instance.All[i].CanLevelUp);
        }
    }
}
