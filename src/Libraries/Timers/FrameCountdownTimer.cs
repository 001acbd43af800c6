namespace Libraries;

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
        if (IsRunning && Now <= 0)
            Complete();
    }
}
