using Engine;

namespace Game;

/// <summary>Where the player is. A stage index counts from 0 over the whole game.</summary>
public static class Stages
{
    public const int StagePerChapter = 50;

    /// <summary>Every block of ten stages ends with a stage boss.</summary>
    public const int StagesPerBlock = 10;

    /// <summary>The landscapes and their monsters come round every ten chapters.</summary>
    public const int StagesPerRound = 500;

    /// <summary>How many chapters there are: a setting of the server, which may grow during play.</summary>
    public static int LastChapter => (QVGameSetting.Ins.i_max_stage + 1) / StagePerChapter;
    public static int MaxNowStage => LastChapter * StagePerChapter - 1;

    /// <summary>The index of the stage being played.</summary>
    public static int Now => Data.nowStage.Value;

    /// <summary>How many have been cleared; so it is the index of the first that has not.</summary>
    public static int Cleared => Data.clearStage.Value + 1;

    /// <summary>How many chapter bosses have been beaten.</summary>
    public static int BeatenChapterBosses => Data.clearChapterBoss.Value + 1;

    /// <summary>Counted from 1.</summary>
    public static int CurrentChapter => ChapterOf(Now) % LastChapter + 1;

    /// <summary>Within its chapter, counted from 0.</summary>
    public static int CurrentStage => Now % StagePerChapter;
    public static bool IsMaxStage => Now >= MaxNowStage;
    public static bool IsAllChapterClear => BeatenChapterBosses >= LastChapter;

    public static bool IsChapterBossDue => Data.canChapterBoss.Value == 1 && IsChapterBossDueAt(Now);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>Counted from 0.</summary>
    public static int ChapterOf(int stage) => stage / StagePerChapter;

    public static bool EndsChapter(int stage) => (stage + 1) % StagePerChapter == 0;

    /// <param name="chapter">Counted from 0.</param>
    public static bool IsBossBeaten(int chapter) => BeatenChapterBosses > chapter;

    /// <summary>The boss waits at a chapter's last stage, once that is cleared and the boss is not.</summary>
    public static bool IsChapterBossDueAt(int stage) =>
        EndsChapter(stage) && Cleared > stage && !IsBossBeaten(ChapterOf(stage));

    public static bool HasStageBoss(int stage) => (stage + 1) % StagesPerBlock == 0;

    /// <summary>"3-12": the chapter and the stage as players count them.</summary>
    public static string Number(int stage) => $"{ChapterOf(stage) + 1}-{stage % StagePerChapter + 1}";

    /// <summary>"Stage 3-12", or another term that is given both numbers.</summary>
    public static string Title(int stage, string term = "StageNumber") =>
        Texts.Format(term, ChapterOf(stage) + 1, stage % StagePerChapter + 1);

    /// <summary>The name of a chapter's landscape.</summary>
    public static string LandOf(int chapter) => Texts.Get($"ChapterName{chapter % (StagesPerRound / StagePerChapter)}");

    public static void MoveTo(int stage)
    {
        Data.nowStage.Value = stage;
        RefreshCanChapterBoss();
    }

    public static void RefreshCanChapterBoss() => Data.canChapterBoss.Value = IsChapterBossDueAt(Now) ? 1 : 0;

    /// <summary>The server may lower the last stage. A player who is beyond it has cleared everything.</summary>
    /// <returns>Whether the player has been moved.</returns>
    public static bool LimitToLastStage()
    {
        if (Now <= MaxNowStage)
            return false;
        Data.clearStage.Value = MaxNowStage;
        Data.clearChapterBoss.Value = LastChapter - 1;
        Data.chosenStage.Value = -1;
        MoveTo(MaxNowStage);
        return true;
    }
}
