using Game;

namespace Autoplay;

/// <summary>
/// Uses the buildings: the archives' books, the guardian stars, the smith's armor, the refinery, and the exchanges of
/// relics and skills.
/// </summary>
internal sealed class WorkshopErrand(Hand hand) : Errand(hand)
{
    private const int MostTiers = 10;
    private const int MostTrades = 20;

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
        if (Enter(TerritoryBuildingType.Lab) && Click("relicTab"))
            Click("registerAllButton");
        Trade(TerritoryBuildingType.Lab, Lab.PriceOf);
        Trade(TerritoryBuildingType.TrainingHall, SkillExchange.PriceOf);
    }

    private bool Enter(TerritoryBuildingType type) => Building.Of(type).IsBuilt && Visit(Building.Of(type));

    /// <summary>Saves up for the highest grade.</summary>
    private void Trade(TerritoryBuildingType shop, Func<Rank, Cost> priceOf)
    {
        if (priceOf(Rank.SSS).CanPay && Enter(shop) && Click("shopTab"))
            Repeat(MostTrades, () => Click(Sight.All<OfferCard>()[(int)Rank.SSS].BuyButton));
    }

    private bool Forge() =>
        Sight.Buttons("enhanceButton").Count(Hold)
            + Sight.Buttons("advanceButton").Where(button => Sight.HasBadge(button.Object)).Count(Click)
        > 0;
}
