/*
 * Shows a fraction by moving the fill's anchors within its parent. SetValue and SetValueSmooth
 * both end in Apply, which clamps and stores the value before placing the fill, so Value follows
 * the animation step by step. At most one tween is kept, and each new value cancels it first.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A bar that fills its parent from one edge, instantly or animated in real time.</summary>
public sealed class MaskedGauge : Component
{
    public enum FillOrigin
    {
        Left,
        Right,
        Bottom,
        Top,
    }

    private const float DefaultSmoothDuration = 1;

    [Wired("fill")]
    private Box fillRect = null!;

    [Wired]
    private FillOrigin origin;
    private float value;
    private Tween gliding;

    /// <summary>The filled fraction, from 0 to 1.</summary>
    public float Value => value;

    /// <summary>The fill's colour; white if the fill has no visual.</summary>
    public Color FillColor => Fill?.Color ?? Color.White;

    private Visual? Fill => fillRect.Object.Get<Visual>();

    public override void OnWake()
    {
        base.OnWake();
        Apply(value);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // The bar stays at the fraction it had reached, not at the target.
        gliding.Cancel();
    }

    public void SetValue(float v)
    {
        // A tween still running would overwrite the new value on its next step.
        gliding.Cancel();
        Apply(v);
    }

    public void SetValueSmooth(float target, float duration = DefaultSmoothDuration)
    {
        gliding.Cancel();
        // Starts from the value shown now, so a new target in mid-glide causes no jump.
        gliding = Tween.Value(Object, value, Math.Clamp(target, 0, 1), duration, Apply, new TweenOptions(Ease.Linear));
    }

    public void SetFillColor(Color color)
    {
        if (Fill is { } fill)
            fill.Color = color;
    }

    private void Apply(float v)
    {
        value = Math.Clamp(v, 0, 1);
        var min = Vector2.Zero;
        var max = Vector2.One;
        // Only the edge opposite the origin moves: at 0.3, Right spans 0.7 to 1 across the width.
        switch (origin)
        {
            case FillOrigin.Left:
                max.X = value;
                break;
            case FillOrigin.Right:
                min.X = 1 - value;
                break;
            case FillOrigin.Bottom:
                max.Y = value;
                break;
            default:
                min.Y = 1 - value;
                break;
        }
        fillRect.AnchorMin = min;
        fillRect.AnchorMax = max;
    }
}
