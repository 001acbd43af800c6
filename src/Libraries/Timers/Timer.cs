namespace Libraries;

/// <summary>
/// A timer on the game clock, ticked once per frame from Start until it ends. Its creator must dispose of it: a timer
/// that is merely dropped keeps running.
/// </summary>
public abstract class Timer(float initialTime) : IDisposable
{
    private TimerManager? manager; // null unless running
    internal int Index; // the index in the manager's list

    /// <summary>A double, because a float would lose whole frames after some hours.</summary>
    private protected double Now { get; set; }

    public float InitialTime { get; private set; } = initialTime;
    public float CurrentTime => (float)Now;
    public float Progress => InitialTime > 0 ? Math.Clamp(CurrentTime / InitialTime, 0, 1) : 0;
    public bool IsRunning => manager != null;
    public virtual bool IsFinished => Now <= 0;

    public Action? OnTick { get; set; }
    public Action? OnTimerStart { get; set; }
    public Action? OnTimerStop { get; set; }

    /// <summary>Starts from the initial time. On a running timer this only resets the time.</summary>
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

    /// <summary>Stops the timer without calling the finished callback.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        End();
        OnTimerStop?.Invoke();
    }

    /// <summary>Resets the time without starting or stopping the timer.</summary>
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
