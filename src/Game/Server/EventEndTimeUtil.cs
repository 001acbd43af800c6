using System.Globalization;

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
}
