namespace Engine.Tests;

/// <summary>
/// Measures the bytes that an action allocates. The runtime sometimes allocates too, so the lowest of several runs
/// counts.
/// </summary>
internal static class Garbage
{
    public static long Of(Action work)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 20 && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
