namespace Libraries;

/// <summary>Counts seconds down. <see cref="OnSecond"/> reports every whole second left, skipping none.</summary>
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

    /// <summary>Adds time to a running countdown, up to its initial time. A negative value shortens it.</summary>
    public void AddTime(float seconds)
    {
        if (!IsRunning || IsFinished)
            return;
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
        if (IsRunning && Now <= 0)
            Complete();
    }

    private int SecondsLeft => (int)Math.Ceiling(Math.Max(Now, 0));
}
