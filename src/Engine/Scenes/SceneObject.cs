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

    /// <summary>The object's own switch, regardless of its ancestors.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Whether this object and all its ancestors are switched on.</summary>
    public bool Active { get; internal set; }

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>The index among its siblings; the last is drawn on top.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            if (!siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            InvalidateDrawLists();
            Parent?.Placing?.OnChildrenChanged();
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

    /// <summary>True while it is being built, which keeps the subtree inactive.</summary>
    internal bool IsHeld { get; private set; }

    /// <summary>Whether this root survives scene changes.</summary>
    internal bool IsKept { get; set; }

    /// <summary>True once its components were enabled; components added later are enabled immediately.</summary>
    internal bool IsLive { get; set; }
    internal ISpace? OwnSpace { get; private set; }

    private List<SceneObject> Siblings => Parent?.children ?? Tree.Roots;

    public void SetActive(bool on)
    {
        if (ActiveSelf == on)
            return;
        ActiveSelf = on;
        InvalidateLayout();
        LifeCycle.Refresh(this);
    }

    /// <summary>
    /// Reparents the object. It keeps its local position or, with keepPlace, its position in its space.
    /// </summary>
    public void SetParent(SceneObject? to, bool keepPlace = false)
    {
        if (to == Parent || IsDestroyed)
            return;
        if (to == this || to?.IsUnder(this) == true)
            throw new InvalidOperationException($"{this} cannot stand beneath itself.");
        var position = Position;
        var angle = Angle;
        Detach();
        Attach(to);
        if (keepPlace)
        {
            Position = position;
            Angle = angle;
            InvalidateLayout(); // a layout overrides the kept position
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
                children[i].Destroy(); // its OnDisable may destroy siblings
        }
    }

    /// <summary>Its path from the root.</summary>
    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";

    /// <summary>Creates an inactive root outside the scene; see <see cref="Release"/>.</summary>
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
            InvalidateMatrix();
        }
        if (component is IPlacing placing)
            Place(placing);
        component.OnAdding();
        components.Add(component);
        if (component == Placing && localPosition != default)
            Placing.Local = localPosition;
        Placing?.OnComponentsChanged();
        InvalidateDrawLists();
        if (IsDestroyed)
            component.IsDestroyed = true;
        else
            LifeCycle.Added(component);
        return component;
    }

    // An object has only one placing component; a new one replaces the old.
    private void Place(IPlacing by)
    {
        if (Placing is Component before)
            components.Remove(before);
        Placing = by;
    }

    internal void Drop(Component component)
    {
        components.Remove(component);
        Placing?.OnComponentsChanged();
    }

    /// <summary>Removes it from its siblings. Parent stays set, so that clean-up code can read it.</summary>
    internal void Detach()
    {
        InvalidateDrawLists();
        Siblings.Remove(this);
        Parent?.Placing?.OnChildrenChanged();
    }

    /// <summary>Invalidates the draw lists that contain this object.</summary>
    internal void InvalidateDrawLists()
    {
        for (var at = this; at != null; at = at.Parent)
        {
            if (at.OwnSpace is not IDrawListOwner owner)
                continue;
            owner.OnStructureChanged();
            if (at != this)
                return; // outer spaces list only the nested space, not its content
        }
    }

    internal void Own(IOwned activity) => (owned ??= []).Add(activity);

    internal void Disown(IOwned activity) => owned?.Remove(activity);

    /// <summary>Cancels the tasks and tweens of this object and its descendants.</summary>
    public void StopAll()
    {
        EndOwned(Until.Destroyed);
        for (var i = 0; i < Children.Count; i++)
            Children[i].StopAll();
    }

    /// <summary>Cancels the tasks and tweens with this lifetime, optionally only those of one component.</summary>
    internal void EndOwned(Until until, Component? by = null)
    {
        for (var i = 0; i < owned?.Count; i++)
        {
            var activity = owned[i];
            if (
                (until == Until.Inactive && activity.Life != Until.Inactive) || (by != null && activity.Component != by)
            )
                continue;
            owned.RemoveAt(i);
            i = -1;
            Guard.Run(activity.End, this);
        }
    }

    internal void EndLife() => life?.Cancel();

    // Invalidates the layout after this object was added, toggled or moved.
    private void InvalidateLayout()
    {
        Placing?.OnHierarchyChanged();
        Parent?.Placing?.OnChildrenChanged();
    }

    private void Attach(SceneObject? parent)
    {
        Parent = parent;
        Siblings.Add(this);
        InvalidateLayout();
        InvalidateMatrix();
        InvalidateDrawLists();
    }
}
