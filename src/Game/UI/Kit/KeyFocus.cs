using Engine;

namespace Game;

/// <summary>
/// The keyboard's way through the interface: Tab goes from button to button, Enter and Space press the one that has the ring,
/// and Enter without a ring presses the gold button. Only what a click would reach counts, so a popup keeps the keys to itself.
/// </summary>
public sealed class KeyFocus
{
    private readonly List<Button> buttons = [];
    private readonly List<Visual> hits = [];
    private SceneObject? ring;

    public KeyFocus() => Input.KeyDown.Add(OnKey);

    /// <summary>The button that has the ring.</summary>
    public Button? Current { get; private set; }

    public void Set(Button? button)
    {
        if (ring.IsAlive()) ring.Destroy();
        Current = button;
        ring = button == null ? null : Templates.Find("FocusRing")?.Create(button.Object);
    }

    private void OnKey(Key key)
    {
        if (Interface.Selected != null) return;
        if (key == Key.Tab) Step(Input.IsDown(Key.Shift) ? -1 : 1);
        else if (key is Key.Enter or Key.Space) Press(key == Key.Enter);
        else if (key == Key.Escape) Set(null);
    }

    private void Step(int by)
    {
        FindReachable();
        if (buttons.Count == 0)
        {
            Set(null);
            return;
        }
        var at = Current == null ? -1 : buttons.IndexOf(Current);
        Set(buttons[at < 0 ? (by > 0 ? 0 : buttons.Count - 1) : (at + by + buttons.Count) % buttons.Count]);
    }

    private void Press(bool takesMain)
    {
        if (Current.IsAlive() && IsReachable(Current))
        {
            Current.Press();
            return;
        }
        if (!takesMain) return;
        FindReachable();
        buttons.FindLast(b => b.Object.Get<PushButton>() is { Kind: ButtonKind.Gold, IsOff: false })?.Press();
    }

    private void FindReachable()
    {
        buttons.Clear();
        Scenes.FindAll(buttons, activeOnly: true);
        buttons.RemoveAll(b => !IsReachable(b));
    }

    private bool IsReachable(Button button)
    {
        if (!button.IsLive || button.State == ButtonState.Off || button.Object.Get<Box>() is not { } box || button.Object.Space is not { } space) return false;
        Interface.HitAll(space.ToScreen(button.Object.ToWorld(box.Rect.Center)), hits);
        return hits.Count > 0 && (hits[0].Object == button.Object || hits[0].Object.IsUnder(button.Object));
    }
}
