namespace Engine;

/// <summary>When components get their hooks: woken together, then enabled together, started at the next update, told at the end.</summary>
internal static class LifeCycle
{
    /// <summary>Brings an object and all beneath it in line with their switches.</summary>
    public static void Refresh(SceneObject root)
    {
        var active =
            root is { ActiveSelf: true, IsHeld: false, IsDestroyed: false } && root.Parent is null or { Active: true };
        if (root.Active == active)
            return;
        if (active)
            Activate(root);
        else
            Deactivate(root);
    }

    /// <summary>A new component of an object that is already active follows at once.</summary>
    public static void Added(Component component)
    {
        if (!component.Object.Active)
            return;
        Wake(component);
        if (component.Object.IsLive)
            Switch(component);
    }

    /// <summary>Brings one component in line with its switch and its object.</summary>
    public static void Switch(Component component)
    {
        var on =
            component is { Enabled: true, IsAwake: true, IsDestroyed: false, Object: { Active: true, IsLive: true } };
        if (component.IsLive == on)
            return;
        component.IsLive = on;
        component.Turn++;
        component.Object.Restructure();
        if (on)
        {
            component.Object.Tree.Updates.Add(component);
            Guard.Run(static c => c.OnEnable(), component, component);
        }
        else
        {
            Guard.Run(static c => c.OnDisable(), component, component);
        }
    }

    /// <summary>At once inactive, found by nobody, and all that runs on it has ended; the last hook comes with the end of the frame.</summary>
    public static void Destroy(SceneObject root)
    {
        root.Detach();
        MarkDestroyed(root);
        if (root.Active)
            Deactivate(root);
        EndAll(root);
        root.Tree.Destroyed.Add(root);
    }

    public static void Destroy(Component component)
    {
        component.IsDestroyed = true;
        Switch(component);
        component.Object.EndOwned(Until.Destroyed, component);
        component.Object.Drop(component);
        component.Object.Tree.DestroyedComponents.Add(component);
    }

    /// <summary>The last hook of an object and all beneath it.</summary>
    public static void Bury(SceneObject root)
    {
        for (var i = 0; i < root.Components.Count; i++)
            Bury(root.Components[i]);
        for (var i = 0; i < root.Children.Count; i++)
            Bury(root.Children[i]);
    }

    public static void Bury(Component component)
    {
        if (component.IsAwake)
            Guard.Run(static c => c.OnDestroy(), component, component);
    }

    private static void Activate(SceneObject root)
    {
        var tree = root.Tree;
        var woken = tree.RentList();
        Collect(root, woken);
        foreach (var thing in woken)
            Each(thing, Wake);
        foreach (var thing in woken)
        {
            if (!thing.Active)
                continue;
            thing.IsLive = true;
            Each(thing, Switch);
        }
        tree.ReturnList(woken);
    }

    // A hook may destroy components, which moves the others up: then all are asked again, and what is done stays so.
    private static void Each(SceneObject thing, Action<Component> bring)
    {
        for (var i = 0; i < thing.Components.Count; i++)
        {
            var component = thing.Components[i];
            bring(component);
            if (i >= thing.Components.Count || thing.Components[i] != component)
                i = -1;
        }
    }

    private static void Collect(SceneObject thing, List<SceneObject> into)
    {
        if (!thing.ActiveSelf || thing.Active)
            return;
        thing.Active = true;
        thing.Restructure();
        into.Add(thing);
        for (var i = 0; i < thing.Children.Count; i++)
            Collect(thing.Children[i], into);
    }

    private static void Wake(Component component)
    {
        if (component.IsAwake || component.IsDestroyed || !component.Object.Active)
            return;
        component.IsAwake = true;
        Guard.Run(static c => c.OnWake(), component, component);
    }

    private static void Deactivate(SceneObject root)
    {
        var tree = root.Tree;
        var asleep = tree.RentList();
        MarkInactive(root, asleep);
        foreach (var thing in asleep)
        {
            Each(thing, Switch);
            if (!thing.Active)
                thing.EndOwned(Until.Inactive);
        }
        tree.ReturnList(asleep);
    }

    private static void MarkInactive(SceneObject thing, List<SceneObject> into)
    {
        if (!thing.Active)
            return;
        thing.Active = thing.IsLive = false;
        thing.Restructure();
        into.Add(thing);
        for (var i = 0; i < thing.Children.Count; i++)
            MarkInactive(thing.Children[i], into);
    }

    private static void MarkDestroyed(SceneObject thing)
    {
        thing.IsDestroyed = true;
        foreach (var component in thing.Components)
            component.IsDestroyed = true;
        foreach (var child in thing.Children)
            MarkDestroyed(child);
    }

    private static void EndAll(SceneObject thing)
    {
        thing.EndOwned(Until.Destroyed);
        thing.EndLife();
        for (var i = 0; i < thing.Children.Count; i++)
            EndAll(thing.Children[i]);
    }
}
