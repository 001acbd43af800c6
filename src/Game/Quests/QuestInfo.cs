using Engine;

namespace Game;

/// <summary>One guided quest: reports under its action count until they reach the target.</summary>
public sealed record QuestInfo(Tutorial Step, string TargetAction, int TargetCount = 1)
{
    /// <summary>Its index in the table; players see it plus one.</summary>
    public int Id { get; init; }
    public Reward Reward { get; init; } = new(MoneyVisualType.Diamond, 50);

    /// <summary>The companion that it wants to see evolved, or in the party.</summary>
    public int? Companion { get; init; }
    public bool IsFixed => Id < QuestTable.FixedCount;

    public string Term =>
        IsFixed ? $"GuideQuest{Id}" : $"MainQuest{(Id - QuestTable.FixedCount) % QuestTable.CycleLength}";

    public string Text =>
        TargetAction == "ClearStage" ? Stages.Title(TargetCount - 1, Term) : Texts.Format(Term, TargetCount);
}
