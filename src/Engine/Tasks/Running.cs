namespace Engine;

/// <summary>A handle on a task that a component runs. The default one stands for none.</summary>
public readonly struct Running
{
    private readonly Run? run;

    internal Running(Run run) => this.run = run;

    public bool IsRunning => run is { IsOver: false };
    public Task Done => run?.Done ?? Task.CompletedTask;

    /// <summary>Cancels the task. When this returns, its clean-up has run.</summary>
    public void Stop() => run?.End();
}

/// <summary>A task with its owner. Its end, however it comes, is nobody's exception.</summary>
internal sealed class Run(Component owner, Until life) : IOwned
{
    private readonly CancellationTokenSource source = new();

    public Component? By => owner;
    public Until Life => life;
    public bool IsOver { get; private set; }
    public Task Done { get; private set; } = Task.CompletedTask;

    public void Start(Func<CancellationToken, Task> work) => Done = Live(work);

    public void End()
    {
        if (!IsOver)
            source.Cancel();
    }

    private async Task Live(Func<CancellationToken, Task> work)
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
