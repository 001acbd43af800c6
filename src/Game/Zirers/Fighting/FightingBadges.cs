/*
 * Ties the GROWTH_FIGHTING badge to Fighting.CanSweep, as a lambda that reads it afresh at each
 * call.
 */
namespace Game;

internal sealed class FightingBadges : BadgeSet
{
    public override void Register(RedDotManager badges) =>
        badges.RegisterCondition(RedDotKey.GROWTH_FIGHTING, () => Fighting.CanSweep);
}
