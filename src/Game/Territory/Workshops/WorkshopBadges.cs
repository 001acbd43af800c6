using Engine;
using static Game.Define;
using static Game.RedDotKey;

namespace Game;

/// <summary>The badges of the refinery, the blacksmith, the training hall and the lab.</summary>
public sealed class WorkshopBadges : BadgeSet
{
    private const int FirstRefineryQuest = 21;
    private const int RollsWorthABadge = 10;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static bool IsPastFirstDay => Data.tPlayDay.Value > 0;
    private static bool IsLabOpen => Data.relicSummonLevel.Value > 0;

    public static RedDotKey KeyOf(ArmorPiece piece) => TERRITORY_COMMERCIAL_BLACKSMITH_POPUP_HELMET + piece.Number;

    public override void Register(RedDotManager badges)
    {
        badges.RegisterCondition(
            TERRITORY_CENTRAL_REFINERY_REFINE,
            () => Data.nowQuestNum.Value >= FirstRefineryQuest && Refinery.MostRolls >= RollsWorthABadge
        );
        foreach (var piece in ArmorPiece.All)
        {
            badges.RegisterCondition(
                KeyOf(piece),
                () => IsPastFirstDay && (Blacksmith.CheckCanEnhanceThree(piece) || Blacksmith.CanAdvance(piece))
            );
        }
        badges.RegisterCondition(
            TERRITORY_COMMERCIAL_SKILLTRAININGHALL_POPUP,
            () => IsPastFirstDay && Data.trainingHallRank.Value > 0 && SkillExchange.PriceOf(Rank.SSS).CanPay
        );
        var relics = Book.RelicCollection.Sections[0];
        badges.RegisterCondition(relics.Badge, () => IsLabOpen && relics.HasCollectable);
        badges.RegisterCondition(TERRITORY_RESEARCH_LAB_RELIC_CHANGE, () => IsLabOpen && Lab.PriceOf(Rank.SSS).CanPay);
    }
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

        void Follow(MoneyVisualType item, RedDotType group) =>
            Items.Watch(item, () => RedDotManager.Instance.ForceEvaluateAll(group), life);
    }
}
