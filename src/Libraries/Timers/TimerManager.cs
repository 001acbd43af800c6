namespace Libraries;

/// <summary>The running timers of one game, ticked in the order in which they were last started.</summary>
public sealed class TimerManager
{
    private readonly List<Timer?> timers = [];
    private bool hasGaps; // stopped timers leave nulls until the next pass

    public TimerManager() => Host.Current!.EveryFrame(UpdateTimers);

    private void UpdateTimers(float delta)
    {
        var count = timers.Count; // what a callback starts joins in the next frame
        for (var i = 0; i < count; i++)
        {
            try
            {
                timers[i]?.Tick(delta);
            }
            catch (Exception failure)
            {
                Host.Current!.Report(failure, timers[i]);
            }
        }
        if (hasGaps)
            CloseGaps();
    }

    internal void Register(Timer timer)
    {
        timer.Index = timers.Count;
        timers.Add(timer);
    }

    internal void Deregister(Timer timer)
    {
        timers[timer.Index] = null;
        hasGaps = true;
    }

    private void CloseGaps()
    {
        var kept = 0;
        for (var i = 0; i < timers.Count; i++)
        {
            if (timers[i] is not { } timer)
                continue;
            timer.Index = kept;
            timers[kept++] = timer;
        }
        timers.RemoveRange(kept, timers.Count - kept);
        hasGaps = false;
    }
}
