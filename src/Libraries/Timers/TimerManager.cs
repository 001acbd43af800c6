namespace Libraries;

/// <summary>The running timers of one game, ticked in the order in which they were last started.</summary>
public sealed class TimerManager
{
    private readonly List<Timer?> timers = [];
    private bool hasGaps; // a stopped timer leaves one until the next pass has closed it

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
        timer.Place = timers.Count;
        timers.Add(timer);
    }

    internal void Deregister(Timer timer)
    {
        timers[timer.Place] = null;
        hasGaps = true;
    }

    private void CloseGaps()
    {
        var kept = 0;
        for (var i = 0; i < timers.Count; i++)
        {
            if (timers[i] is not { } timer)
                continue;
            timer.Place = kept;
            timers[kept++] = timer;
        }
        timers.RemoveRange(kept, timers.Count - kept);
        hasGaps = false;
    }
}
