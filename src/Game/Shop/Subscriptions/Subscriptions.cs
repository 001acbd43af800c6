namespace Game;

/// <summary>When a subscription ends.</summary>
public static class Subscriptions
{
    public const int DurationDays = 28;
    public const int SecondsInDay = 86_400;

    /// <summary>
    /// The expiry after one more purchase. A lapsed subscription pays its first day at once, so it ends 27 days after
    /// the next daily reset.
    /// </summary>
    public static int CalculateExtendedExpireTime(long currentExpireTime, out bool shouldGrantTodayReward)
    {
        var now = QVTime.Ins.GetServerEpochTime();
        shouldGrantTodayReward = now >= currentExpireTime;
        var expiry = shouldGrantTodayReward
            ? NextDailyReset(now) + ((DurationDays - 1) * SecondsInDay)
            : currentExpireTime + (DurationDays * SecondsInDay);
        return (int)Math.Min(expiry, int.MaxValue);
    }

    private static long NextDailyReset(long now) =>
        now + (QVTime.Ins.restDay_ServerSec is >= 1 and <= SecondsInDay and var seconds ? seconds : SecondsInDay);
}
