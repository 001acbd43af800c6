namespace Engine.Tests;

/// <summary>Measures what a piece of work leaves behind. The runtime leaves a little of its own now and then, so the best of several tries counts.</summary>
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
