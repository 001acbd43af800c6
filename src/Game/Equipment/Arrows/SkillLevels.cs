namespace Game;

/// <summary>
/// What the player's level and grade of a skill arrow are worth. Skills count from 1, indices from 0.
/// </summary>
public static class SkillLevels
{
    public const int FirstUpgradeLevel = 20;
    public const int SecondUpgradeLevel = 35;

    private static readonly float[] FactorByGrade = [1, 1.05f, 1.1f, 1.2f, 1.35f, 1.5f, 1.8f];
    private static readonly float[] PercentPerLevelByRank = [2, 3, 4, 5, 6, 8, 10];

    /// <summary>-1 while the player does not own the skill.</summary>
    public static int Level(int skill) => DB_PlayerGameData.Ins.skillLevel[skill - 1].Value;

    /// <summary>Whether the skill has reached its first or second upgrade, at which it gains an effect.</summary>
    public static bool CheckSkillLevel(int skill, int upgrade) => UpgradeAt(Level(skill)) >= upgrade;

    /// <summary>How many upgrades a skill has at a level: 0, 1 or 2.</summary>
    public static int UpgradeAt(int level) =>
        level >= SecondUpgradeLevel ? 2
        : level >= FirstUpgradeLevel ? 1
        : 0;

    /// <summary>The factor of the skill's grade on its values.</summary>
    public static float CalSkillRankCon(int index)
    {
        var grade = DB_PlayerGameData.Ins.skillGrade[index].Value;
        return (uint)grade < FactorByGrade.Length ? FactorByGrade[grade] : 1;
    }

    /// <summary>The percent that each level adds; rarer skills gain more.</summary>
    public static float CalSkillStarCon(int index) =>
        PercentPerLevelByRank[(int)ArrowData.skillArrowItemDatas[index].Rank];
}
