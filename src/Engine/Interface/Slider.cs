using System.Numerics;

namespace Engine;

/// <summary>
/// A slider or, when not interactable, a gauge. The child <c>fill</c> stretches to the value and the child <c>knob</c>
/// sits at it, each within its parent.
/// </summary>
public sealed class Slider : Component, IPress, IDrag, IKeyboardControl
{
    [Wired]
    private Box? fill;

    [Wired]
    private Box? knob;
    private float value;

    public float Min
    {
        get;
        set => Set(ref field, value);
    }
    public float Max
    {
        get;
        set => Set(ref field, value);
    } = 1;

    /// <summary>Whether dragging snaps to integers.</summary>
    public bool Whole { get; set; }
    public bool Interactable { get; set; } = true;

    /// <summary>The value. Code may set it out of range; only drawing and dragging clamp it.</summary>
    public float Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            SetQuietly(value);
            Changed.Raise(value);
        }
    }

    /// <summary>Raised on a real change only.</summary>
    public Signal<float> Changed { get; } = new();

    public void SetQuietly(float v) => Set(ref value, v);

    public override void OnWake()
    {
        base.OnWake();
        Show();
    }

    void IPress.OnDown(Pointer p) => Follow(p);

    void IDrag.OnDrag(Pointer p) => Follow(p);

    bool IKeyboardControl.IsReady => Interface.IsInteractable(Object, Interactable);

    bool IKeyboardControl.OnKey(Key key)
    {
        if (key is not (Key.Left or Key.Right))
            return false;
        var step = Whole ? 1 : (Max - Min) / 20;
        Value = Math.Clamp(value + (key == Key.Right ? step : -step), Min, Max);
        return true;
    }

    private void Set(ref float field, float v)
    {
        field = v;
        Show();
    }

    private void Show()
    {
        var share = Max > Min ? Math.Clamp((value - Min) / (Max - Min), 0, 1) : 0;
        if (fill != null)
            fill.AnchorMax = new Vector2(share, fill.AnchorMax.Y);
        if (knob == null)
            return;
        knob.AnchorMin = new Vector2(share, knob.AnchorMin.Y);
        knob.AnchorMax = new Vector2(share, knob.AnchorMax.Y);
    }

    private void Follow(Pointer p)
    {
        var track = (knob ?? fill)?.Object.Parent?.Get<Box>() ?? Object.Get<Box>();
        if (track == null || !Interface.IsInteractable(Object, Interactable))
            return;
        var rect = track.Rect;
        var v = Min + (Max - Min) * Math.Clamp((track.FromScreen(p.Position).X - rect.Left) / rect.Width, 0, 1);
        Value = Whole ? MathF.Round(v) : v;
    }
}
