namespace Game;

/// <summary>The time to the next reset by this device's clock. The reset itself comes from the server.</summary>
public static class MissionClock
{
    private static readonly TimeSpan Zone = TimeSpan.FromSeconds(QVTime.GMT_KOR);

    public static long SecondsLeft(Define.Quest_type kind, DateTimeOffset utc)
    {
        var now = utc.ToOffset(Zone).DateTime;
        var daysSinceMonday = ((int)now.DayOfWeek + 6) % 7;
        var end = now.Date.AddDays(kind == Define.Quest_type.Weekly ? 7 - daysSinceMonday : 1);
        return (long)Math.Ceiling((end - now).TotalSeconds);
    }
}
