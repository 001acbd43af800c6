/*
 * Turns the relic badge on while the player holds at least ChargesWorthABadge cube charges.
 */
namespace Game;

internal sealed class RelicBadges : BadgeSet
{
    private const int ChargesWorthABadge = 5;

    public override void Register(RedDotManager badges) =>
        badges.RegisterCondition(RedDotKey.RELIC, () => DB_PlayerGameData.Ins.relicCost.Value >= ChargesWorthABadge);
}
