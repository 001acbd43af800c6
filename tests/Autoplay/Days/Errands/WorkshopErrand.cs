using Game;

namespace Autoplay;

/// <summary>Uses the buildings: the archives' books, the guardian stars, the smith's armor and the refinery.</summary>
internal sealed class WorkshopErrand(Hand hand) : Errand(hand)
{
    private const int MostTiers = 10;

    private static readonly string[] Books = ["monsterTab", "bowTab", "partTab", "companionTab", "skillTab"];

    protected override void Do()
    {
        if (Enter(TerritoryBuildingType.Archives))
        {
            foreach (var _ in Books.Where(Click))
                ClickEach("researchAllButton", "bossButton", "registerAllButton");
        }
        if (Enter(TerritoryBuildingType.Observatory) && Click("starTab"))
            Repeat(MostTiers, () => Click("raiseButton") && Hold("raiseButton"));
        if (Enter(TerritoryBuildingType.Blacksmith) && Click("armorTab"))
            Repeat(MostTiers, Forge);
        if (Refinery.MostRolls > 0 && Enter(TerritoryBuildingType.Refinery) && Click("refineTab") && Click("most"))
            Click("refineButton");
    }

    private bool Enter(TerritoryBuildingType type) => Building.Of(type).IsBuilt && Visit(Building.Of(type));

    private bool Forge() =>
        Sight.Buttons("enhanceButton").Count(Hold)
            + Sight.Buttons("advanceButton").Where(button => Sight.HasBadge(button.Object)).Count(Click)
        > 0;
}
