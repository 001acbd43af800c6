namespace Engine;

/// <summary>
/// Routes keys to controls: Tab moves the focus, shortcuts click buttons. It reaches only what a tap would reach, so
/// anything that covers a control also blocks the keyboard.
/// </summary>
internal sealed class KeyboardRouter
{
    private readonly List<IKeyboardControl> controls = [];
    private readonly List<Visual> hits = [];
    private Component? focused;

    public Component? Focused
    {
        get => focused is IKeyboardControl control && IsReachable(control) ? focused : null;
        set => focused = value;
    }

    public bool OnKey(Key key)
    {
        if (Interface.Selected?.OnKey(key) == true)
            return true;
        if (Input.IsRepeat && key is (Key.Enter or Key.Space or Key.Escape))
            return true; // a held key must not answer the next dialog too
        if (key == Key.Tab)
        {
            Step(Input.IsDown(Key.Shift) ? -1 : 1);
            return true;
        }
        return (Focused as IKeyboardControl)?.OnKey(key) == true || Press(key);
    }

    /// <summary>Clicks the button with this shortcut.</summary>
    public bool Press(Key key)
    {
        var button = ButtonWith(key);
        button?.Press();
        return button != null;
    }

    public SceneObject? ControlFor(Key key) => (Interface.Selected ?? Focused ?? ButtonWith(key))?.Object;

    /// <summary>
    /// Of several buttons with a shortcut the last one wins, since the main action comes last. But the close button of a
    /// window gives way to that of a panel inside the window.
    /// </summary>
    private Button? ButtonWith(Key key)
    {
        Collect();
        List<Button> found = [.. controls.OfType<Button>().Where(b => b.Keys.Contains(key) && IsReachable(b))];
        return found.FindLast(outer => !found.Exists(inner => IsDeeper(inner.Object, outer.Object)));
    }

    /// <summary>Whether it stands inside a sibling of the other one.</summary>
    private static bool IsDeeper(SceneObject inner, SceneObject other) =>
        inner.Parent != other.Parent && other.Parent is { } around && inner.IsUnder(around);

    private void Step(int direction)
    {
        Collect();
        var now = Focused ?? Interface.Selected;
        var from = controls.FindIndex(c => c == now);
        if (from < 0 && direction < 0)
            from = 0;
        for (var i = 1; i <= controls.Count; i++)
        {
            var next = controls[(from + i * direction + controls.Count * 2) % controls.Count];
            if (!IsReachable(next))
                continue;
            Interface.Selected = null;
            Focused = (Component)next;
            (next as Field)?.Activate();
            return;
        }
    }

    private void Collect()
    {
        controls.Clear();
        Scenes.FindAll(controls, activeOnly: true);
    }

    private bool IsReachable(IKeyboardControl control)
    {
        if (control is not Component { IsLive: true } component || !control.IsReady)
            return false;
        if (component.Object.Get<Box>() is not { } box || component.Object.Space is not { } space)
            return false;
        hits.Clear();
        Interface.HitAll(space.ToScreen(component.Object.ToWorld(box.Rect.Center)), hits);
        return hits.Count > 0 && EventTargets.Nearest<IKeyboardControl>(hits[0].Object) == component.Object;
    }
}
