/*
 * Opens the next day of the first-purchase rewards and the attendance books when a day begins.
 */
namespace Game;

internal sealed class EventListener : ServerListener
{
    public override void DayBegan(bool isFirst)
    {
        // Stands before the return, so it also runs on the first day.
        FirstPurchase.OpenNextDay();
        if (isFirst) // which every book has open from the start
            return;
        AttendanceBook.Of(AttendanceKind.Newcomer).OpenNextDay();
        AttendanceBook.Of(AttendanceKind.Monthly).OpenNextDay();
        if (QVGameSetting.Ins.i_attendance_chuseok_open == 1)
            AttendanceBook.Of(AttendanceKind.Holiday).OpenNextDay();
    }
}
