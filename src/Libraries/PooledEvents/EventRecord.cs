namespace Libraries;

/// <summary>The pooled state behind a <see cref="PooledEvent{TArg}"/>.</summary>
internal sealed class EventRecord<TArg>
{
    private Action<EventRecord<TArg>, TArg>? dispatch;
    private Delegate? callback;
    private object? target;

    public int Version { get; private set; }

    public void Bind<T>(T target, Action<T, TArg>? action)
        where T : class
    {
        this.target = target;
        callback = action;
        dispatch = action == null ? null : Dispatcher<T>.Call;
    }

    public void Raise(TArg arg)
    {
        var about = target; // the handler may dispose of its own event
        try
        {
            dispatch?.Invoke(this, arg);
        }
        catch (Exception failure)
        {
            Host.Current!.Report(failure, about);
        }
    }

    public void Clear()
    {
        dispatch = null;
        callback = null;
        target = null;
        Version++;
    }

    /// <summary>Captures the target's type, so that a record can hold any target.</summary>
    private static class Dispatcher<T>
        where T : class
    {
        public static readonly Action<EventRecord<TArg>, TArg> Call = static (record, arg) =>
            ((Action<T, TArg>)record.callback!)((T)record.target!, arg);
    }
}
