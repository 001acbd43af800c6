using Protocol;

namespace GameServer;

/// <summary>
/// The number of the day for whatever is limited per day. It is that of <see cref="Calendar.Days"/> unless the clock has
/// been wrong, so compare it only for equality.
/// </summary>
internal static class PlayDay
{
    public static int Today(Statements db, Calendar calendar) => DayCount.Read(Stored(db), calendar.Days.Number).Number;

    /// <summary>Notes the date, too, without which a later look could not tell that the clock was wrong.</summary>
    public static int Begin(Statements db, Calendar calendar) =>
        DayCount.Today(Stored(db), calendar.Days.Number, count => db.Do($"REPLACE INTO day_count VALUES (1, {count})"));

    private static string? Stored(Statements db) => db.One<string>($"SELECT count FROM day_count");
}
