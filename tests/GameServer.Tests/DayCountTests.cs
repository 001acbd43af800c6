using Protocol;
using Xunit;

namespace GameServer.Tests;

public sealed class DayCountTests
{
    // The dates that the clock shows, and on which of these looks a new day begins.
    [Theory]
    [InlineData("100 100 101 102 105 106", "..++++")]
    [InlineData("100 110 100 101 102 109 111 112", ".+.+++++")] // once ahead
    [InlineData("100 107 108 109 103 104 105 106 107", ".+++.++++")] // ahead for days
    [InlineData("100 101 100 101 102", ".+..+")] // a day ahead
    [InlineData("100 90 100 90 100 101", ".....+")] // behind, and back on the same day
    [InlineData("100 90 101 102", "..++")]
    [InlineData("100 90 91 92 103 104", "..++++")] // behind for days
    [InlineData("100 20000 0 100 101", ".+..+")] // wrong in both directions
    public void A_date_never_begins_two_days_and_no_day_is_held_up(string dates, string begins)
    {
        var (stored, last) = ((string?)null, 100);
        foreach (var (look, date) in dates.Split(' ').Select(int.Parse).Index())
        {
            var count = DayCount.Read(stored, date);
            Assert.True(count.Number > last == (begins[look] == '+'), $"look {look}, on {date}");
            Assert.True(count.Number >= last);
            (stored, last) = ($"{count}", count.Number);
        }
    }
}
