using Engine;

namespace Game;

/// <summary>Seconds as a player reads them. Less than none reads as none.</summary>
public static class Durations
{
    /// <summary>"04:10", from an hour on "27:04:10".</summary>
    public static string Clock(long seconds)
    {
        var time = Span(seconds);
        var minutes = $"{time.Minutes:00}:{time.Seconds:00}";
        return time.TotalHours < 1 ? minutes : $"{(long)time.TotalHours:00}:{minutes}";
    }

    /// <summary>"00:04:10" and "27:04:10".</summary>
    public static string Hours(long seconds) =>
        seconds < TimeSpan.SecondsPerHour ? $"00:{Clock(seconds)}" : Clock(seconds);

    /// <summary>The two largest units: "1d 3h", "3h 4m", "4m 10s", "10s".</summary>
    public static string Short(long seconds) =>
        Span(seconds) switch
        {
            { Days: > 0 } time => Texts.Format("DaysHours", time.Days, time.Hours),
            { Hours: > 0 } time => Texts.Format("HoursMinutes", time.Hours, time.Minutes),
            { Minutes: > 0 } time => Texts.Format("MinutesSeconds", time.Minutes, time.Seconds),
            var time => Texts.Format("SecondsShort", time.Seconds),
        };

    /// <summary>"05h 00m 09s".</summary>
    public static string Units(long seconds)
    {
        var time = Span(seconds);
        return $"{(long)time.TotalHours:00}{Texts.Get("Hour")} {time.Minutes:00}{Texts.Get("Minute")} "
            + $"{time.Seconds:00}{Texts.Get("Second")}";
    }

    /// <summary>"05h  09s": the units of <see cref="Units"/> that aren't zero.</summary>
    public static string NonZeroUnits(long seconds)
    {
        var time = Span(seconds);
        (long Count, string Unit)[] parts =
        [
            ((long)time.TotalHours, "Hour"),
            (time.Minutes, "Minute"),
            (time.Seconds, "Second"),
        ];
        return string.Join(
            "  ",
            parts
                .Where(part => part.Count > 0)
                .DefaultIfEmpty(parts[^1])
                .Select(part => $"{part.Count:00}{Texts.Get(part.Unit)}")
        );
    }

    /// <summary>"03:04:10", from a day on "1 d 03:04:10".</summary>
    public static string WithDays(long seconds) => QVTime.FormatRemainTime((int)Span(seconds).TotalSeconds);

    private static TimeSpan Span(long seconds) => TimeSpan.FromSeconds(Math.Clamp(seconds, 0, int.MaxValue));
}
