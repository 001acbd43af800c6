using System.Numerics;

namespace Engine;

public enum Movement
{
    /// <summary>As far as the hand pulls.</summary>
    Free,

    /// <summary>Beyond the ends with resistance, and back.</summary>
    Elastic,
    Clamped,
}

/// <summary>Moves its content behind its view, by hand, by wheel and by itself.</summary>
public sealed class Scroll : Component, IPress, IDrag
{
    private const float WheelStep = 90;

    /// <summary>What is left of the speed after a second.</summary>
    private const float Friction = 0.03f;

    [Wired("view")]
    private Box? opening;
    private bool held;
    private Vector2 reached,
        rolling;

    [Wired]
    public Box Content { get; set; } = null!;

    /// <summary>What the content shows through: the child <c>view</c>, or else its own box.</summary>
    public Box View => opening ?? Object.Get<Box>()!;
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public Movement Movement { get; set; } = Movement.Elastic;

    /// <summary>Reference pixels a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Once a frame after any change: by hand, tween or code.</summary>
    public Signal<Vector2> Moved { get; } = new();
    public Signal DragBegan { get; } = new();
    public Signal DragEnded { get; } = new();

    /// <summary>From 0 to 1: y 1 = top, x 0 = left.</summary>
    public Vector2 Position
    {
        get
        {
            var ((low, high), start) = (Ends, Begin);
            return new Vector2(Share(start.X, high.X, low.X, 0), Share(start.Y, high.Y, low.Y, 1));
        }
        set
        {
            var (low, high) = Ends;
            Shift(high + (low - high) * value - Begin);
        }
    }

    /// <summary>What moves it now, if neither the hand nor the wheel does; both end it.</summary>
    internal Tween Moving { get; set; }

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>Where the content begins, from the lower left of the view.</summary>
    private Vector2 Begin => Content.In(View).Min - View.Rect.Min;

    /// <summary>How far it may go either way. Content that fits stands at the left and at the top.</summary>
    private (Vector2 Low, Vector2 High) Ends
    {
        get
        {
            var spare = View.Rect.Size - Content.In(View).Size;
            var high = new Vector2(0, Math.Max(0, spare.Y));
            return (new Vector2(Math.Min(0, spare.X), spare.Y), high);
        }
    }

    /// <summary>How far the content stands beyond its ends.</summary>
    private Vector2 Beyond
    {
        get
        {
            var ((low, high), start) = (Ends, Begin);
            return (start - Vector2.Clamp(start, low, high)) * Axes;
        }
    }

    public void Stop()
    {
        Velocity = rolling = Vector2.Zero;
        Moving.Cancel();
    }

    /// <summary>Moves an item of the content to the middle, as far as the ends allow.</summary>
    public Tween CenterOn(Box item, float seconds = 0.3f)
    {
        Stop();
        var way = View.Rect.Center - item.In(View).Center;
        var ((low, high), from) = (Ends, Begin);
        var to = Vector2.Clamp(from + way * Axes, low, high);
        return Moving = Tween.Value(Object, from, to, seconds, at => Shift(at - Begin));
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!held)
            Glide(Time.RealDelta);
        var now = Position;
        if (now == reached)
            return;
        reached = now;
        Moved.Raise(now);
    }

    internal void Roll(float clicks)
    {
        Moving.Cancel();
        rolling += (Vertical ? new Vector2(0, -clicks) : new Vector2(clicks, 0)) * WheelStep;
    }

    void IPress.OnDown(Pointer p) => Stop();

    void IDrag.OnDragBegin(Pointer p)
    {
        Stop();
        held = true;
        DragBegan.Raise();
    }

    void IDrag.OnDrag(Pointer p)
    {
        var way = (View.FromScreen(p.Position) - View.FromScreen(p.Position - p.Delta)) * Axes;
        if (Time.RealDelta > 0)
            Velocity = Vector2.Lerp(Velocity, way / Time.RealDelta, 0.4f);
        if (Movement == Movement.Elastic)
            way *= Resistance();
        Shift(way);
        if (Movement == Movement.Clamped)
            Shift(-Beyond);
    }

    void IDrag.OnDragEnd(Pointer p)
    {
        held = false;
        DragEnded.Raise();
    }

    private static float Share(float at, float from, float to, float other) =>
        from == to ? other : (at - from) / (to - from);

    // The further out, the less it follows the hand.
    private Vector2 Resistance() => Vector2.One / (Vector2.One + Vector2.Abs(Beyond) * 8 / View.Rect.Size);

    private void Glide(float seconds)
    {
        if (rolling != Vector2.Zero)
            Wheel(seconds);
        if (Velocity != Vector2.Zero)
        {
            Shift(Velocity * seconds);
            Velocity *= MathF.Pow(Friction, seconds);
            if (Velocity.LengthSquared() < 16)
                Velocity = Vector2.Zero;
        }
        if (Movement == Movement.Free || Moving.IsActive)
            return;
        var beyond = Beyond;
        if (beyond == Vector2.Zero)
            return;
        Velocity = new Vector2(beyond.X == 0 ? Velocity.X : 0, beyond.Y == 0 ? Velocity.Y : 0);
        var back = Movement == Movement.Clamped || beyond.Length() < 0.5f ? 1 : 1 - MathF.Exp(-seconds * 14);
        Shift(-beyond * back);
    }

    private void Wheel(float seconds)
    {
        var step = rolling * (1 - MathF.Exp(-seconds * 18));
        rolling = rolling.Length() < 0.5f ? Vector2.Zero : rolling - step;
        Shift(step);
        if (Movement == Movement.Free || Beyond == Vector2.Zero)
            return;
        Shift(-Beyond);
        rolling = Vector2.Zero;
    }

    private void Shift(Vector2 by)
    {
        if (by != Vector2.Zero)
            Content.Place += by;
    }
}
