using static Game.RedDotKey;

namespace Game;

internal sealed class TerritoryBadges : BadgeSet
{
    public override void Register(RedDotManager badges)
    {
        foreach (var building in Building.All)
        {
            Add(building, $"{building.Badge}_MANAGE_REWARD", () => building.HasReward);
            Add(building, $"{building.Badge}_MANAGE_BUTTON", () => building.CheckUpgrade || building.CanUpgrade);
        }
        Add(Mine.Building, $"{TERRITORY_CENTRAL_MINE_POPUP}", () => Mine.HasRewardForRedDot);
        Add(
            Building.Of(TerritoryBuildingType.Observatory),
            $"{TERRITORY_RESEARCH_OBSERVATORY_POPUP}",
            () => Observatory.SuggestsLevelUp
        );

        void Add(Building building, string key, Func<bool> condition) =>
            badges.RegisterCondition(key, () => building.ShowsBadges(DB_PlayerGameData.Ins) && condition());
    }
}
