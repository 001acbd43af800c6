namespace Engine;

/// <summary>A handle to a task run by a component. The default value means no task.</summary>
public readonly struct Running
{
    private readonly OwnedTask? run;

    internal Running(OwnedTask run) => this.run = run;

    public bool IsRunning => run is { IsOver: false };
    public Task Done => run?.Done ?? Task.CompletedTask;

    /// <summary>Cancels the task. Its finally blocks have run when this returns.</summary>
    public void Stop() => run?.End();
}

/// <summary>
/// A task owned by a component. It never faults: cancellation is swallowed and exceptions are logged.
/// </summary>
internal sealed class OwnedTask(Component owner, Until life) : IOwned
{
    private readonly CancellationTokenSource source = new();

    public Component? Component => owner;
    public Until Life => life;
    public bool IsOver { get; private set; }
    public Task Done { get; private set; } = Task.CompletedTask;

    public void Start(Func<CancellationToken, Task> work) => Done = Execute(work);

    public void End()
    {
        if (!IsOver)
            source.Cancel();
    }

    private async Task Execute(Func<CancellationToken, Task> work)
    {
        try
        {
            await work(source.Token);
        }
        catch (OperationCanceledException) { }
        catch (Exception failure)
        {
            Log.Failure(failure, owner);
        }
        IsOver = true;
        owner.Object.Disown(this);
    }
}
