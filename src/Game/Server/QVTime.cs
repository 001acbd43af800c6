using Engine;

namespace Game;

/// <summary>
/// The server's time, in seconds since 1970 on Korea time. After a sync it advances with the game's monotonic clock, so
/// changing the device's clock has no effect.
/// </summary>
public sealed class QVTime : Singleton<QVTime>
{
    public const long GMT_KOR = Protocol.Wire.KoreaOffset;

    private long syncedEpoch;
    private double syncedAt;
    private long lastCountdownEpoch;

    public static QVTime Ins => Instance;

    /// <summary>
    /// Seconds until the day, the two kinds of weeks and the month turn over; negative while unknown. They wait at 0
    /// for the server.
    /// </summary>
    public int restDay_ServerSec { get; set; } = -1;
    public int restWeek1_ServerSec { get; set; } = -1;
    public int restWeek2_ServerSec { get; set; } = -1;
    public int restMonth_ServerSec { get; set; } = -1;

    public bool IsServerTimeSynced => syncedEpoch >= 1;

    /// <summary><see cref="GetServerEpochTime"/> as a date.</summary>
    public DateTime Now => DateTime.UnixEpoch.AddSeconds(GetServerEpochTime());

    protected override bool SurvivesScenes => true;

    public long GetServerEpochTime() =>
        IsServerTimeSynced ? syncedEpoch + (long)(Time.RealNow - syncedAt) : GetEpochTime() + GMT_KOR;

    public long GetServerUtcEpochTime() => GetServerEpochTime() - GMT_KOR;

    public long GetServerEpochTimeAfter(int AFTER_TIME_SEC) => GetServerEpochTime() + AFTER_TIME_SEC;

    public int GetRestOfTimeSec_ToEnd(long endEpochTime) =>
        (int)Math.Clamp(endEpochTime - GetServerEpochTime(), 0, int.MaxValue);

    /// <summary>The device's own time.</summary>
    public static long GetEpochTime() => Time.Wall.ToUnixTimeSeconds();

    /// <summary>Syncs with the server's time. An invalid time is reported and ignored.</summary>
    public void ResetTimeFrom(long serverEpochTimeFromServer)
    {
        if (serverEpochTimeFromServer <= 0)
        {
            Notices.Popup(Texts.Get("Sever"), Texts.Get("ServerTimeError"));
            return;
        }
        syncedEpoch = serverEpochTimeFromServer;
        syncedAt = Time.RealNow;
        lastCountdownEpoch = serverEpochTimeFromServer;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsServerTimeSynced)
            return;
        var now = GetServerEpochTime();
        var passed = now - lastCountdownEpoch;
        lastCountdownEpoch = now;
        if (passed > 0)
        {
            restDay_ServerSec = CountDown(restDay_ServerSec);
            restWeek1_ServerSec = CountDown(restWeek1_ServerSec);
            restWeek2_ServerSec = CountDown(restWeek2_ServerSec);
            restMonth_ServerSec = CountDown(restMonth_ServerSec);
        }

        int CountDown(int rest) => rest < 0 ? rest : (int)Math.Max(0, rest - passed);
    }
}
