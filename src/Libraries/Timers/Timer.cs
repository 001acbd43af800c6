namespace Libraries;

/// <summary>
/// Counts the game's time. It stands still until it is started; then the game ticks it once a frame until it ends.
/// Whoever makes one disposes of it: a timer that is merely dropped goes on counting.
/// </summary>
public abstract class Timer(float initialTime) : IDisposable
{
    private TimerManager? manager; // while it runs
    internal int Place; // in the manager's list

    /// <summary>In double: a float would lose whole frames on a clock that runs for hours.</summary>
    private protected double Now { get; set; }

    public float InitialTime { get; private set; } = initialTime;
    public float CurrentTime => (float)Now;
    public float Progress => InitialTime > 0 ? Math.Clamp(CurrentTime / InitialTime, 0, 1) : 0;
    public bool IsRunning => manager is not null;
    public virtual bool IsFinished => Now <= 0;

    public Action? OnTick { get; set; }
    public Action? OnTimerStart { get; set; }
    public Action? OnTimerStop { get; set; }

    /// <summary>Begins anew. On a timer that runs already this only puts the time back.</summary>
    public virtual void Start()
    {
        Now = InitialTime;
        if (IsRunning)
            return;
        manager = Host.Current!.Shared<TimerManager>();
        manager.Register(this);
        OnTimerStart?.Invoke();
        OnTick?.Invoke();
    }

    /// <summary>Ends it where it is, without the callback of a finished timer.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        End();
        OnTimerStop?.Invoke();
    }

    /// <summary>Puts the time back; a running timer runs on, an idle one stays idle.</summary>
    public virtual void Reset() => Now = InitialTime;

    public void Reset(float newTime)
    {
        InitialTime = newTime;
        Reset();
    }

    public virtual void Dispose()
    {
        OnTick = OnTimerStart = OnTimerStop = null;
        End();
        GC.SuppressFinalize(this);
    }

    internal abstract void Tick(float delta);

    private protected void End()
    {
        manager?.Deregister(this);
        manager = null;
    }
}
