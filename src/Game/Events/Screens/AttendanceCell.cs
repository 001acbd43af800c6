/*
 * Draws one day of an attendance book by comparing the day, counted from 1, with the book's
 * claimed and opened counts. The stamp is separate from Show, since the page plays it only for
 * days that were just claimed.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>One day of an attendance book.</summary>
public sealed class AttendanceCell : Component
{
    private const int DaysPerWeek = 7;
    private const float StampSeconds = 0.3f;

    [Wired]
    private Label title = null!;

    [Wired]
    private ItemSlot slot = null!;

    [Wired]
    private SceneObject weekEnd = null!,
        openMark = null!,
        claimedMark = null!,
        stamp = null!,
        dayBadge = null!,
        claimButton = null!;

    public void Show(AttendanceBook book, int day)
    {
        title.Text = Texts.Format("AttendanceDay", day);
        slot.Show(book.Days[day - 1]);
        weekEnd.SetActive(day % DaysPerWeek == 0);
        // With 3 claimed and 5 opened, days 4 and 5 are marked open and days 1 to 3 claimed.
        openMark.SetActive(day > book.Claimed && day <= book.Opened);
        claimedMark.SetActive(day <= book.Claimed);
        dayBadge.SetActive(book.CanClaim && day == book.Opened);
        claimButton.SetActive(book.CanClaim); // without it, a tap reaches the slot and explains its item
    }

    public void PlayStamp() =>
        stamp.ScaleTo(Vector2.One, StampSeconds, new(Ease.OutBack, Clock.Real), from: new Vector2(2.4f));
}
