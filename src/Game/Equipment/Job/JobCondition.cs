namespace Game;

/// <summary>Something that a promotion asks for.</summary>
/// <param name="Term">
/// Its {0} is the goal. The blacksmith's has none: buildings show their rank as a letter, and the fourth is A.
/// </param>
public sealed record JobCondition(string Term, int Goal, Func<DB_PlayerGameData, long> CountOf)
{
    public long Count => CountOf(DB_PlayerGameData.Ins);
    public bool IsMet => Count >= Goal;
}

/// <summary>One row for each job tier.</summary>
public sealed class JobQuestDetailData
{
    /// <summary>The stage, counted from 1, that must be cleared to leave the tier.</summary>
    public required int GoalStage { get; init; }
}
