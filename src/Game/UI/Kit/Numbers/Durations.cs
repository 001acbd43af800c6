using Engine;

namespace Game;

/// <summary>Seconds as a player reads them. Less than none reads as none.</summary>
public static class Durations
{
    /// <summary>The time that is left until something: "8d 14h", on the last day "05:33:18".</summary>
    public static string Left(long seconds) =>
        Span(seconds) is { Days: > 0 } time ? Texts.Format("DaysHours", time.Days, time.Hours) : Clock(seconds);

    /// <summary>"8d 14h left".</summary>
    public static string LeftInWords(long seconds) => Texts.Format("TimeRemaining", Left(seconds));

    /// <summary>A time that has passed or is played against: "04:10", from an hour on "27:04:10".</summary>
    public static string Clock(long seconds)
    {
        var time = Span(seconds);
        var minutes = $"{time.Minutes:00}:{time.Seconds:00}";
        return time.TotalHours < 1 ? minutes : $"{(long)time.TotalHours:00}:{minutes}";
    }

    private static TimeSpan Span(long seconds) => TimeSpan.FromSeconds(Math.Clamp(seconds, 0, int.MaxValue));
}
