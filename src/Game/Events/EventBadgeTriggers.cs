using Engine;
using static Game.Define;

namespace Game;

/// <summary>Evaluates the badges of the purchase events after a purchase and after a claim.</summary>
internal sealed class EventBadgeTriggers : Starter
{
    public override void Begin(SceneObject life)
    {
        var data = DB_PlayerGameData.Ins;
        DB_PrefInt[] purchases =
        [
            data.firstCashReward,
            data.firstCashCount,
            data.cumulativePayMileageCount,
            data.cumulativePayRewards,
        ];
        foreach (var cell in purchases)
            cell.reporter.Add(_ => RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventFirstBuyChange), life);
    }
}
