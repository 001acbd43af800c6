namespace Engine;

/// <summary>A piece of a scene object's behaviour. Overrides of its hooks call the base method first.</summary>
public abstract class Component : IDestroyable
{
    public SceneObject Object { get; internal set; } = null!;
    public bool IsDestroyed { get; internal set; }

    /// <summary>
    /// The component's own switch. Disabling stops updates, drawing, contacts and pointer events, but not tasks.
    /// </summary>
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
            Object.Placing?.OnComponentsChanged();
            LifeCycle.RefreshEnabled(this);
        }
    } = true;

    /// <summary>Whether it is enabled and its object is active.</summary>
    public bool IsLive { get; internal set; }

    internal bool IsAwake;
    internal bool IsStarted;

    /// <summary>Incremented on each enable and disable, which invalidates older entries in the update lists.</summary>
    internal int EnableVersion;

    /// <summary>Called before it is added, even to an inactive object. Add required components here.</summary>
    internal virtual void OnAdding() { }

    /// <summary>Called once, at the first activation.</summary>
    public virtual void OnWake() { }

    public virtual void OnEnable() { }

    /// <summary>Called once, before the first update.</summary>
    public virtual void OnStart() { }

    public virtual void OnUpdate() { }

    public virtual void OnLateUpdate() { }

    public virtual void OnDisable() { }

    public virtual void OnDestroy() { }

    /// <summary>
    /// Starts a task that runs synchronously up to its first wait, and is cancelled when its lifetime ends.
    /// </summary>
    public Running Run(Func<CancellationToken, Task> work, Until life = Until.Destroyed)
    {
        if (IsDestroyed || (life == Until.Inactive && !Object.Active))
            return default;
        var run = new OwnedTask(this, life);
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
