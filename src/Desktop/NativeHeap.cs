using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Atlas pages of 16 MB are allocated and freed with every chapter. By default the C library soon keeps such blocks for
/// reuse, which wastes 200 MB within an hour.
/// </summary>
internal static class NativeHeap
{
    private const int MmapThreshold = -3;
    private const int ThresholdBytes = 1 << 20;

    public static void FreeLargeBlocksEagerly()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = mallopt(MmapThreshold, ThresholdBytes);
        }
        catch (Exception other) when (other is DllNotFoundException or EntryPointNotFoundException)
        {
            // Other C libraries lack the call, and do not keep large blocks.
        }
    }

    [DllImport("libc")]
    private static extern int mallopt(int option, int value);
}
