namespace Game;

/// <summary>Where the steps of the stage selection lead. A step that is not allowed stays where it is.</summary>
public static class StageSelect
{
    /// <summary>The first stage not yet cleared, or the last one of a chapter whose boss still stands.</summary>
    public static int HighestStage =>
        Stages.IsAllChapterClear ? Stages.MaxNowStage
        : LastCleared >= 0 && Stages.EndsChapter(LastCleared) && !IsBossBeaten(LastCleared) ? LastCleared
        : Stages.Cleared;

    private static int LastCleared => Stages.Cleared - 1;

    /// <summary>Stays within the chapter and within the stages reached.</summary>
    public static int StepStages(int stage, int steps) =>
        Math.Max(FirstOfChapter(stage), Math.Min(stage + steps, Math.Min(LastOfChapter(stage), Stages.Cleared)));

    public static int UpChapter(int stage) =>
        LastOfChapter(stage) is var last && LastCleared >= last && IsBossBeaten(stage) && Stages.MaxNowStage > last
            ? last + 1
            : stage;

    public static int DownChapter(int stage) =>
        Stages.ChapterOf(stage) > 0 ? FirstOfChapter(stage) - Stages.StagePerChapter : stage;

    private static int FirstOfChapter(int stage) => Stages.ChapterOf(stage) * Stages.StagePerChapter;

    private static int LastOfChapter(int stage) => FirstOfChapter(stage) + Stages.StagePerChapter - 1;

    private static bool IsBossBeaten(int stage) => Stages.IsBossBeaten(Stages.ChapterOf(stage));
}
