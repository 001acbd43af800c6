using System.Numerics;

namespace Engine;

public enum Movement
{
    /// <summary>The content follows the pointer without limits.</summary>
    Free,

    /// <summary>The content passes its limits with resistance and springs back.</summary>
    Elastic,
    Clamped,
}

/// <summary>A scroll view, moved by dragging, the wheel, inertia or code.</summary>
public sealed class Scroll : Component, IPress, IDrag
{
    private const float WheelStep = 90;

    /// <summary>The fraction of the velocity that remains after one second.</summary>
    private const float Friction = 0.03f;

    [Wired("view")]
    private Box? viewport;
    private bool isDragging;
    private Vector2 lastPosition;
    private Vector2 wheelRemaining;

    [Wired]
    public Box Content { get; set; } = null!;

    /// <summary>The viewport: the child <c>view</c>, or else this object's box.</summary>
    public Box View => viewport ?? Object.Get<Box>()!;
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public Movement Movement { get; set; } = Movement.Elastic;

    /// <summary>The velocity in reference pixels per second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Raised at most once per frame after the position changed, for any reason.</summary>
    public Signal<Vector2> Moved { get; } = new();
    public Signal DragBegan { get; } = new();
    public Signal DragEnded { get; } = new();

    /// <summary>The normalized position from 0 to 1: x 0 is left, y 1 is top.</summary>
    public Vector2 Position
    {
        get
        {
            var (low, high) = Limits;
            var start = ContentOffset;
            return new Vector2(Share(start.X, high.X, low.X, 0), Share(start.Y, high.Y, low.Y, 1));
        }
        set
        {
            var (low, high) = Limits;
            Shift(high + (low - high) * value - ContentOffset);
        }
    }

    /// <summary>The running scroll tween. Dragging or the wheel cancels it.</summary>
    internal Tween ScrollTween { get; set; }

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>The content's offset from the lower left of the view.</summary>
    private Vector2 ContentOffset => Content.In(View).Min - View.Rect.Min;

    /// <summary>The range of the content's offset. Content that fits is pinned to the top left.</summary>
    private (Vector2 Low, Vector2 High) Limits
    {
        get
        {
            var spare = View.Rect.Size - Content.In(View).Size;
            var high = new Vector2(0, Math.Max(0, spare.Y));
            return (new Vector2(Math.Min(0, spare.X), spare.Y), high);
        }
    }

    /// <summary>How far the content is beyond its limits.</summary>
    private Vector2 Overscroll
    {
        get
        {
            var (low, high) = Limits;
            var start = ContentOffset;
            return (start - Vector2.Clamp(start, low, high)) * Axes;
        }
    }

    public void Stop()
    {
        StopGliding();
        ScrollTween.Cancel();
    }

    /// <summary>Scrolls an item to the centre, as far as the limits allow.</summary>
    public Tween CenterOn(Box item, float seconds = 0.3f)
    {
        Stop();
        var offset = View.Rect.Center - item.In(View).Center;
        var (low, high) = Limits;
        var from = ContentOffset;
        var to = Vector2.Clamp(from + offset * Axes, low, high);
        return ScrollTween = Tween.Value(Object, from, to, seconds, at => Shift(at - ContentOffset));
    }

    public override void OnDisable()
    {
        base.OnDisable();
        StopGliding();
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (Content.In(View).Size == Vector2.Zero)
            return; // in a window that is scaled to nothing, the limits cannot be measured
        if (!isDragging)
            Glide(Time.RealDelta);
        var now = Position;
        if (now == lastPosition)
            return;
        lastPosition = now;
        Moved.Raise(now);
    }

    /// <summary>Ends inertia and the wheel's rest, but no tween.</summary>
    internal void StopGliding() => Velocity = wheelRemaining = Vector2.Zero;

    internal void OnWheel(float clicks)
    {
        ScrollTween.Cancel();
        wheelRemaining += (Vertical ? new Vector2(0, -clicks) : new Vector2(clicks, 0)) * WheelStep;
    }

    void IPress.OnDown(Pointer p) => Stop();

    void IDrag.OnDragBegin(Pointer p)
    {
        Stop();
        isDragging = true;
        DragBegan.Raise();
    }

    void IDrag.OnDrag(Pointer p)
    {
        var offset = (View.FromScreen(p.Position) - View.FromScreen(p.Position - p.Delta)) * Axes;
        if (Time.RealDelta > 0)
            Velocity = Vector2.Lerp(Velocity, offset / Time.RealDelta, 0.4f);
        if (Movement == Movement.Elastic)
            offset *= Resistance();
        Shift(offset);
        if (Movement == Movement.Clamped)
            Shift(-Overscroll);
    }

    void IDrag.OnDragEnd(Pointer p)
    {
        isDragging = false;
        DragEnded.Raise();
    }

    private static float Share(float at, float from, float to, float other) =>
        from == to ? other : (at - from) / (to - from);

    // The greater the overscroll, the less the content follows the pointer.
    private Vector2 Resistance() => Vector2.One / (Vector2.One + Vector2.Abs(Overscroll) * 8 / View.Rect.Size);

    private void Glide(float seconds)
    {
        if (wheelRemaining != Vector2.Zero)
            Wheel(seconds);
        if (Velocity != Vector2.Zero)
        {
            Shift(Velocity * seconds);
            Velocity *= MathF.Pow(Friction, seconds);
            if (Velocity.LengthSquared() < 16)
                Velocity = Vector2.Zero;
        }
        if (Movement == Movement.Free || ScrollTween.IsActive)
            return;
        var overscroll = Overscroll;
        if (overscroll == Vector2.Zero)
            return;
        Velocity = new Vector2(overscroll.X == 0 ? Velocity.X : 0, overscroll.Y == 0 ? Velocity.Y : 0);
        var back = Movement == Movement.Clamped || overscroll.Length() < 0.5f ? 1 : 1 - MathF.Exp(-seconds * 14);
        Shift(-overscroll * back);
    }

    private void Wheel(float seconds)
    {
        var step = wheelRemaining * (1 - MathF.Exp(-seconds * 18));
        wheelRemaining = wheelRemaining.Length() < 0.5f ? Vector2.Zero : wheelRemaining - step;
        Shift(step);
        if (Movement == Movement.Free || Overscroll == Vector2.Zero)
            return;
        Shift(-Overscroll);
        wheelRemaining = Vector2.Zero;
    }

    private void Shift(Vector2 by)
    {
        if (by != Vector2.Zero)
            Content.Place += by;
    }
}
