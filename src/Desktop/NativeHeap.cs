using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Atlas pages of 16 MB come and go with every chapter. After the first few the usual C library would keep such blocks
/// for later: within an hour 200 MB that nobody uses.
/// </summary>
internal static class NativeHeap
{
    private const int MmapThreshold = -3,
        Large = 1 << 20;

    public static void GiveBackLargeBlocks()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = mallopt(MmapThreshold, Large);
        }
        catch (Exception other) when (other is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library has no such habit.
        }
    }

    [DllImport("libc")]
    private static extern int mallopt(int option, int value);
}
