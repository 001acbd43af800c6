using System.Numerics;
using Engine;

namespace Game;

/// <summary>The look of a switch: its knob slides over, and the track changes colour. It is laid out switched off.</summary>
public sealed class SwitchToggle : Component
{
    private const float KnobSeconds = 0.4f,
        TrackSeconds = 0.6f,
        Faded = 0.5f;

    [Wired(".")]
    private Toggle toggle = null!;

    [Wired(".")]
    private Group group = null!;

    [Wired]
    private Box knob = null!;

    [Wired]
    private Panel track = null!;

    [Wired]
    private Color backgroundActiveColor = Color.Parse("#2f8f8b");
    private Color off;
    private Vector2 place;
    private Action<bool>? action;
    private Tween sliding,
        colouring;

    /// <summary>Whether the player may use it.</summary>
    public bool Interactable
    {
        get => toggle.Interactable;
        set
        {
            toggle.Interactable = value;
            group.Alpha = value ? 1 : Faded;
        }
    }

    public override void OnWake()
    {
        base.OnWake();
        (off, place) = (track.Color, knob.Place);
        toggle.Changed.Add(Switch, this);
        Show(toggle.IsOn, animated: false);
    }

    /// <summary>What is to happen when the player switches it; there is one such action.</summary>
    public void Init(Action<bool>? action) => this.action = action;

    /// <summary>As if the player had done it.</summary>
    public void IsOn(bool on) => toggle.IsOn = on;

    public void SetOnWithoutNotify(bool on)
    {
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
        colouring = track.ColorTo(on ? backgroundActiveColor : off, animated ? TrackSeconds : 0);
    }
}
