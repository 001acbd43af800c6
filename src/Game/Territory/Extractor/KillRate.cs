namespace Game;

/// <summary>
/// The kills a minute that time away is paid for. The last measured rate holds until the present stage has its own. But on
/// a harder one, an easy stage's rate counts at most a tenth more than the last one from the hardest stage measured.
/// </summary>
public static class KillRate
{
    /// <summary>Over so many stages, monsters fall about equally fast.</summary>
    private const int SimilarStages = 20;

    public static int Now
    {
        get
        {
            var (stage, measured, rate) = (Stages.Now, Data.killRateStage.Value, Data.killCountStage.Value);
            if (stage > measured + SimilarStages)
                rate = (int)Math.Min(rate, Data.topKillRate.Value * 1.1);
            // A late boss pays 1.5 times the gold and brings few others. Unmeasured, it earns no more than the stage before.
            return measured >= 0 && StageSelect.PaysLessThanBefore(stage) && !StageSelect.PaysLessThanBefore(measured)
                ? rate * 2 / 3
                : rate;
        }
    }

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static void Save(int stage, int rate)
    {
        Data.killCountMeasuredStage.Value = Data.killRateStage.Value = stage;
        var top = Data.topKillRateStage.Value;
        if (stage > top)
            Data.blockBackKillRate.Value = 0;
        if (stage >= top && !StageSelect.PaysLessThanBefore(stage))
            (Data.topKillRateStage.Value, Data.topKillRate.Value) = (stage, rate);
        else if (stage == top - Stages.StagesPerBlock)
            Data.blockBackKillRate.Value = rate;
        Data.killCountStage.Value = rate; // last, since screens follow it
        Fighting.ReportKillRate(stage, rate);
    }
}
