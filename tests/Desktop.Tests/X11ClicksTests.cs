using Desktop;
using Xunit;

public sealed class X11ClicksTests
{
    /// <param name="events">Presses and releases with their time. SDL ignores those in lower case.</param>
    [Theory]
    [InlineData("P100 P100 R180 R180 P280 P280 R360 R360", 2)]
    [InlineData("P100 R104 P100 R104", 1)] // the main pointer's were held back
    [InlineData("P100 R104 P110 R114 P100 R104 P110 R114", 2)]
    [InlineData("P100 R104 P110 P100 R104 R114 P110 R114", 2)]
    [InlineData("p100 r104 P100 R104", 1)]
    public void A_click_that_two_devices_report_counts_once(string events, int expected)
    {
        var clicks = new X11Clicks();
        var (count, isDown) = (0, false);
        foreach (var e in events.Split(' '))
        {
            var isPress = e[0] is 'P' or 'p';
            if (clicks.IsRepeated(isPress, uint.Parse(e[1..]), isDown) || char.IsLower(e[0]))
                continue;
            count += isPress && !isDown ? 1 : 0;
            isDown = isPress;
        }
        Assert.Equal(expected, count);
    }
}
