/*
 * Fills the cells from the book that kind selects, on enable and at each new day. A claim shows
 * the rewards, redraws the cells and stamps the days just claimed. If the book then waits for a
 * choice, CompleteChoice finishes the claim and plays its stamp.
 */
using Engine;

namespace Game.Screens;

/// <summary>The days of an attendance book. A tap on any of them claims all that are open.</summary>
public sealed class AttendancePage : Component
{
    [Wired("book")]
    private AttendanceKind kind;

    [Wired]
    private AttendanceCell[] day = null!;

    [Wired]
    private Label progress = null!;

    [Wired]
    private Countdown? timeLeft;

    private AttendanceBook Book => AttendanceBook.Of(kind);

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(Every.Day, Refresh, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Refresh();
        timeLeft?.ShowEnd(QVGameSetting.Ins.s_attendance_chuseok_end_time);
    }

    public void Claim()
    {
        var book = Book;
        // Must be read before the claim: with 3 claimed before and 5 after, the range below takes
        // positions 3 and 4, which are days 4 and 5.
        var before = book.Claimed;
        Rewards.Show(book.Claim());
        Refresh();
        foreach (var cell in day[before..book.Claimed])
            cell.PlayStamp();
        if (book.WaitsForChoice)
            ZirerChoice.SixSSS.Offer(CompleteChoice, ZirerSelectCloseMode.ReturnToCaller);
    }

    private void CompleteChoice()
    {
        Book.CompleteChoice();
        Refresh();
        day[Book.Claimed - 1].PlayStamp();
    }

    private void Refresh()
    {
        var book = Book;
        // Comes before the counts are read, so that the cells show the state it leaves.
        book.Normalize();
        progress.Text = Texts.Format("AttendanceProgress", book.Claimed, book.Days.Count);
        foreach (var (i, cell) in day.Index())
            cell.Show(book, i + 1);
        // Position Claimed holds the first unclaimed day. It is looked up when the guide runs the
        // callback, not here.
        if (kind == AttendanceKind.Monthly && book.CanClaim)
            Guide.React([new([Tutorial.ClaimAttendance], Done: false, () => Guide.Ping(day[book.Claimed]))]);
    }
}
