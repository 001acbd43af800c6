namespace Libraries;

/// <summary>
/// A timer that runs down to zero and then calls <see cref="OnTimerFinished"/>; stopping it does not.
/// </summary>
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
