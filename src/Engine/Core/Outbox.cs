/*
 * Hands work to whichever thread calls Run, and lets outside work answer there. Post adds to one
 * list under the lock; Run swaps it with the empty one and works through it in order. Outside goes
 * through both: its job runs on the thread pool, and a posted action settles the task.
 */
namespace Engine;

/// <summary>The doors between the game's thread and all others.</summary>
internal sealed class Outbox
{
    private readonly Lock door = new();
    private List<Action> posted = [];
    private List<Action> running = [];
    private int underWay;

    /// <summary>Outside work whose answer is not posted yet.</summary>
    public int UnderWay => Volatile.Read(ref underWay);

    public void Post(Action work)
    {
        lock (door)
            posted.Add(work);
    }

    public void Run()
    {
        lock (door)
            (posted, running) = (running, posted);
        foreach (var work in running)
            Guard.Run(work, null);
        running.Clear();
    }

    public Task<T> Outside<T>(Func<CancellationToken, Task<T>> work, CancellationToken ct)
    {
        if (ct.IsCancellationRequested)
            return Task.FromCanceled<T>(ct);
        var answer = new TaskCompletionSource<T>();
        var giveUp = ct.UnsafeRegister((_, token) => answer.TrySetCanceled(token), null);
        // Raised before the job starts, so the count cannot drop below 0. After a cancellation it
        // stays up until the job itself ends.
        Interlocked.Increment(ref underWay);
#pragma warning disable RS0030 // this is the one door
        Task.Run(() => work(ct), CancellationToken.None)
            .ContinueWith(
                done =>
#pragma warning restore RS0030
                {
                    Post(() =>
                    {
                        giveUp.Dispose();
                        // The Try forms matter: the token may have cancelled the answer already,
                        // and then the late outcome is dropped without an exception.
                        if (done.IsCompletedSuccessfully)
                            answer.TrySetResult(done.Result);
                        else if (done.IsCanceled)
                            answer.TrySetCanceled(ct);
                        else
                            answer.TrySetException(done.Exception!.InnerExceptions);
                    });
                    Interlocked.Decrement(ref underWay);
                },
                CancellationToken.None,
                TaskContinuationOptions.ExecuteSynchronously,
                TaskScheduler.Default
            );
        return answer.Task;
    }
}
