using Engine;
using Protocol;

namespace Game;

/// <summary>The day by this device's calendar, for what may be done once a day without asking the server.</summary>
public static class DeviceDay
{
    private const string Key = "DEVICE_DAYS";

    /// <summary>Compare it only for equality: after a wrong clock it may be another date than the calendar's.</summary>
    public static DateOnly Today
    {
        get
        {
            var date = DateOnly.FromDateTime(Time.Wall.LocalDateTime).DayNumber;
            var day = DayCount.Today(SaveFile.Values.Get(Key, ""), date, count => SaveFile.Values.Set(Key, count));
            return DateOnly.FromDayNumber(Math.Min(day, DateOnly.MaxValue.DayNumber));
        }
    }
}
