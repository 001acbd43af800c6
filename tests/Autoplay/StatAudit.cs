/*
 * Reads every stat, emits the change event that makes listeners recalculate, and reads them again;
 * a stat that moved had been out of date. Calling Lagging therefore changes the live game, even if
 * the result is not enumerated.
 */
using Game;

namespace Autoplay;

/// <summary>Finds stats that a change of gear, party or growth should have recalculated.</summary>
internal static class StatAudit
{
    private const double RoundingShare = 1e-6;

    public static IEnumerable<string> Lagging()
    {
        var before = Values();
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        return from stat in before.Zip(Values()).Index()
            let was = stat.Item.First
            let now = stat.Item.Second
            where Math.Abs(now - was) > RoundingShare * Math.Abs(now)
            select $"{(StatString)stat.Index} lags behind its sources.\nIt was {was}, and is {now}";
    }

    /// <summary>
    /// The position in the array is the StatString number, which Lagging turns back into a name.
    /// </summary>
    private static double[] Values() =>
        [
            .. Enumerable
                .Range(0, (int)StatString.Null)
                .Select(stat => StatManager.Instance.Stats.GetStat((StatString)stat).GetFinalValue()),
        ];
}
