using Protocol;

namespace GameServer;

/// <summary>The server's clock, on Korea time, and the periods after which the players' limits start over.</summary>
internal sealed class Calendar(TimeProvider time)
{
    private const int Day = 86400;
    private const int Week = 7 * Day;

    private static readonly DateTime Start = Wire.FirstDay;

    /// <summary>The current time, clamped to the first day in case the system clock was reset.</summary>
    public DateTime Now =>
        time.GetUtcNow().UtcDateTime.AddSeconds(Wire.KoreaOffset) is var now && now > Start ? now : Start;

    /// <summary>Seconds since 1970, also on Korea time.</summary>
    public long Epoch => (long)(Now - DateTime.UnixEpoch).TotalSeconds;

    public Period Days => Every(Day);
    public Period Weeks => Every(Week);

    /// <summary>Two weeks each, for the trial raid and the exchange event.</summary>
    public Period Seasons => Every(2 * Week);

    /// <summary>
    /// The harvest festival is the last quarter of the year. It comes no more often, since its book, pass and shop pay
    /// once per account.
    /// </summary>
    public bool IsFestival => Now.Month >= 10;

    public Period Months
    {
        get
        {
            var now = Now;
            var next = new DateTime(now.Year, now.Month, 1).AddMonths(1);
            return new Period((now.Year - Start.Year) * 12 + now.Month - Start.Month, (int)(next - now).TotalSeconds);
        }
    }

    private Period Every(int length)
    {
        var passed = (long)(Now - Start).TotalSeconds;
        return new Period((int)(passed / length), (int)(length - passed % length));
    }
}

/// <param name="Number">Grows by one at each turnover.</param>
/// <param name="Rest">Seconds until the next one.</param>
internal readonly record struct Period(int Number, int Rest);
