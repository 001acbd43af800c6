using Engine;

namespace Game;

/// <summary>Evaluates every second the badges that follow the time, or what may change anywhere in the game.</summary>
internal sealed class BadgeClock : Component
{
    private static readonly RedDotType[] Groups =
    [
        RedDotType.GoldChange,
        RedDotType.JobQuestChange,
        RedDotType.TerritoryNormalChange,
        RedDotType.TerritoryMineChange,
        RedDotType.TerritoryArchivesMonsterChange,
    ];

    private double nextTime;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Time.RealNow < nextTime)
            return;
        nextTime = Time.RealNow + 1;
        foreach (var group in Groups)
            RedDotManager.Instance.ForceEvaluateAll(group);
    }
}
