namespace Libraries;

/// <summary>A timer that runs down to zero and then calls <see cref="OnTimerFinished"/>; stopping it does not.</summary>
public abstract class Countdown(float initialTime) : Timer(initialTime)
{
    public Action? OnTimerFinished { get; set; }

    /// <summary>Finishes at once, as if the time had run out.</summary>
    public void Complete()
    {
        Now = 0;
        End();
        OnTimerFinished?.Invoke();
    }

    public override void Dispose()
    {
        OnTimerFinished = null;
        base.Dispose();
    }
}

/// <summary>Counts seconds down. <see cref="OnSecond"/> tells every whole second that is left, none left out.</summary>
public sealed class CountdownTimer(float seconds) : Countdown(seconds)
{
    private int lastSecond;

    public Action<int>? OnSecond { get; set; }

    public override void Start()
    {
        base.Start();
        lastSecond = SecondsLeft;
        OnSecond?.Invoke(lastSecond);
    }

    /// <summary>Lengthens or shortens a countdown that runs, up to its full time.</summary>
    public void AddTime(float seconds)
    {
        if (!IsRunning || IsFinished) return;
        Now = Math.Min(Now + seconds, InitialTime);
        lastSecond = SecondsLeft;
        OnTick?.Invoke();
    }

    public override void Reset()
    {
        base.Reset();
        lastSecond = SecondsLeft;
    }

    public override void Dispose()
    {
        OnSecond = null;
        base.Dispose();
    }

    internal override void Tick(float delta)
    {
        if (Now > 0)
        {
            Now -= delta;
            OnTick?.Invoke();
            while (IsRunning && SecondsLeft < lastSecond)
            {
                lastSecond--;
                OnSecond?.Invoke(lastSecond);
            }
        }
        if (IsRunning && Now <= 0) Complete();
    }

    private int SecondsLeft => (int)Math.Ceiling(Math.Max(Now, 0));
}

/// <summary>Counts frames down: started with three, it finishes in the third frame from now.</summary>
public sealed class FrameCountdownTimer(float frames) : Countdown(frames)
{
    internal override void Tick(float delta)
    {
        if (Now > 0)
        {
            Now--;
            OnTick?.Invoke();
        }
        if (IsRunning && Now <= 0) Complete();
    }
}
