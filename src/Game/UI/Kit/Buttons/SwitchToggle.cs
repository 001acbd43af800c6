using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The view of a switch: the knob slides and the track changes colour. Its template is laid out in the off state.
/// </summary>
public sealed class SwitchToggle : Component
{
    private const float KnobSeconds = 0.4f;
    private const float TrackSeconds = 0.6f;
    private const float DisabledAlpha = 0.5f;

    [Wired(".")]
    private Toggle toggle = null!;

    [Wired(".")]
    private Group group = null!;

    [Wired]
    private Box knob = null!;

    [Wired]
    private Panel track = null!;

    private Color off;
    private Vector2 place;
    private Action<bool>? action;
    private Tween sliding;
    private Tween colouring;

    /// <summary>Whether the player may use it.</summary>
    public bool Interactable
    {
        get => toggle.Interactable;
        set
        {
            toggle.Interactable = value;
            group.Alpha = value ? 1 : DisabledAlpha;
        }
    }

    public override void OnWake()
    {
        base.OnWake();
        off = track.Color;
        place = knob.Place;
        toggle.Changed.Add(Switch, this);
    }

    // It may have been set while it was hidden.
    public override void OnEnable()
    {
        base.OnEnable();
        Show(toggle.IsOn, animated: false);
    }

    /// <summary>Sets the single callback for changes.</summary>
    public void Init(Action<bool>? action) => this.action = action;

    /// <summary>Sets the state and calls the callback, as a click does.</summary>
    public void IsOn(bool on) => toggle.IsOn = on;

    public void SetOnWithoutNotify(bool on)
    {
        if (on == toggle.IsOn)
            return; // the knob may still be on its way
        toggle.SetQuietly(on);
        if (IsLive)
            Show(on, animated: true);
    }

    private void Switch(bool on)
    {
        Show(on, animated: true);
        action?.Invoke(on);
    }

    private void Show(bool on, bool animated)
    {
        sliding.Cancel();
        colouring.Cancel();
        sliding = knob.SlideTo(
            on ? place * new Vector2(-1, 1) : place,
            animated ? KnobSeconds : 0,
            new TweenOptions(Ease.InOutBack)
        );
        colouring = track.ColorTo(on ? Palette.ButtonTeal : off, animated ? TrackSeconds : 0);
    }
}
