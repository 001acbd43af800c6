/*
 * Subscribes to the player data, alarm and item counts behind these badges, and has RedDotManager
 * evaluate the affected group on each change. The conditions themselves are registered in
 * EventBadges. The subscriptions are tied to the life object that Begin receives.
 */
using Engine;

namespace Game;

/// <summary>Evaluates the badges of purchases, gifts and exchanges whenever what they depend on changes.</summary>
internal sealed class EventBadgeTriggers : Starter
{
    public override void Begin(SceneObject life)
    {
        var data = DB_PlayerGameData.Ins;
        DB_PrefInt[] cells =
        [
            data.firstCashReward,
            data.firstCashCount,
            data.cumulativePayMileageCount,
            data.cumulativePayRewards,
            data.evNotification,
            data.evAccountLinking,
        ];
        foreach (var cell in cells)
            cell.reporter.Add(_ => EvaluateGifts(), life);
        // The notification badge also depends on the permission, which is none of the cells above
        // and so needs its own subscription.
        QVAlarm.Ins.Changed.Add(EvaluateGifts, life);
        Items.Watch(MoneyVisualType.EventAddMoney1, EvaluateExchanges, life);
        Items.Watch(MoneyVisualType.EventAddMoney2, EvaluateExchanges, life);
    }

    private static void EvaluateGifts() => RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventFirstBuyChange);

    private static void EvaluateExchanges() => RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventExchangeChange);
}
