/*
 * Builds a user's row of guild_profiles, from the simulated state of a rival or from the save and
 * scores of a real player, and reads or replaces it. GuildStore sums these rows over a guild, and
 * Guilds.RefreshProfile compares the stored record with a fresh one by value to decide whether to
 * write.
 */
using Protocol;

namespace GameServer;

/// <summary>What lists and rankings show of a player, stored so that they need not open anybody's save.</summary>
internal sealed record GuildProfile(int User, int Level, double Power, int Gender, int Portrait, long RaidRecord)
{
    /// <summary>A save may claim any power, but a guild's sum must stay a number.</summary>
    private const double MaxPower = 1e300;

    public static GuildProfile Of(Statements db, int user, Calendar calendar, Rivals rivals)
    {
        var today = calendar.Days.Number;
        var (profile, raidLog) = rivals.Find(user) is { } rival
            ? (rival.ProfileOn(today), rival.ScoreOn(Board.WorldRaidOdd, today, calendar.Weeks.Number))
            : (Profile.Of(db, Account.Get(db, user)), WorldRaidScore(db, user));
        // The comparison also fails for NaN, so that becomes 0 like a negative power, while
        // infinity becomes MaxPower.
        var power = profile.Power > 0 ? Math.Min(profile.Power, MaxPower) : 0;
        // The score is a base-ten logarithm: 6 gives 1,000,000, and 19 exceeds a long and
        // saturates at its maximum.
        var raid = raidLog > 0 ? long.CreateSaturating(Math.Pow(10, raidLog)) : 0;
        return new(user, profile.Level, power, profile.Gender, profile.Portrait, raid);
    }

    public static GuildProfile? Stored(Statements db, int user) =>
        db.All<GuildProfile>(
                $"SELECT level, power, gender, portrait, raid_record FROM guild_profiles WHERE user = {user}",
                row => new(user, row.GetInt32(0), row.GetDouble(1), row.GetInt32(2), row.GetInt32(3), row.GetInt64(4))
            )
            .FirstOrDefault();

    public int Store(Statements db) =>
        db.Do($"REPLACE INTO guild_profiles VALUES ({User}, {Level}, {Power}, {Gender}, {Portrait}, {RaidRecord})");

    private static double WorldRaidScore(Statements db, int user) =>
        db.One<double>(
            $"""
            SELECT max(score) FROM scores
            WHERE user = {user} AND board IN ({(int)Board.WorldRaidOdd}, {(int)Board.WorldRaidEven})
            """
        );
}
