namespace Libraries;

/// <summary>
/// One callback that is bound and let go very often, such as a hit box's: binding, raising and disposing leave no
/// garbage, and a handler that throws doesn't disturb whoever raises it. Once disposed, every copy of it is dead.
/// </summary>
public readonly struct PooledEvent<TArg> : IDisposable
{
    private readonly EventRecord<TArg>? record;
    private readonly int use; // records are reused: this handle is good for one use only

    private PooledEvent(EventRecord<TArg> record)
    {
        this.record = record;
        use = record.Use;
    }

    private bool IsAlive => record is not null && record.Use == use;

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
