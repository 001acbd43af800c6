namespace Engine;

/// <summary>All tasks that wait, in order of waiting.</summary>
internal sealed class WaitQueue
{
    private readonly List<(PendingWait Wait, int Use)> frame = [],
        physics = [],
        end = [];
    private readonly Stack<PendingWait> spare = new();

    public WaitQueue()
    {
        var app = App.Current;
        app.On(Phase.Waits, () => Resume(frame));
        app.On(Phase.Contacts, () => Resume(physics));
        app.On(Phase.End, () => Resume(end));
    }

    public Wait Begin(Moment moment, CancellationToken ct)
    {
        if (!spare.TryPop(out var wait))
            wait = new PendingWait(this);
        wait.Moment = moment;
        wait.Token = ct;
        return new Wait(wait);
    }

    public void Add(PendingWait wait)
    {
        wait.Since = Time.Frame;
        var list = wait.Moment switch
        {
            Moment.Physics => physics,
            Moment.End => end,
            _ => frame,
        };
        list.Add((wait, wait.Use));
    }

    public void Return(PendingWait wait) => spare.Push(wait);

    private void Resume(List<(PendingWait Wait, int Use)> list)
    {
        var (kept, count, now) = (0, list.Count, Time.Frame);
        for (var i = 0; i < count; i++)
        {
            var (wait, use) = list[i];
            if (wait.Use != use)
                continue;
            var tooEarly = list == frame && wait.Since == now;
            if (tooEarly || !wait.IsDue())
                list[kept++] = list[i];
            else if (wait.Use == use)
                wait.Resume();
        }
        list.RemoveRange(kept, count - kept);
    }
}
