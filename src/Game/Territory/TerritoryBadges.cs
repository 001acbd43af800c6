/*
 * Registers the badges of the buildings' management, the mine and the observatory. The conditions
 * are stored as functions, so they read a building's state whenever they are evaluated, not when
 * registered.
 */
using static Game.RedDotKey;

namespace Game;

internal sealed class TerritoryBadges : BadgeSet
{
    public override void Register(RedDotManager badges)
    {
        foreach (var building in Building.All)
        {
            // The keys are built from each building's Badge, so a changed Badge or suffix must
            // match the key that its display uses.
            badges.RegisterCondition(
                $"{building.Badge}_MANAGE_REWARD",
                () => building.ShowsBadges && building.HasReward
            );
            badges.RegisterCondition(
                $"{building.Badge}_MANAGE_BUTTON",
                () => building.ShowsBadges && (building.CheckUpgrade || building.CanUpgrade)
            );
        }
        badges.RegisterCondition(
            TERRITORY_CENTRAL_MINE_POPUP,
            () => Mine.Building.ShowsOffers && Mine.HasRewardForRedDot
        );
        var observatory = Building.Of(TerritoryBuildingType.Observatory);
        badges.RegisterCondition(
            TERRITORY_RESEARCH_OBSERVATORY_POPUP,
            () => observatory.ShowsOffers && Observatory.SuggestsLevelUp
        );
    }
}
