using Protocol;

namespace Game;

/// <summary>The seasons of a raid, on Korea time. Each begins on a Monday at midnight.</summary>
public readonly record struct RaidCalendar(int WeeksPerSeason)
{
    private static readonly TimeSpan SettlesBefore = TimeSpan.FromMinutes(10);
    private static readonly TimeSpan SettlesAfter = TimeSpan.FromMinutes(30);

    public static int WeekOf(DateTime time) => Math.Max(0, (time - Wire.FirstDay).Days / 7);

    public int SeasonOf(DateTime time) => WeekOf(time) / WeeksPerSeason;

    public long SecondsLeft(DateTime time) => (long)(StartOf(SeasonOf(time) + 1) - time).TotalSeconds;

    /// <summary>No run starts around the turn of a season.</summary>
    public bool IsSettling(DateTime time) => SeasonOf(time + SettlesBefore) != SeasonOf(time - SettlesAfter);

    private DateTime StartOf(int season) => Wire.FirstDay.AddDays(7 * WeeksPerSeason * season);
}
