namespace Engine;

/// <summary>
/// Brings keys to the controls. Tab goes through them, and some have a key of their own. It reaches what a tap would
/// reach, so whatever covers a control also keeps the keyboard away from it.
/// </summary>
internal sealed class Keyboard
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
            return true; // who holds it too long answers one question
        if (key == Key.Tab)
        {
            Step(Input.IsDown(Key.Shift) ? -1 : 1);
            return true;
        }
        return (Focused as IKeyboardControl)?.OnKey(key) == true || Press(key);
    }

    /// <summary>Presses the button that has this key; of several the last one, where the main act stands.</summary>
    public bool Press(Key key)
    {
        Collect();
        if (
            controls.FindLast(c => c is Button button && button.Keys.Contains(key) && IsReachable(c))
            is not Button found
        )
            return false;
        found.Press();
        return true;
    }

    private void Step(int way)
    {
        Collect();
        var now = Focused ?? Interface.Selected;
        var from = controls.FindIndex(c => c == now);
        if (from < 0 && way < 0)
            from = 0;
        for (var i = 1; i <= controls.Count; i++)
        {
            var next = controls[(from + i * way + controls.Count * 2) % controls.Count];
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
        return hits.Count > 0 && Targets.Nearest<IKeyboardControl>(hits[0].Object) == component.Object;
    }
}
