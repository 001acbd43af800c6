namespace Game;

/// <summary>
/// The kills a minute that time away is paid for. The last measured rate holds until the present stage has its own. But an
/// easy stage's rate doesn't reach the hardest ones: there the archer is as fast as when last measured among them.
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
            if (measured < 0 || stage == measured)
                return rate;
            if (stage > measured + SimilarStages)
                rate = Math.Min(rate, Data.topKillRate.Value);
            // With few monsters beside its boss, a stage earns no more than the one before.
            return StageSelect.PaysLessThanBefore(stage) ? (int)(rate * GoldAt(stage - 1) / GoldAt(stage)) : rate;
        }
    }

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static void Save(int stage, int rate)
    {
        Data.killCountMeasuredStage.Value = Data.killRateStage.Value = stage;
        if (stage >= Data.topKillRateStage.Value - SimilarStages && !StageSelect.PaysLessThanBefore(stage))
        {
            Data.topKillRateStage.Value = Math.Max(Data.topKillRateStage.Value, stage);
            Data.topKillRate.Value = rate;
        }
        Data.killCountStage.Value = rate; // last, since screens follow it
        Fighting.ReportKillRate(stage, rate);
    }

    private static decimal GoldAt(int stage) => Drops.CalGoldByStage(stage + 1);
}
