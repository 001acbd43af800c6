using System.Globalization;

namespace Game;

/// <param name="Points">With the bonus for a new record.</param>
/// <param name="Difference">To the former record, in the record's unit.</param>
public sealed record MiniGameResult(double Points, bool IsRecord, double Difference, decimal Gold);

/// <summary>The mini-games' records and daily rewards. They stay on this device and follow its calendar.</summary>
public static class MiniGameRecords
{
    private static string Today => DeviceDay.Today.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public static double Best(MiniGameInfo info) =>
        !info.HasRecord ? 0
        : info.IsDistance ? SaveFile.Values.Get(BestKey(info), 0f)
        : (double)SaveFile.Values.Get(BestKey(info), 0);

    public static bool PaysGoldNow(MiniGameInfo info) =>
        info.Gold == GoldRule.EveryGame
        || (info.Gold == GoldRule.OnceADay && SaveFile.Values.Get(DateKey(info), "") != Today);

    /// <summary>Writes the record of a finished game and pays it.</summary>
    public static MiniGameResult Settle(MiniGameInfo info, MiniGame game)
    {
        var best = Best(info);
        var isRecord = info.HasRecord && game.Score > best;
        var points = game.Points + (isRecord ? info.RecordBonus : 0);
        if (isRecord)
            WriteBest(info, game.Score);
        var gold = PaysGoldNow(info) ? Drops.CalGoldByNowStage() * info.KillsFor(game, points) : 0;
        if (gold > 0)
            Pay(info, gold);
        SaveFile.Values.Save();
        return new MiniGameResult(points, isRecord, Math.Abs(game.Score - best), gold);
    }

    private static void WriteBest(MiniGameInfo info, double score)
    {
        if (info.IsDistance)
            SaveFile.Values.Set(BestKey(info), (float)score);
        else
            SaveFile.Values.Set(BestKey(info), int.CreateSaturating(score));
    }

    private static void Pay(MiniGameInfo info, decimal gold)
    {
        GameManager.GrantItemByType(MoneyVisualType.Gold, gold, MoneyApplyMode.Add);
        if (info.Gold == GoldRule.OnceADay)
            SaveFile.Values.Set(DateKey(info), Today);
    }

    private static string BestKey(MiniGameInfo info) => info.Key + "_BEST";

    private static string DateKey(MiniGameInfo info) => info.Key + "_RWD_DATE";
}
