/*
 * Carries results from worker threads back to the thread that calls Run. Outside starts a job with
 * Task.Run and returns a task at once; when the job ends, its outcome is put in the list by Post,
 * and the next Run completes the task. Cancelling the token completes the task early, on the
 * cancelling thread.
 */
namespace Engine;

/// <summary>Passes work between the game's thread and worker threads.</summary>
internal sealed class MainThreadQueue
{
    private readonly Lock gate = new();
    private List<Action> posted = [];
    private List<Action> running = [];
    private int pendingCount;

    /// <summary>The number of background jobs whose result has not been posted yet.</summary>
    public int PendingCount => Volatile.Read(ref pendingCount);

    public void Post(Action work)
    {
        lock (gate)
            posted.Add(work);
    }

    public void Run()
    {
        // The lock covers only the swap, so work may call Post while it runs. What it posts lands
        // in the other list and waits for the next Run.
        lock (gate)
            (posted, running) = (running, posted);
        foreach (var work in running)
            Guard.Run(work, null);
        running.Clear();
    }

    public Task<T> Outside<T>(Func<CancellationToken, Task<T>> work, CancellationToken ct)
    {
        if (ct.IsCancellationRequested)
            return Task.FromCanceled<T>(ct);
        var result = new TaskCompletionSource<T>();
        var cancellation = ct.UnsafeRegister((_, token) => result.TrySetCanceled(token), null);
        Interlocked.Increment(ref pendingCount);
#pragma warning disable RS0030 // the only place that may start work on another thread
        Task.Run(() => work(ct), CancellationToken.None)
            .ContinueWith(
                done =>
#pragma warning restore RS0030
                {
                    Post(() =>
                    {
                        cancellation.Dispose();
                        if (done.IsCompletedSuccessfully)
                            result.TrySetResult(done.Result);
                        else if (done.IsCanceled)
                            result.TrySetCanceled(ct);
                        else
                            result.TrySetException(done.Exception!.InnerExceptions);
                    });
                    // Counts down only after Post, so a reader who sees 0 knows that each finished
                    // job's outcome is already queued.
                    Interlocked.Decrement(ref pendingCount);
                },
                CancellationToken.None,
                TaskContinuationOptions.ExecuteSynchronously,
                TaskScheduler.Default
            );
        return result.Task;
    }
}
