using System.Numerics;

namespace Engine;

/// <summary>The running game's interface.</summary>
public static class Interface
{
    /// <summary>The text field that is being edited.</summary>
    public static Field? Selected
    {
        get => State.Selected.IsAlive() ? State.Selected : null;
        set => State.Select(value);
    }

    /// <summary>The control with keyboard focus, or null.</summary>
    public static Component? Focused
    {
        get => Keyboard.Focused;
        set => Keyboard.Focused = value;
    }

    /// <summary>The distance in reference pixels beyond which a press becomes a drag.</summary>
    public static float DragThreshold
    {
        get => State.DragThreshold;
        set => State.DragThreshold = value;
    }

    private static KeyboardRouter Keyboard => App.Current.Shared<KeyboardRouter>();

    private static InterfaceState State => App.Current.Shared<InterfaceState>();

    /// <summary>
    /// Updates the layout of one subtree, or of everything. Reading a position or size does this implicitly.
    /// </summary>
    public static void Settle(Box? only = null)
    {
        if (only != null)
            Settle(only.Object);
        else
            foreach (var root in Scenes.Tree.Roots)
                Settle(root);
    }

    /// <summary>Clicks the reachable button that has this shortcut key.</summary>
    public static bool Press(Key key) => Keyboard.Press(key);

    /// <summary>All visuals that could take a press at that point, the frontmost first.</summary>
    public static void HitAll(Vector2 screen, List<Visual> frontFirst)
    {
        frontFirst.Clear();
        var layers = App.Current.Shared<Renderer>().Sorted;
        for (var i = layers.Count - 1; i >= 0; i--)
        {
            if (layers[i] is Canvas { IsLayer: true, IsShown: true } canvas)
                canvas.Hit(screen, frontFirst);
        }
    }

    /// <summary>
    /// The control that the click of this frame would have reached if this object were not there. Null for a press by key.
    /// </summary>
    public static SceneObject? ControlBehind(SceneObject front)
    {
        List<Visual> hits = [];
        if (Input.Released)
            HitAll(Input.Position, hits);
        return EventTargets.Nearest<IKeyboardControl>(hits.Find(hit => !hit.Object.IsUnder(front))?.Object);
    }

    /// <summary>Clicks a control as the pointer does, also one that refuses and says why.</summary>
    public static void Click(SceneObject control) =>
        EventTargets.Send<IClick>(control, static target => target.OnClick(default));

    /// <summary>Whether a control is usable, given its own flag and the groups above it.</summary>
    internal static bool IsInteractable(SceneObject at, bool own)
    {
        for (var on = at; own && on != null; on = on.Parent)
        {
            if (on.Get<Group>() is not { IsLive: true } group)
                continue;
            if (!group.Interactable)
                return false;
            if (group.IgnoresParents)
                break;
        }
        return own;
    }

    private static void Settle(SceneObject at)
    {
        if (!at.Active)
            return;
        _ = at.LocalPosition;
        var children = at.Children;
        for (var i = 0; i < children.Count; i++)
            Settle(children[i]); // indexed, because scrolling lists must not allocate
    }
}
