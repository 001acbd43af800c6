namespace Game;

/// <summary>
/// The kills a minute that time away is paid for. The last measured rate holds until the present stage has its own.
/// But one from an easier stage brings no more gold on a stage chosen on the map than farming ever did: a minute there
/// would raise the whole night.
/// </summary>
public static class KillRate
{
    public static int Now =>
        HasClimbed || Stages.Now <= Data.killRateStage.Value
            ? Data.killCountStage.Value
            : (int)Math.Min(Data.killCountStage.Value, Data.bestKillGold.Value / Drops.CalGoldByNowStage());

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>The stage was won, not chosen.</summary>
    private static bool HasClimbed => Data.chosenStage.Value < 0;

    public static void Save(int stage, int rate)
    {
        Data.killCountMeasuredStage.Value = Data.killRateStage.Value = stage;
        Data.bestKillGold.Value = Math.Max(Data.bestKillGold.Value, rate * Drops.CalGoldByStage(stage + 1));
        Data.killCountStage.Value = rate; // last, since screens follow it
    }

    /// <summary>To be called before the player chooses another stage.</summary>
    internal static void LeaveStage()
    {
        if (HasClimbed)
            Data.killRateStage.Value = Stages.Now;
    }
}
