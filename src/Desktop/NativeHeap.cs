using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Atlas pages of 0.2 to 8 MB are allocated and freed with every screen. By default the C library soon keeps such blocks
/// for reuse, which wastes 200 MB within an hour. It also gives nearly every thread a heap of its own, which wastes 10 MB.
/// </summary>
internal static class NativeHeap
{
    private const int MmapThreshold = -3;
    private const int ThresholdBytes = 1 << 17;
    private const int MaxHeaps = -8;
    private const int Heaps = 2;

    public static void SaveMemory()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = mallopt(MmapThreshold, ThresholdBytes);
            _ = mallopt(MaxHeaps, Heaps);
        }
        catch (Exception other) when (other is DllNotFoundException or EntryPointNotFoundException)
        {
            // Other C libraries lack the call, and do not keep large blocks.
        }
    }

    [DllImport("libc")]
    private static extern int mallopt(int option, int value);
}
