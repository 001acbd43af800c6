namespace Engine;

/// <summary>A part of an object's behaviour. Overrides of its hooks call their base first.</summary>
public abstract class Component : IDestroyable
{
    public SceneObject Object { get; internal set; } = null!;
    public bool IsDestroyed { get; internal set; }

    /// <summary>Its own switch. Off stops its updates, drawing, contacts and pointer events, but not its tasks.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (Object == null)
                return;
            Object.Placing?.Equipped();
            LifeCycle.Switch(this);
        }
    } = true;

    /// <summary>Switched on, as is its object with all its ancestors.</summary>
    public bool IsLive { get; internal set; }

    internal bool IsAwake,
        IsStarted;

    /// <summary>Grows with each switch: entries of the update lists with an older number are void.</summary>
    internal int Turn;

    /// <summary>While it is added, also to what sleeps: the place to add first what it cannot be without.</summary>
    internal virtual void OnAdding() { }

    /// <summary>Once, at the first activation.</summary>
    public virtual void OnWake() { }

    public virtual void OnEnable() { }

    /// <summary>Once, before the first update.</summary>
    public virtual void OnStart() { }

    public virtual void OnUpdate() { }

    public virtual void OnLateUpdate() { }

    public virtual void OnDisable() { }

    public virtual void OnDestroy() { }

    /// <summary>Runs work to its first wait at once, and on until it is done or its life ends.</summary>
    public Running Run(Func<CancellationToken, Task> work, Until life = Until.Destroyed)
    {
        if (IsDestroyed || (life == Until.Inactive && !Object.Active))
            return default;
        var run = new Run(this, life);
        Object.Own(run);
        run.Start(work);
        return new Running(run);
    }

    public void Destroy()
    {
        if (!IsDestroyed)
            LifeCycle.Destroy(this);
    }

    internal void Start()
    {
        IsStarted = true;
        OnStart();
    }

    public override string ToString() => Object == null ? GetType().Name : $"{Object}:{GetType().Name}";
}
