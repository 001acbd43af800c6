using System.Globalization;
using Engine;

namespace Game;

/// <summary>The ends of timed events, which the settings give as "2026-10-23 12:00:00" in Korea time.</summary>
public static class EventEndTimeUtil
{
    private const string Pattern = "yyyy-MM-dd HH:mm:ss";

    public static bool TryGetEndUtcEpoch(string? kstTimeString, out long endUtcEpoch)
    {
        var isValid = DateTime.TryParseExact(kstTimeString, Pattern, CultureInfo.InvariantCulture, 0, out var end);
        endUtcEpoch = isValid ? (long)(end - DateTime.UnixEpoch).TotalSeconds - QVTime.GMT_KOR : 0;
        return isValid;
    }

    /// <summary>An event without a readable end is open for as long as its flag is set.</summary>
    public static bool IsEventOpen(int openFlag, string endTimeKst) =>
        openFlag != 0 && (!TryGetEndUtcEpoch(endTimeKst, out var end) || SecondsUntil(end) > 0);

    public static long SecondsUntil(long endUtcEpoch) => Math.Max(0, endUtcEpoch - QVTime.Ins.GetServerUtcEpochTime());

    /// <summary>"1d2h03m04s left", and on the last day "02h03m04s left".</summary>
    public static string GetRemainTimeText(long seconds)
    {
        var time = TimeSpan.FromSeconds(Math.Max(0, seconds));
        var hours = time.Days > 0 ? $"{time.Days}{Texts.Get("Day")}{time.Hours}" : $"{time.Hours:00}";
        return $"{hours}{Texts.Get("Hour")}{time.Minutes:00}{Texts.Get("Minute")}{time.Seconds:00}{Texts.Get("Second")} "
            + Texts.Get("Remaining");
    }

    /// <summary>"1d2h left", and on the last day as <see cref="GetRemainTimeText"/>.</summary>
    public static string GetShortRemainTimeText(long seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return time.Days > 0
            ? $"{time.Days}{Texts.Get("Day")}{time.Hours}{Texts.Get("Hour")} {Texts.Get("Remaining")}"
            : GetRemainTimeText(seconds);
    }
}
