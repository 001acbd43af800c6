namespace GameServer;

/// <summary>What a rival does for its guild. It follows from the rival and the time, and is not stored.</summary>
internal static class RivalHabits
{
    private const int SessionSeconds = 1800;

    // Topics for Rival.Chance, to which a day or a session is added.
    private const int Effort = 100_000_000;
    private const int Visit = 200_000_000;
    private const int Session = 300_000_000;

    /// <summary>On most days a check-in, on half of them gold too, and now and then diamonds.</summary>
    public static GuildDeed[] DeedsOn(Rival rival, int day) =>
        rival.Chance(Effort + day) switch
        {
            < 0.15 => [],
            < 0.5 => [GuildDeed.CheckIn],
            < 0.85 => [GuildDeed.CheckIn, GuildDeed.GoldDonation],
            _ => [GuildDeed.CheckIn, GuildDeed.GoldDonation, GuildDeed.DiamondDonation],
        };

    public static long LastSeen(Rival rival, Calendar calendar)
    {
        var (now, today) = (calendar.Epoch, calendar.Days);
        var sinceMidnight = TimeSpan.SecondsPerDay - today.Rest;
        var share = rival.Chance(Visit + today.Number);
        if (DeedsOn(rival, today.Number).Length == 0)
            return now - sinceMidnight - (long)(share * TimeSpan.SecondsPerDay);
        var isOnline = rival.Chance(Session + (int)(now / SessionSeconds)) < 0.2;
        return isOnline ? now : now - (long)(share * sinceMidnight);
    }
}
