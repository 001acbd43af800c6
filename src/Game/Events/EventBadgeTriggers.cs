using Engine;
using static Game.Define.RedDotType;

namespace Game;

/// <summary>Evaluates the badges of passes and events when progress or settings may have changed them.</summary>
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
            cell.reporter.Add(_ => Evaluate(EventFirstBuyChange), life);
        data.nowQuestNum.reporter.Add(_ => EvaluateAll(), life);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, EvaluateAll, life);
        GlobalEventModule.AddEvent(Every.Rotation, EvaluateAll, life);
    }

    private static void EvaluateAll() =>
        Evaluate(
            PassAttendanceChange,
            PassKillChange,
            PassSummonChange,
            EventSevenAttChange,
            EventExchangeChange,
            EventFirstBuyChange
        );

    private static void Evaluate(params ReadOnlySpan<Define.RedDotType> groups)
    {
        foreach (var group in groups)
            RedDotManager.Instance.ForceEvaluateAll(group);
    }
}
