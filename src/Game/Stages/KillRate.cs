namespace Game;

/// <summary>
/// The kills a minute that time away is paid for. The last measured rate holds until the present stage has its own.
/// But one from an easier stage brings no more gold on a stage chosen on the map than farming ever did, or a minute there
/// would raise the whole night.
/// </summary>
public static class KillRate
{
    public static int Now =>
        Stages.Now <= Data.killRateStage.Value
            ? Data.killCountStage.Value
            : (int)Math.Min(Data.killCountStage.Value, Data.bestKillGold.Value / Drops.CalGoldByNowStage());

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static void Save(int stage, int rate)
    {
        Data.killCountMeasuredStage.Value = Data.killRateStage.Value = stage;
        Data.bestKillGold.Value = Math.Max(Data.bestKillGold.Value, rate * Drops.CalGoldByStage(stage + 1));
        Data.killCountStage.Value = rate; // last, since screens follow it
    }

    /// <summary>Who has won a new stage takes the rate along.</summary>
    internal static void TakeAlong() => Data.killRateStage.Value = Stages.Now;
}
