using Engine;

namespace Game;

/// <summary>The time to the next reset, which comes from the server.</summary>
public static class MissionClock
{
    private static readonly TimeSpan Zone = TimeSpan.FromSeconds(QVTime.GMT_KOR);

    /// <summary>It stays at 0 until the new missions are there. Without a server, this device's clock has to do.</summary>
    public static long SecondsLeft(Quest_type kind)
    {
        var time = QVTime.Ins;
        var rest = kind == Quest_type.Weekly ? time.restWeek1_ServerSec : time.restDay_ServerSec;
        return rest >= 0 ? rest : SecondsLeft(kind, Time.Wall);
    }

    public static long SecondsLeft(Quest_type kind, DateTimeOffset utc)
    {
        var now = utc.ToOffset(Zone).DateTime;
        var daysSinceMonday = ((int)now.DayOfWeek + 6) % 7;
        var end = now.Date.AddDays(kind == Quest_type.Weekly ? 7 - daysSinceMonday : 1);
        return (long)Math.Ceiling((end - now).TotalSeconds);
    }
}
