using Protocol;

namespace GameServer;

/// <summary>Assigns a new player's region by language, or else by time zone.</summary>
internal static class Regions
{
    private const int PlayersPerServer = 1000;

    public static int Of(string language, int minutesFromUtc) =>
        (int)(
            (language, minutesFromUtc) switch
            {
                ("KOR", _) => PlayerRegion.Korea,
                ("JPN", _) => PlayerRegion.Japan,
                ("TWN", _) => PlayerRegion.Taiwan,
                (_, >= -600 and <= -180) => PlayerRegion.US,
                (_, >= 0 and <= 180) => PlayerRegion.Europe,
                _ => PlayerRegion.Global,
            }
        );

    public static string NameOf(int region) => $"{(PlayerRegion)region}";

    /// <summary>The next server of a region opens when the last one is full.</summary>
    public static int ServerFor(Statements db, int region)
    {
        var last = Math.Max(1, db.One<int>($"SELECT max(server) FROM accounts WHERE region = {region}"));
        var players = db.One<int>($"SELECT count(*) FROM accounts WHERE region = {region} AND server = {last}");
        return players < PlayersPerServer ? last : last + 1;
    }
}
