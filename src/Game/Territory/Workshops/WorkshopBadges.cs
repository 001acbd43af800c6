/*
 * Registers when each workshop has something worth a visit, and has those conditions evaluated
 * again when a currency changes. WorkshopBadges supplies the conditions, each silent until its
 * building shows offers. WorkshopBadgeStarter ties currencies to groups of badges, so code that
 * spends or grants them need not know about badges.
 */
using Engine;
using static Game.RedDotKey;

namespace Game;

/// <summary>The badges of the refinery, the blacksmith, the training hall and the lab.</summary>
public sealed class WorkshopBadges : BadgeSet
{
    private const int RollsWorthABadge = 10;

    /// <summary>
    /// Counts on from the helmet's key, so the pieces' keys must follow one another in the order of
    /// ArmorPiece.Number.
    /// </summary>
    public static RedDotKey KeyOf(ArmorPiece piece) => TERRITORY_COMMERCIAL_BLACKSMITH_POPUP_HELMET + piece.Number;

    public override void Register(RedDotManager badges)
    {
        // At 10 rough diamonds a roll, the badge needs 100 of them; 99 pay for only 9 rolls.
        badges.RegisterCondition(
            TERRITORY_CENTRAL_REFINERY_REFINE,
            () => Offers(TerritoryBuildingType.Refinery) && Refinery.MostRolls >= RollsWorthABadge
        );
        foreach (var piece in ArmorPiece.All)
        {
            // Being able to pay is not enough: HasEffect keeps the badge off a piece whose stat is
            // at its limit, unless its step still holds the set back.
            badges.RegisterCondition(
                KeyOf(piece),
                () =>
                    Offers(TerritoryBuildingType.Blacksmith)
                    && Blacksmith.HasEffect(piece)
                    && (Blacksmith.CheckCanEnhanceThree(piece) || Blacksmith.CanAdvance(piece))
            );
        }
        // Asks only about the dearest grade, so the badge waits for 6000 pieces although the
        // cheapest copy costs 100.
        badges.RegisterCondition(
            TERRITORY_COMMERCIAL_SKILLTRAININGHALL_POPUP,
            () => Offers(TerritoryBuildingType.TrainingHall) && SkillExchange.WhyNot(Rank.SSS) == null
        );
        var relics = Book.RelicCollection.Sections[0];
        badges.RegisterCondition(relics.Badge, () => Offers(TerritoryBuildingType.Lab) && relics.HasCollectable);
        // Likewise waits for the dearest relic, at 2000 cube energy.
        badges.RegisterCondition(
            TERRITORY_RESEARCH_LAB_RELIC_CHANGE,
            () => Offers(TerritoryBuildingType.Lab) && Lab.PriceOf(Rank.SSS).CanPay
        );
    }

    private static bool Offers(TerritoryBuildingType type) => Building.Of(type).ShowsOffers;
}

/// <summary>These badges follow a currency, wherever it is gained or spent.</summary>
internal sealed class WorkshopBadgeStarter : Starter
{
    public override void Begin(SceneObject life)
    {
        Follow(MoneyVisualType.UnlightDiamond, RedDotType.TerritoryRefineryChange);
        Follow(MoneyVisualType.BeyondStone, RedDotType.TerritoryArmorChange);
        Follow(MoneyVisualType.ManaStone, RedDotType.TerritorySkillTrainingChange);
        Follow(MoneyVisualType.CubeEnergy, RedDotType.TerritoryRelicExChange);
        Follow(MoneyVisualType.HeroStone, RedDotType.TerritoryObservatoryChange);

        // The watch is bound to life, and it evaluates only the group that depends on this
        // currency.
        void Follow(MoneyVisualType item, RedDotType group) =>
            Items.Watch(item, () => RedDotManager.Instance.ForceEvaluateAll(group), life);
    }
}
