using System.Globalization;

namespace Protocol;

/// <summary>
/// Numbers the days for whatever may be done once a day. The clock may be wrong for a while, in either direction: no
/// date begins a second day, and a clock that was ahead holds up none of the days that follow.
/// </summary>
/// <param name="Number">Only grows. It is the date's own number as long as the clock has never been wrong.</param>
/// <param name="Date">The date that the clock showed last, as a number of days.</param>
/// <param name="Left">The last dates from which the clock jumped, the newest last.</param>
public sealed record DayCount(int Number, int Date, int[] Left)
{
    private const int MaxLeft = 4;

    /// <summary>The count after a look at the clock; this one while the date stays the same.</summary>
    public DayCount On(int date)
    {
        if (date == Date)
            return this;
        var isNew = date > Date && !Left.Contains(date);
        return new DayCount(
            isNew ? Math.Max(Number + 1, date) : Number,
            date,
            date == Date + 1 ? Left : [.. Left.Except([Date]).Append(Date).TakeLast(MaxLeft)]
        );
    }

    /// <summary>The day's number. The count is stored again when the date has changed.</summary>
    public static int Today(string? stored, int date, Action<string> store)
    {
        var count = Read(stored, date);
        if ($"{count}" != stored)
            store($"{count}");
        return count.Number;
    }

    /// <summary>Continues a stored count; text that holds none begins one.</summary>
    public static DayCount Read(string? stored, int date)
    {
        int[] numbers =
        [
            .. (stored ?? "")
                .Split(' ')
                .Select(text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : -1),
        ];
        return (
            numbers is [var last, var before, .. var left] ? new DayCount(last, before, left) : new(date, date, [])
        ).On(date);
    }

    public override string ToString() => string.Join(' ', [Number, Date, .. Left]);
}
