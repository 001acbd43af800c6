namespace GameServer;

/// <summary>Assigns a new player's region by language, or else by time zone.</summary>
internal static class Regions
{
    private const int Korea = 1;
    private const int America = 2;
    private const int Japan = 3;
    private const int Taiwan = 4;
    private const int Europe = 5;
    private const int Global = 6;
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

    public static string NameOf(int region) =>
        region switch
        {
            Korea => "Korea",
            America => "US",
            Japan => "Japan",
            Taiwan => "Taiwan",
            Europe => "Europe",
            _ => "Global",
        };

    /// <summary>The next server of a region opens when the last one is full.</summary>
    public static int ServerFor(Statements db, int region) =>
        1 + db.One<int>($"SELECT count(*) FROM accounts WHERE region = {region}") / PlayersPerServer;
}
