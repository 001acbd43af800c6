using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Game.Tests.MiniGames;

/// <summary>The processor time of the calling thread, which stands still while other programs have their turn.</summary>
internal static class ThreadClock
{
    private const int ThreadProcessorClock = 3;

    /// <summary>Outside Linux it is the ordinary clock.</summary>
    public static double Milliseconds =>
        OperatingSystem.IsLinux() && clock_gettime(ThreadProcessorClock, out var time) == 0
            ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
            : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out TimeSpec time);

    private readonly record struct TimeSpec(long Seconds, long Nanoseconds);
}
