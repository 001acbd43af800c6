namespace Libraries;

/// <summary>
/// Counts seconds up until it is stopped. <see cref="OnSecond"/> reports every whole second, from 0 on.
/// </summary>
public sealed class StopwatchTimer() : Timer(0)
{
    private int lastSecond;

    public Action<int>? OnSecond { get; set; }
    public override bool IsFinished => false;

    public override void Start()
    {
        base.Start();
        lastSecond = 0;
        OnSecond?.Invoke(0);
    }

    public override void Reset()
    {
        base.Reset();
        lastSecond = 0;
    }

    public override void Dispose()
    {
        OnSecond = null;
        base.Dispose();
    }

    internal override void Tick(float delta)
    {
        Now += delta;
        OnTick?.Invoke();
        while (IsRunning && lastSecond < (int)Now)
        {
            lastSecond++;
            OnSecond?.Invoke(lastSecond);
        }
    }
}
