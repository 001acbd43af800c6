namespace Game;

/// <summary>Where the steps of the stage selection lead. A step that is not allowed stays where it is.</summary>
public static class StageSelect
{
    /// <summary>Chosen in place of a stage: farming goes on at the best one, and challenges from the highest.</summary>
    public const int Best = -1;

    /// <summary>From here on the castle holds, except against bosses.</summary>
    private const int FirstSafeStage = 300;

    /// <summary>The kills a minute to expect ten stages back until they are measured there.</summary>
    private const int ExpectedKillRate = 250;

    /// <summary>The first stage not yet cleared, or the last one of a chapter whose boss still stands.</summary>
    public static int HighestStage =>
        Stages.IsAllChapterClear ? Stages.MaxNowStage
        : LastCleared >= 0 && Stages.IsChapterBossDueAt(LastCleared) ? LastCleared
        : Stages.Cleared;

    /// <summary>The highest stage, or one further back where that pays more.</summary>
    public static int BestToFarm => BetterToFarm(HighestStage);

    /// <summary>Where farming goes on after a challenge.</summary>
    public static int ToFarm => Data.chosenStage.Value < 0 ? BestToFarm : Data.chosenStage.Value;

    /// <summary>Where a challenge begins: whoever has not chosen another stage than the best goes on from the highest.</summary>
    public static int NextChallenge =>
        Data.chosenStage.Value < 0 || Stages.Now == BestToFarm ? HighestStage : Stages.Now;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static int LastCleared => Stages.Cleared - 1;

    /// <summary>The player chooses a stage to farm, or <see cref="Best"/>.</summary>
    public static void Choose(int stage)
    {
        Data.chosenStage.Value = stage;
        Stages.MoveTo(ToFarm);
    }

    /// <summary>After a challenge, also one that the end of the game broke off.</summary>
    public static void ReturnToFarming()
    {
        if (Data.chosenStage.Value == -2)
            Data.chosenStage.Value =
                PaysLessThanBefore(Stages.Now) && Data.farmsFurthest.Value == 0 ? Best : Stages.Now;
        Stages.MoveTo(ToFarm);
    }

    /// <summary>
    /// A late boss comes with so few others that its stage pays a quarter of the one before, or less. An earlier boss has
    /// a full crowd and pays best, although the castle falls.
    /// </summary>
    public static bool PaysLessThanBefore(int stage) =>
        stage > 0 && StageData.Of(stage).MaxMonsters < StageData.Of(stage - 1).MaxMonsters;

    /// <summary>Where to farm in place of a stage that costs more than it pays; else the stage itself.</summary>
    public static int BetterToFarm(int stage) =>
        PaysLessThanBefore(stage) ? stage - 1
        : PaysLessThanBlockBefore(stage) ? stage - Stages.StagesPerBlock
        : stage;

    /// <summary>Stays within the chapter and within the stages reached.</summary>
    public static int StepStages(int stage, int steps) =>
        Math.Max(FirstOfChapter(stage), Math.Min(stage + steps, Math.Min(LastOfChapter(stage), Stages.Cleared)));

    public static int UpChapter(int stage) =>
        LastOfChapter(stage) is var last && LastCleared >= last && IsBossBeaten(stage) && Stages.MaxNowStage > last
            ? last + 1
            : stage;

    public static int DownChapter(int stage) =>
        Stages.ChapterOf(stage) > 0 ? FirstOfChapter(stage) - Stages.StagePerChapter : stage;

    /// <summary>As measured: an early stage may fell the castle so often that the kills are missing.</summary>
    private static bool PaysLessThanBlockBefore(int stage)
    {
        if (stage != Data.topKillRateStage.Value || stage is < Stages.StagesPerBlock or >= FirstSafeStage)
            return false;
        var killRateThere = Data.blockBackKillRate.Value is > 0 and var measured ? measured : ExpectedKillRate;
        return Data.topKillRate.Value * Drops.CalGoldByStage(stage + 1)
            < killRateThere * Drops.CalGoldByStage(stage + 1 - Stages.StagesPerBlock);
    }

    private static int FirstOfChapter(int stage) => Stages.ChapterOf(stage) * Stages.StagePerChapter;

    private static int LastOfChapter(int stage) => FirstOfChapter(stage) + Stages.StagePerChapter - 1;

    private static bool IsBossBeaten(int stage) => Stages.IsBossBeaten(Stages.ChapterOf(stage));
}
