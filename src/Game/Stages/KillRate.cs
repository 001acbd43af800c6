namespace Game;

/// <summary>
/// The kills a minute that time away is paid for. The last measured rate holds until the present stage has its own. But on
/// a stage chosen on the map it brings no more gold than farming ever did, or a minute on an easy one would raise the
/// whole night.
/// </summary>
public static class KillRate
{
    private const int NoStage = -1;

    public static int Now => Math.Min(Data.killCountStage.Value, Data.killRateLimit.Value);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static void Save(int stage, int rate)
    {
        Data.killCountMeasuredStage.Value = stage;
        Data.killRateLimit.Value = rate;
        Data.killCountStage.Value = rate; // last, since screens follow it
    }

    /// <summary>The stage or the formation has changed: it has to be measured anew.</summary>
    public static void Expire()
    {
        var stage = Data.killCountMeasuredStage.Value;
        if (stage != NoStage)
            Data.bestKillGold.Value = Math.Max(Data.bestKillGold.Value, GoldAt(stage, Data.killCountStage.Value));
        Data.killCountMeasuredStage.Value = NoStage;
    }

    /// <summary>To be called before the player moves to a stage chosen on the map.</summary>
    public static void LimitAt(int stage)
    {
        var gold = Math.Max(Data.bestKillGold.Value, GoldAt(Stages.Now, Data.killRateLimit.Value));
        Data.killRateLimit.Value = int.CreateSaturating(Math.Round(gold / GoldAt(stage, 1)));
    }

    private static decimal GoldAt(int stage, int kills) => kills * Drops.CalGoldByStage(stage + 1);
}
