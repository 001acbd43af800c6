/*
 * Registers a badge condition for each pass, met while the pass feature is unlocked and the pass
 * is open with something to claim.
 */
namespace Game;

internal sealed class PassBadges : BadgeSet
{
    public override void Register(RedDotManager badges)
    {
        foreach (var pass in PassService.All)
        {
            badges.RegisterCondition(
                pass.Badge,
                () => Unlocks.IsOpen(Feature.Pass) && pass.IsOpen && pass.HasAnyClaimable
            );
        }
    }
}
