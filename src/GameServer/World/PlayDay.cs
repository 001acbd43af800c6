using Protocol;

namespace GameServer;

/// <summary>
/// The numbers of the day, the week and the month for whatever is limited by them. They are those of
/// <see cref="Calendar"/> unless the clock has been wrong, so compare them only for equality.
/// </summary>
internal static class PlayDay
{
    // The rows of the table.
    private const int Day = 1;
    private const int Week = 2;
    private const int Month = 3;

    public static int Today(Statements db, Calendar calendar) =>
        DayCount.Read(Stored(db, Day), calendar.Days.Number).Number;

    /// <summary>Notes the dates, too, without which a later look could not tell that the clock was wrong.</summary>
    public static (int Day, int Week, int Month) Begin(Statements db, Calendar calendar) =>
        (Begin(db, Day, calendar.Days), Begin(db, Week, calendar.Weeks), Begin(db, Month, calendar.Months));

    private static int Begin(Statements db, int row, Period period) =>
        DayCount.Today(
            Stored(db, row),
            period.Number,
            count => db.Do($"REPLACE INTO day_count VALUES ({row}, {count})")
        );

    private static string? Stored(Statements db, int row) =>
        db.One<string>($"SELECT count FROM day_count WHERE id = {row}");
}
