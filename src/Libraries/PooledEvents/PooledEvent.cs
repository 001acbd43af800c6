namespace Libraries;

/// <summary>
/// A single callback that is bound and released very often, such as a hit box's. Binding, invoking and disposing do not
/// allocate, and a handler's exception is logged. Disposing invalidates every copy of the handle.
/// </summary>
public readonly struct PooledEvent<TArg> : IDisposable
{
    private readonly EventRecord<TArg>? record;
    private readonly int version; // records are reused: this handle is good for one use only

    private PooledEvent(EventRecord<TArg> record)
    {
        this.record = record;
        version = record.Version;
    }

    private bool IsAlive => record != null && record.Version == version;

    public static PooledEvent<TArg> Create() => new(Host.Current!.Shared<EventPool<TArg>>().Take());

    /// <summary>Replaces the earlier binding. Use a static lambda and reach everything through the target.</summary>
    public PooledEvent<TArg> Bind<T>(T target, Action<T, TArg>? action)
        where T : class
    {
        if (IsAlive)
            record!.Bind(target, action);
        return this;
    }

    public void Invoke(TArg arg)
    {
        if (IsAlive)
            record!.Raise(arg);
    }

    public void Dispose()
    {
        if (IsAlive)
            Host.Current!.Shared<EventPool<TArg>>().Return(record!);
    }
}
