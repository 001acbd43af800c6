namespace Engine;

/// <summary>The state behind a <see cref="Tween"/> handle: a single tween or a group.</summary>
internal abstract class TweenRun
{
    private event Action? Over;

    public bool IsOver { get; private set; }
    public bool WasCancelled { get; private set; }

    /// <summary>Cancels it.</summary>
    public abstract void End();

    /// <summary>Calls back when it has ended, immediately if it already has.</summary>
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
        ct.ThrowIfCancellationRequested(); // the Done callback may have cancelled the waiting task
    }

    protected void Reopen() => IsOver = WasCancelled = false;

    protected void Close(bool cancelled, Action? done)
    {
        if (IsOver)
            return;
        IsOver = true;
        WasCancelled = cancelled;
        if (!cancelled && done != null)
            Guard.Run(done, done.Target);
        Over?.Invoke();
    }
}
