namespace Game;

/// <summary>Where the steps of the stage selection lead. A step that is not allowed stays where it is.</summary>
public static class StageSelect
{
    /// <summary>The first stage not yet cleared, or the last one of a chapter whose boss still stands.</summary>
    public static int HighestStage =>
        Stages.IsAllChapterClear ? Stages.MaxNowStage
        : LastCleared >= 0 && Stages.IsChapterBossDueAt(LastCleared) ? LastCleared
        : Stages.Cleared;

    /// <summary>The best stage to farm: one before the highest, where that has a larger crowd than a late boss.</summary>
    public static int BestToFarm =>
        HighestStage is > 0 and var highest && StageData.Of(highest - 1).MaxMonsters > StageData.Of(highest).MaxMonsters
            ? highest - 1
            : HighestStage;

    /// <summary>Where a challenge begins: whoever farms the best stage goes on from the highest.</summary>
    public static int NextChallenge => Stages.Now == BestToFarm ? HighestStage : Stages.Now;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static int LastCleared => Stages.Cleared - 1;

    /// <summary>The player chooses a stage to farm.</summary>
    public static void Choose(int stage)
    {
        Data.farmsFurthest.Value = stage == HighestStage && stage != BestToFarm ? 1 : 0;
        Stages.MoveTo(stage);
    }

    /// <summary>After a challenge that has reached the highest stage, unless the player has chosen to farm there.</summary>
    public static void ReturnToFarming()
    {
        if (Stages.Now == HighestStage && Data.farmsFurthest.Value == 0)
            Stages.MoveTo(BestToFarm);
    }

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
