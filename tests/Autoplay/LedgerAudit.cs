/*
 * Measures each item's balance against its gained and spent totals, using a baseline taken when
 * the object is constructed, so a gap the saved state already had is not reported. Faults reads
 * the live state whenever it is enumerated and can be run again and again. Each text keeps its
 * changing numbers after the first line, because Storm tells faults apart by that line.
 */
using Game;

namespace Autoplay;

/// <summary>Checks that every item has changed by what its totals have booked since the audit began.</summary>
internal sealed class LedgerAudit
{
    /// <summary>Cells and totals round their fractions separately.</summary>
    private const decimal RoundingShare = 1e-9m;

    /// <summary>
    /// Two enum names with one value would give ToDictionary the same key twice, and it would
    /// throw.
    /// </summary>
    private static readonly MoneyVisualType[] Types = [.. Enum.GetValues<MoneyVisualType>().Distinct()];

    private readonly Dictionary<MoneyVisualType, decimal> unbookedAtStart = Types.ToDictionary(type => type, Unbooked);

    public IEnumerable<string> Faults()
    {
        foreach (var type in Types)
        {
            if (Items.Of(type) is not { } item)
                continue;
            if (item.Amount < 0)
                yield return $"{type} is negative.\n{item.Amount}";
            // Held 120 with 100 gained and 30 spent leaves 50 unbooked; if it was 50 at the start,
            // the drift is 0.
            var drift = Unbooked(type) - unbookedAtStart[type];
            // The tolerance grows with the total: 1e12 gained allows a drift of 1000.
            if (Math.Abs(drift) > RoundingShare * (item.Gained?.Value ?? 0))
                yield return $"{type} is not what was gained less what was spent.\nOff by {drift}";
        }
        var data = DB_PlayerGameData.Ins;
        if (Enum.GetValues<DiaGainSource>().Sum(from => Ledgers.Ins.GainedFrom(from).Value) != data.allDiamond.Value)
            yield return "The diamonds' sources do not add up to their total.";
        if (Enum.GetValues<DiaSpendSource>().Sum(sink => Ledgers.Ins.SpentOn(sink).Value) != data.diaDec.Value)
            yield return "The diamonds' sinks do not add up to their total.";
    }

    private static decimal Unbooked(MoneyVisualType type) =>
        Items.Of(type) is { Gained: { } gained, Spent: { } spent } item
            ? item.Held.Value - (gained.Value - spent.Value)
            : 0;
}
