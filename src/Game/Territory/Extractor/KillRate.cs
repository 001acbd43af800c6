namespace Game;

/// <summary>
/// The kills a minute that time away is paid for. The last measured rate holds until the present stage has its own. But an
/// easy stage's rate doesn't reach the hardest ones: there counts the best one measured among them.
/// </summary>
public static class KillRate
{
    /// <summary>Over so many stages, monsters fall about equally fast. A boss makes as much difference.</summary>
    private const int SimilarStages = 20;

    public static int Now
    {
        get
        {
            var (stage, measured, rate) = (Stages.Now, Data.killRateStage.Value, Data.killCountStage.Value);
            if (measured < 0)
                return rate; // by a version that has not noted where
            if (Difficulty(stage) > Difficulty(measured) + SimilarStages)
                rate = Math.Min(rate, Data.topKillRate.Value);
            // A late boss brings few others, so until it is measured, its stage earns no more than the one before.
            var hasFewer = StageSelect.PaysLessThanBefore(stage) && !StageSelect.PaysLessThanBefore(measured);
            return hasFewer ? (int)(rate * GoldAt(stage - 1) / GoldAt(stage)) : rate;
        }
    }

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static void Save(int stage, int rate)
    {
        Data.killCountMeasuredStage.Value = Data.killRateStage.Value = stage;
        if (!StageSelect.PaysLessThanBefore(stage))
            NoteTop(Difficulty(stage), rate);
        Data.killCountStage.Value = rate; // last, since screens follow it
        Fighting.ReportKillRate(stage, rate);
    }

    private static void NoteTop(int difficulty, int rate)
    {
        var top = Data.topKillRateDifficulty.Value;
        if (difficulty > top)
            (Data.topKillRateDifficulty.Value, Data.topKillRate.Value) = (difficulty, rate);
        else if (difficulty >= top - SimilarStages)
            Data.topKillRate.Value = Math.Max(Data.topKillRate.Value, rate);
    }

    private static int Difficulty(int stage) => Stages.HasStageBoss(stage) ? stage + SimilarStages : stage;

    private static decimal GoldAt(int stage) => Drops.CalGoldByStage(stage + 1);
}
