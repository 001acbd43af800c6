namespace Engine.Tests;

/// <summary>
/// Measures the bytes that an action allocates. The runtime sometimes allocates too, so the lowest of several runs
/// counts.
/// </summary>
internal static class Garbage
{
    public static long Of(Action work) =>
        Least(() =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });

    /// <param name="measure">Returns the bytes that the tested parts of its work have allocated.</param>
    public static long Least(Func<long> measure)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 20 && least > 0; i++)
            least = Math.Min(least, measure());
        return least;
    }
}
