using System.Runtime.InteropServices;
using Desktop;
using Xunit;

public sealed class X11ClicksTests
{
    private const int Press = 4;
    private const int Release = 5;
    private const int MainPointer = 2;
    private const int Mouse = 4;

    [Theory]
    [InlineData(Press, Mouse, 1, false)]
    [InlineData(Press, MainPointer, 1, true)]
    [InlineData(Release, Mouse, 1, true)] // the main pointer's may go to a window manager alone
    [InlineData(Press, Mouse, 4, true)] // the wheel
    public void Of_a_click_that_two_devices_report_one_press_counts(int kind, int device, int button, bool counts)
    {
        // The places of the fields are those of 64-bit systems.
        var (outer, inner) = (Marshal.AllocHGlobal(56), Marshal.AllocHGlobal(60));
        Marshal.WriteInt32(outer, 35);
        Marshal.WriteInt32(outer, 36, kind);
        Marshal.WriteIntPtr(outer, 48, inner);
        Marshal.WriteInt32(inner, 48, device);
        Marshal.WriteInt32(inner, 52, Mouse);
        Marshal.WriteInt32(inner, 56, button);
        Assert.Equal(counts, X11Clicks.IsForSdl(outer));
        Marshal.FreeHGlobal(outer);
        Marshal.FreeHGlobal(inner);
    }
}
