using Engine;

namespace Game;

/// <summary>
/// Levels of the skill arrows: each rank has a band of five, paid with copies of that rank. Indices count from 0.
/// </summary>
public static class SkillArrows
{
    public const int LevelsPerRank = 5;

    private static readonly int[] CopiesPerLevel = [1, 2, 2, 3, 4];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>How many copies of a rank a skill of this level can still use.</summary>
    public static int GetNowMaxNeedCount(int level, Rank rank) =>
        CopiesPerLevel.Skip(level - (int)rank * LevelsPerRank).Sum();

    /// <summary>The copies that lead from this level to the next.</summary>
    public static int GetGradeUpSkillPeice(int level) => CopiesPerLevel[Math.Max(level, 0) % LevelsPerRank];

    public static int GetMaxUpgrade(Rank grade) => ((int)grade + 1) * LevelsPerRank;

    /// <summary>Null while any skill that the player's job can have still takes a copy of this rank.</summary>
    public static string? WhyNoCopies(Rank rank) =>
        Enumerable.Range(0, Jobs.SkillsOpen).Any(index => Copies(index, rank) < GetNowMaxNeedCount(Level(index), rank))
            ? null
            : Texts.Get("SkillsNeedNoCopies");

    public static bool IsOwned(int index) => Level(index) >= 0;

    /// <summary>Nobody can get the skills of the job above the highest yet.</summary>
    public static bool IsDeveloping(int index) =>
        !IsOwned(index) && Jobs.TierOf(index) > DB_PlayerGameData.HighestJobTier;

    /// <summary>-1 while the skill is not owned.</summary>
    public static int Level(int index) => Data.skillLevel[index].Value;

    /// <summary>The highest rank of which a copy was received. It caps the level.</summary>
    public static Rank Grade(int index) => (Rank)Math.Clamp(Data.skillGrade[index].Value, 0, (int)Rank.SSS);

    /// <summary>The rank whose copies pay for the next level.</summary>
    public static Rank Band(int index) => (Rank)Math.Clamp(Level(index) / LevelsPerRank, 0, (int)Rank.SSS);

    public static int Copies(int index, Rank rank) => Math.Max(0, Data.SkillCount((int)rank)![index].Value);

    public static bool CheckSkillUpgrade(int index) =>
        Level(index) < GetMaxUpgrade(Grade(index)) && Copies(index, Band(index)) >= GetGradeUpSkillPeice(Level(index));

    public static bool CheckSkillAllUpgrade()
    {
        for (var index = 0; index < DB_PlayerGameData.skillCount; index++)
        {
            if (CheckSkillUpgrade(index))
                return true;
        }
        return false;
    }

    public static bool LevelUp(int index)
    {
        var rose = Raise(index);
        ReportLevels();
        return rose;
    }

    /// <returns>The skills that gained a level.</returns>
    public static List<int> LevelUpAll()
    {
        List<int> raised = [.. Enumerable.Range(0, DB_PlayerGameData.skillCount).Where(CheckSkillUpgrade)];
        foreach (var index in raised)
        {
            while (Raise(index)) { }
        }
        ReportLevels();
        return raised;
    }

    private static bool Raise(int index)
    {
        if (!CheckSkillUpgrade(index))
            return false;
        Data.SkillCount((int)Band(index))![index].Value -= GetGradeUpSkillPeice(Level(index));
        Data.skillLevel[index].Value++;
        return true;
    }

    // The quest counts the attempt, so that it cannot lock a player who has nothing to raise.
    private static void ReportLevels()
    {
        if (SkillStats.IsDraining)
            GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SkillObtain);
        QuestManager.Instance.ProgressQuest("UpgradeSkill", 1);
    }
}
