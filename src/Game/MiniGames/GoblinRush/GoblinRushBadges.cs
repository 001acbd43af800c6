/*
 * Ties the goblin rush badge to whether any reward tier can be claimed; the starter has that
 * evaluated again at each change the service reports.
 */
using Engine;

namespace Game;

internal sealed class GoblinRushBadges : BadgeSet
{
    public override void Register(RedDotManager badges) =>
        badges.RegisterCondition(
            RedDotKey.GOBLIN_RUSH,
            () => Enumerable.Range(0, GoblinRushService.Tiers.Count).Any(GoblinRushService.CanClaim)
        );
}

internal sealed class GoblinRushBadgeStarter : Starter
{
    public override void Begin(SceneObject life) =>
        GoblinRushService.Watch(() => RedDotManager.Instance.Evaluate(RedDotKey.GOBLIN_RUSH), life);
}
