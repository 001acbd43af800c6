using Game;

namespace Autoplay;

/// <summary>Empties the mine, and upgrades the buildings and claims their rewards.</summary>
internal sealed class TerritoryErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        Open("popupButtonController/territory", "bubble");
        foreach (var building in Enum.GetValues<TerritoryBuildingType>().Select(Building.Of))
        {
            if (!(building.CanUpgrade || building.CheckUpgrade || building.HasReward) || !Visit(building))
                continue;
            ClickEach("claimButton", "upgradeButton");
        }
    }
}
