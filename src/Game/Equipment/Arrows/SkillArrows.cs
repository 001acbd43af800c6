namespace Game;

/// <summary>Levels of the skill arrows: each rank has a band of five, paid with copies of that rank.</summary>
public static class SkillArrows
{
    public const int LevelsPerRank = 5;

    private static readonly int[] CopiesPerLevel = [1, 2, 2, 3, 4];

    /// <summary>How many copies of a rank a skill of this level can still use.</summary>
    public static int GetNowMaxNeedCount(int level, Define.Rank rank) =>
        CopiesPerLevel.Skip(level - ((int)rank * LevelsPerRank)).Sum();
}
