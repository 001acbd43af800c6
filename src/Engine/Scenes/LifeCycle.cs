/*
 * Turns changes of activity, enabling and destruction into hook calls. Refresh compares an
 * object's Active flag with what its switches and parent call for, then flags the whole affected
 * subtree before running hooks, which may call back into this class. RefreshEnabled alone runs
 * OnEnable and OnDisable, and does nothing when IsLive already matches. Destroy silences at once,
 * then queues in the tree for CallOnDestroy.
 */
namespace Engine;

/// <summary>Calls the life cycle hooks. Components that activate together all wake before any is enabled.</summary>
internal static class LifeCycle
{
    /// <summary>Activates or deactivates a subtree to match its ActiveSelf flags.</summary>
    public static void Refresh(SceneObject root)
    {
        // A child switched on beneath an inactive parent stays inactive; Collect reaches it when
        // the parent is activated.
        var active =
            root is { ActiveSelf: true, IsHeld: false, IsDestroyed: false } && root.Parent is null or { Active: true };
        if (root.Active == active)
            return;
        if (active)
            Activate(root);
        else
            Deactivate(root);
    }

    /// <summary>Wakes and enables a component that was added to an active object.</summary>
    public static void Added(Component component)
    {
        if (!component.Object.Active)
            return;
        Wake(component);
        // During an activation the object is Active but not yet live, so the component only wakes
        // here and the second loop of Activate enables it.
        if (component.Object.IsLive)
            RefreshEnabled(component);
    }

    /// <summary>Calls OnEnable or OnDisable if the component's effective state has changed.</summary>
    public static void RefreshEnabled(Component component)
    {
        var on =
            component is { Enabled: true, IsAwake: true, IsDestroyed: false, Object: { Active: true, IsLive: true } };
        if (component.IsLive == on)
            return;
        // Set before the hook runs, so a hook that toggles Enabled re-enters with the current
        // state: disabling in OnEnable runs OnDisable at once, nested.
        component.IsLive = on;
        component.EnableVersion++;
        component.Object.InvalidateDrawLists();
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

    /// <summary>
    /// Immediately deactivates and detaches a subtree and cancels its tasks. OnDestroy follows at the end of the frame.
    /// </summary>
    public static void Destroy(SceneObject root)
    {
        root.Detach();
        // Marked before the hooks, so that RefreshEnabled turns the components off and
        // Component.Run refuses new tasks from OnDisable.
        MarkDestroyed(root);
        if (root.Active)
            Deactivate(root);
        // Deactivating ended only the tasks with Until.Inactive; this ends the rest and cancels
        // Life, also where the object was already inactive.
        EndAll(root);
        root.Tree.Destroyed.Add(root);
    }

    public static void Destroy(Component component)
    {
        component.IsDestroyed = true;
        RefreshEnabled(component);
        component.Object.EndOwned(Until.Destroyed, component);
        // Dropped after OnDisable, which can still find it on the object. From then on
        // CallOnDestroy of the object no longer reaches it, hence its own queue.
        component.Object.Drop(component);
        component.Object.Tree.DestroyedComponents.Add(component);
    }

    /// <summary>Calls OnDestroy throughout a subtree.</summary>
    public static void CallOnDestroy(SceneObject root)
    {
        for (var i = 0; i < root.Components.Count; i++)
            CallOnDestroy(root.Components[i]);
        for (var i = 0; i < root.Children.Count; i++)
            CallOnDestroy(root.Children[i]);
    }

    public static void CallOnDestroy(Component component)
    {
        if (component.IsAwake)
            Guard.Run(static c => c.OnDestroy(), component, component);
    }

    private static void Activate(SceneObject root)
    {
        var tree = root.Tree;
        var woken = tree.RentList();
        Collect(root, woken);
        foreach (var sceneObject in woken)
            Each(sceneObject, Wake);
        foreach (var sceneObject in woken)
        {
            // A hook run earlier in this activation may have switched the object off again.
            if (!sceneObject.Active)
                continue;
            sceneObject.IsLive = true;
            Each(sceneObject, RefreshEnabled);
        }
        tree.ReturnList(woken);
    }

    // A hook may destroy components and shift the list. The loop then restarts, so the action must be idempotent.
    private static void Each(SceneObject sceneObject, Action<Component> action)
    {
        // With [A, B, C], if B at index 1 destroys A, slot 1 then holds C; going on to index 2
        // would skip C, so the loop starts again from 0.
        for (var i = 0; i < sceneObject.Components.Count; i++)
        {
            var component = sceneObject.Components[i];
            action(component);
            if (i >= sceneObject.Components.Count || sceneObject.Components[i] != component)
                i = -1;
        }
    }

    private static void Collect(SceneObject sceneObject, List<SceneObject> into)
    {
        if (!sceneObject.ActiveSelf || sceneObject.Active)
            return;
        sceneObject.Active = true;
        sceneObject.InvalidateDrawLists();
        into.Add(sceneObject);
        for (var i = 0; i < sceneObject.Children.Count; i++)
            Collect(sceneObject.Children[i], into);
    }

    private static void Wake(Component component)
    {
        if (component.IsAwake || component.IsDestroyed || !component.Object.Active)
            return;
        // Set before the hook and not reset on deactivation, so neither re-entry nor a later
        // activation wakes it twice.
        component.IsAwake = true;
        Guard.Run(static c => c.OnWake(), component, component);
    }

    private static void Deactivate(SceneObject root)
    {
        var tree = root.Tree;
        var asleep = tree.RentList();
        MarkInactive(root, asleep);
        foreach (var sceneObject in asleep)
        {
            Each(sceneObject, RefreshEnabled);
            // An OnDisable hook may have reactivated the object, whose tasks then go on.
            if (!sceneObject.Active)
                sceneObject.EndOwned(Until.Inactive);
        }
        tree.ReturnList(asleep);
    }

    private static void MarkInactive(SceneObject sceneObject, List<SceneObject> into)
    {
        if (!sceneObject.Active)
            return;
        // ActiveSelf is left alone, so the same descendants return at the next activation.
        sceneObject.Active = sceneObject.IsLive = false;
        sceneObject.InvalidateDrawLists();
        into.Add(sceneObject);
        for (var i = 0; i < sceneObject.Children.Count; i++)
            MarkInactive(sceneObject.Children[i], into);
    }

    private static void MarkDestroyed(SceneObject sceneObject)
    {
        sceneObject.IsDestroyed = true;
        foreach (var component in sceneObject.Components)
            component.IsDestroyed = true;
        foreach (var child in sceneObject.Children)
            MarkDestroyed(child);
    }

    private static void EndAll(SceneObject sceneObject)
    {
        sceneObject.EndOwned(Until.Destroyed);
        sceneObject.EndLife();
        for (var i = 0; i < sceneObject.Children.Count; i++)
            EndAll(sceneObject.Children[i]);
    }
}
