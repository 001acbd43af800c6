/*
 * Makes a claimable quest the condition of the lucky box's red dot.
 */
namespace Game;

internal sealed class LuckyBoxBadges : BadgeSet
{
    public override void Register(RedDotManager badges) =>
        badges.RegisterCondition(RedDotKey.LUCKY_BOX, () => LuckyBoxQuests.HasClaimable);
}
