namespace GameServer;

/// <summary>Which region a new player belongs to, by language and, where that is spoken all over the world, by the time of day there.</summary>
internal static class Regions
{
    private const int Korea = 1,
        America = 2,
        Japan = 3,
        Taiwan = 4,
        Europe = 5,
        Global = 6;
    private const int PlayersPerServer = 1000;

    public static int Of(string language, int minutesFromUtc) =>
        (language, minutesFromUtc) switch
        {
            ("KOR", _) => Korea,
            ("JPN", _) => Japan,
            ("TWN", _) => Taiwan,
            (_, >= -600 and <= -180) => America,
            (_, >= 0 and <= 180) => Europe,
            _ => Global,
        };

    /// <summary>The next server of a region opens when the last one is full.</summary>
    public static int ServerFor(Statements db, int region) =>
        1 + db.One<int>($"SELECT count(*) FROM accounts WHERE region = {region}") / PlayersPerServer;
}
