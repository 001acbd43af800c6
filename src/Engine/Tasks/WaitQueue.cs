/*
 * Keeps the started waits in three lists and resumes each list in its own phase of the app. Begin
 * takes a PendingWait from the pool, awaiting it leads to Add, and its Finish gives it back
 * through Return. Because instances are reused, an entry also stores the version it was added
 * with, and is dropped once the two differ.
 */
namespace Engine;

/// <summary>The waiting tasks, in the order in which they began to wait.</summary>
internal sealed class WaitQueue
{
    private readonly List<(PendingWait Wait, int Use)> frame = [];
    private readonly List<(PendingWait Wait, int Use)> physics = [];
    private readonly List<(PendingWait Wait, int Use)> end = [];
    private readonly Stack<PendingWait> pool = new();

    public WaitQueue()
    {
        var app = App.Current;
        app.On(Phase.Waits, () => Resume(frame));
        app.On(Phase.Contacts, () => Resume(physics));
        app.On(Phase.End, () => Resume(end));
    }

    public Wait Begin(WaitKind kind, CancellationToken ct)
    {
        if (!pool.TryPop(out var wait))
            wait = new PendingWait(this);
        wait.Kind = kind;
        wait.Token = ct;
        return new Wait(wait);
    }

    public void Add(PendingWait wait)
    {
        wait.StartFrame = Time.Frame;
        var list = wait.Kind switch
        {
            WaitKind.Physics => physics,
            WaitKind.End => end,
            _ => frame,
        };
        list.Add((wait, wait.Version));
    }

    public void Return(PendingWait wait) => pool.Push(wait);

    private void Resume(List<(PendingWait Wait, int Use)> list)
    {
        var kept = 0;
        // Tasks resumed below may add new waits. These land behind count, are left for a later
        // pass and survive RemoveRange.
        var count = list.Count;
        var now = Time.Frame;
        for (var i = 0; i < count; i++)
        {
            var (wait, version) = list[i];
            if (wait.Version != version)
                continue;
            // Without this, a wait added by a task resumed earlier in the same frame could end in
            // that frame.
            var tooEarly = list == frame && wait.StartFrame == now;
            // IsDue may run a test that cancels its own task, which has then already resumed;
            // hence the second version check.
            if (tooEarly || !wait.IsDue())
                list[kept++] = list[i];
            else if (wait.Version == version)
                wait.Resume();
        }
        list.RemoveRange(kept, count - kept);
    }
}
