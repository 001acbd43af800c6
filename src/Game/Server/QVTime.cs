using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// The server's time: seconds since 1970 on Korea time. Once the server has told it, it goes on with the game's own clock,
/// which no change of the device's clock moves.
/// </summary>
public sealed class QVTime : Singleton<QVTime>
{
    public const long GMT_KOR = 32400;

    private long fromDevice = GMT_KOR; // added to the device's time while the server hasn't told its own
    private long told;
    private double toldAt;
    private long countedDown;

    public static QVTime Ins => Instance;

    /// <summary>Whether the rests count down.</summary>
    public bool canTimeSet { get; set; }

    /// <summary>Seconds until the day, the two kinds of weeks and the month turn over; negative while unknown. They wait at 0 for the server.</summary>
    public int restDay_ServerSec { get; set; } = -1;
    public int restWeek1_ServerSec { get; set; } = -1;
    public int restWeek2_ServerSec { get; set; } = -1;
    public int restMonth_ServerSec { get; set; } = -1;

    public bool IsServerTimeSynced => told >= 1;

    protected override bool SurvivesScenes => true;

    public long GetServerEpochTime() =>
        IsServerTimeSynced ? told + (long)(Time.RealNow - toldAt) : GetEpochTime() + fromDevice;

    public long GetServerUtcEpochTime() => GetServerEpochTime() - GMT_KOR;

    public long GetServerEpochTimeAfter(int AFTER_TIME_SEC) => GetServerEpochTime() + AFTER_TIME_SEC;

    public int GetRestOfTimeSec_ToEnd(long endEpochTime) =>
        (int)Math.Clamp(endEpochTime - GetServerEpochTime(), 0, int.MaxValue);

    /// <summary>The device's own time.</summary>
    public static long GetEpochTime() => Time.Wall.ToUnixTimeSeconds();

    public static string FormatRemainTime(int remainSec)
    {
        if (remainSec < 0)
        {
            return "Not Set";
        }
        var rest = TimeSpan.FromSeconds(remainSec);
        string clock = rest.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
        return rest.Days == 0
            ? clock
            : string.Create(CultureInfo.InvariantCulture, $"{rest.Days} {Texts.Get("Day")} {clock}");
    }

    /// <summary>Takes the server's word for the time. An impossible one changes nothing.</summary>
    public void ResetTimeFrom(long serverEpochTimeFromServer)
    {
        canTimeSet = serverEpochTimeFromServer > 0;
        if (!canTimeSet)
        {
            Notices.Popup(Texts.Get("Sever"), Texts.Get("ServerTimeError"));
            return;
        }
        (told, toldAt, countedDown) = (serverEpochTimeFromServer, Time.RealNow, serverEpochTimeFromServer);
        fromDevice = told - GetEpochTime();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!canTimeSet || !IsServerTimeSynced)
        {
            return;
        }
        long now = GetServerEpochTime(),
            passed = now - countedDown;
        countedDown = now;
        if (passed > 0)
        {
            restDay_ServerSec = Less(restDay_ServerSec);
            restWeek1_ServerSec = Less(restWeek1_ServerSec);
            restWeek2_ServerSec = Less(restWeek2_ServerSec);
            restMonth_ServerSec = Less(restMonth_ServerSec);
        }

        int Less(int rest) => rest < 0 ? rest : (int)Math.Max(0, rest - passed);
    }
}
