namespace Engine;

/// <summary>A node of the scene with its components.</summary>
public sealed partial class SceneObject : IDestroyable
{
    private readonly List<Component> components = [];
    private readonly List<SceneObject> children = [];
    private CancellationTokenSource? life;
    private List<IOwned>? owned;

    public SceneObject(string name, SceneObject? parent = null)
        : this(name, App.Current.Shared<SceneTree>())
    {
        Attach(parent);
        if (parent is { IsDestroyed: true })
            Destroy();
        else
            LifeCycle.Refresh(this);
    }

    private SceneObject(string name, SceneTree tree)
    {
        Tree = tree;
        Name = name;
        Id = tree.NextId();
    }

    public int Id { get; }
    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public bool IsDestroyed { get; internal set; }

    /// <summary>Its own switch.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Its own switch and those of all its ancestors.</summary>
    public bool Active { get; internal set; }

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>Its place among its siblings; the last one is drawn on top.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            if (!siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Restructure();
            Parent?.Placing?.Regrouped();
        }
    }

    /// <summary>The nearest world or canvas upward.</summary>
    public ISpace? Space
    {
        get
        {
            for (var at = this; at != null; at = at.Parent)
            {
                if (at.OwnSpace != null)
                    return at.OwnSpace;
            }
            return null;
        }
    }

    /// <summary>Cancelled when the object is destroyed.</summary>
    public CancellationToken Life
    {
        get
        {
            life ??= new CancellationTokenSource();
            if (IsDestroyed)
                life.Cancel();
            return life.Token;
        }
    }

    internal SceneTree Tree { get; }

    /// <summary>Still being built: neither it nor what stands beneath it is active yet.</summary>
    internal bool IsHeld { get; private set; }

    /// <summary>As a root it survives scene changes.</summary>
    internal bool IsKept { get; set; }

    /// <summary>Its components have been enabled; what is added now follows at once.</summary>
    internal bool IsLive { get; set; }
    internal ISpace? OwnSpace { get; private set; }

    private List<SceneObject> Siblings => Parent?.children ?? Tree.Roots;

    public void SetActive(bool on)
    {
        if (ActiveSelf == on)
            return;
        ActiveSelf = on;
        Rearrange();
        LifeCycle.Refresh(this);
    }

    /// <summary>Moves it under another parent. It keeps its local place, or with keepPlace the one in its space.</summary>
    public void SetParent(SceneObject? to, bool keepPlace = false)
    {
        if (to == Parent || IsDestroyed)
            return;
        if (to == this || to?.IsUnder(this) == true)
            throw new InvalidOperationException($"{this} cannot stand beneath itself.");
        var (position, angle) = (Position, Angle);
        Detach();
        Attach(to);
        if (keepPlace)
        {
            (Position, Angle) = (position, angle);
            Rearrange(); // a layout has the last word
        }
        if (to is { IsDestroyed: true })
            Destroy();
        else
            LifeCycle.Refresh(this);
    }

    public bool IsUnder(SceneObject other)
    {
        for (var at = Parent; at != null; at = at.Parent)
        {
            if (at == other)
                return true;
        }
        return false;
    }

    public T Add<T>()
        where T : Component, new() => Add(new T());

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    public void Destroy()
    {
        if (!IsDestroyed)
            LifeCycle.Destroy(this);
    }

    public void DestroyChildren()
    {
        for (var i = children.Count - 1; i >= 0; i--)
        {
            if (i < children.Count)
                children[i].Destroy(); // whose last hooks may destroy others
        }
    }

    /// <summary>Its path from the root.</summary>
    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";

    /// <summary>A root beside the scene, asleep until it is released.</summary>
    internal static SceneObject Held(string name) => new(name, App.Current.Shared<SceneTree>()) { IsHeld = true };

    /// <summary>Puts a held object into the scene; <see cref="LifeCycle.Refresh"/> then wakes it.</summary>
    internal void Release(SceneObject? parent)
    {
        IsHeld = false;
        Attach(parent);
    }

    internal T Add<T>(T component)
        where T : Component
    {
        component.Object = this;
        if (component is ISpace space)
        {
            OwnSpace = space;
            Moved();
        }
        if (component is IPlacing placing)
            Place(placing);
        component.OnAdding();
        components.Add(component);
        if (component == Placing && localPosition != default)
            Placing.Local = localPosition;
        Placing?.Equipped();
        Restructure();
        if (IsDestroyed)
            component.IsDestroyed = true;
        else
            LifeCycle.Added(component);
        return component;
    }

    // There can be one only, and the last one counts.
    private void Place(IPlacing by)
    {
        if (Placing is Component before)
            components.Remove(before);
        Placing = by;
    }

    internal void Drop(Component component)
    {
        components.Remove(component);
        Placing?.Equipped();
    }

    /// <summary>Leaves its siblings; the parent stays readable.</summary>
    internal void Detach()
    {
        Restructure();
        Siblings.Remove(this);
        Parent?.Placing?.Regrouped();
    }

    /// <summary>Tells the nearest lists upward that something beneath them came, went or changed places.</summary>
    internal void Restructure()
    {
        for (var at = this; at != null; at = at.Parent)
        {
            if (at.OwnSpace is not IStage stage)
                continue;
            stage.Restructured();
            if (at != this)
                return; // what lies around a stage sees only that itself come and go
        }
    }

    internal void Own(IOwned thing) => (owned ??= []).Add(thing);

    internal void Disown(IOwned thing) => owned?.Remove(thing);

    /// <summary>Ends what runs here: with the object, with its activity, or with one component.</summary>
    /// <summary>Ends the tasks and tweens of this object and of all beneath it.</summary>
    public void StopAll()
    {
        EndOwned(Until.Destroyed);
        for (var i = 0; i < Children.Count; i++)
            Children[i].StopAll();
    }

    internal void EndOwned(Until until, Component? by = null)
    {
        for (var i = 0; i < owned?.Count; i++)
        {
            var thing = owned[i];
            if ((until == Until.Inactive && thing.Life != Until.Inactive) || (by != null && thing.By != by))
                continue;
            owned.RemoveAt(i);
            i = -1;
            Guard.Run(thing.End, this);
        }
    }

    internal void EndLife() => life?.Cancel();

    // It came, went, or was moved by hand: layouts are asked anew.
    private void Rearrange()
    {
        Placing?.Displaced();
        Parent?.Placing?.Regrouped();
    }

    private void Attach(SceneObject? parent)
    {
        Parent = parent;
        Siblings.Add(this);
        Rearrange();
        Moved();
        Restructure();
    }
}
