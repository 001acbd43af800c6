namespace Libraries;

/// <summary>
/// Runs for a time and calls <see cref="OnInterval"/> every so many seconds of it, then
/// <see cref="Timer.OnTimerStop"/>.
/// </summary>
public sealed class IntervalTimer : Timer
{
    private readonly float interval;
    private double nextInterval; // the time left at which the next one is due
    private bool isDue;

    public IntervalTimer(float totalTime, float intervalSeconds)
        : base(totalTime)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(intervalSeconds);
        interval = intervalSeconds;
    }

    public Action? OnInterval { get; set; }

    public override void Start()
    {
        nextInterval = InitialTime - interval;
        base.Start();
    }

    /// <summary>The next tick calls <see cref="OnInterval"/>, and the following ones count from there.</summary>
    public void SetNextInterval() => isDue = !IsFinished;

    public override void Reset()
    {
        base.Reset();
        nextInterval = InitialTime - interval;
        isDue = false;
    }

    public override void Dispose()
    {
        OnInterval = null;
        base.Dispose();
    }

    internal override void Tick(float delta)
    {
        if (isDue)
            nextInterval = Now;
        isDue = false;
        Now -= delta;
        // Summed steps miss zero by a rounding error, which must not drop the last interval.
        while (IsRunning && Now <= nextInterval && nextInterval > -interval / 1000)
        {
            nextInterval -= interval;
            OnInterval?.Invoke();
        }
        if (!IsRunning || Now > 0)
            return;
        Now = 0;
        Stop();
    }
}
