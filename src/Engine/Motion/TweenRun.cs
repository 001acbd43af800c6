namespace Engine;

/// <summary>What a handle stands for: one tween, or several side by side.</summary>
internal abstract class TweenRun
{
    private event Action? Over;

    public bool IsOver { get; private set; }
    public bool WasCancelled { get; private set; }

    /// <summary>Cancels it.</summary>
    public abstract void End();

    /// <summary>Calls back when it is over, or at once when it is already.</summary>
    public void WhenOver(Action then)
    {
        if (IsOver)
            then();
        else
            Over += then;
    }

    public async Task Finished(CancellationToken ct)
    {
        var source = new TaskCompletionSource();
        WhenOver(() =>
        {
            if (WasCancelled)
                source.SetCanceled(CancellationToken.None);
            else
                source.SetResult();
        });
        using var cancelling = ct.UnsafeRegister(static run => ((TweenRun)run!).End(), this);
        await source.Task;
        ct.ThrowIfCancellationRequested(); // its last act may have ended the waiting task
    }

    protected void Close(bool cancelled, Action? done)
    {
        if (IsOver)
            return;
        (IsOver, WasCancelled) = (true, cancelled);
        if (!cancelled && done != null)
            Guard.Run(done, done.Target);
        Over?.Invoke();
    }
}
