namespace Game;

/// <summary>
/// The kills a minute that time away is paid for. The last measured rate holds until the present stage has its own. But on
/// a stage chosen on the map it brings no more gold than farming ever did, or a minute on an easy one would raise the
/// whole night.
/// </summary>
public static class KillRate
{
    private const int NoStage = -1;

    public static int Now => Data.killCountStage.Value;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static void Save(int stage, int rate)
    {
        Data.killCountMeasuredStage.Value = stage;
        Data.killCountStage.Value = rate; // last, since screens follow it
    }

    /// <summary>The stage or the formation has changed: it has to be measured anew.</summary>
    public static void Expire()
    {
        var stage = Data.killCountMeasuredStage.Value;
        if (stage == NoStage)
            return;
        Data.lastKillRate.Value = Now;
        Data.bestKillGold.Value = Math.Max(Data.bestKillGold.Value, GoldAt(stage, Now));
        Data.killCountMeasuredStage.Value = NoStage;
    }

    /// <summary>To be called before the player moves to a stage chosen on the map.</summary>
    public static void LimitAt(int stage)
    {
        var isBestKnown = Data.bestKillGold.Value > 0; // earlier versions have not noted it
        Expire();
        Data.bestKillGold.Value = Math.Max(Data.bestKillGold.Value, GoldAt(Stages.Now, Now));
        if (!isBestKnown)
            return;
        var limit = Math.Round(Data.bestKillGold.Value / GoldAt(stage, 1));
        Data.killCountStage.Value = (int)Math.Min(Math.Max(Data.lastKillRate.Value, Now), limit);
    }

    private static decimal GoldAt(int stage, int kills) => kills * Drops.CalGoldByStage(stage + 1);
}
