using System.Numerics;

namespace Engine;

/// <summary>
/// The rectangle of an interface object. Its anchors are shares of the parent's rectangle; its pivot stands at a place
/// from its anchor, and it is as big as its anchors are apart, and some more. Without a size it is as big as its content.
/// </summary>
public sealed partial class Box : Component, IPlacing
{
    private Vector2 corner = new(0.5f),
        place;
    private Vector2 grow = new(float.NaN);

    public Vector2 AnchorMin
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);
    public Vector2 AnchorMax
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);

    /// <summary>Taken off the parent's rectangle before its anchors count, and off what a layout gives: left, top, right, bottom.</summary>
    [Wired("margin")]
    public Vector4 Margin
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The point that it turns and grows around, from 0, 0 at its lower left to 1, 1.</summary>
    public Vector2 Pivot
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);

    /// <summary>The pivot, from its anchor.</summary>
    public Vector2 Place
    {
        get => IsArranged ? Local - Anchor : place;
        set
        {
            if (IsArranged)
                Local = value + Anchor;
            else if (place != value)
            {
                place = value;
                Displace();
            }
        }
    }

    public Vector2 Size
    {
        get => new(Length(0), Length(1));
        set => Grow = value - Span;
    }

    /// <summary>The size beyond that of the anchors.</summary>
    public Vector2 Grow
    {
        get => Size - Span;
        set => Set(ref grow, value);
    }

    /// <summary>The lower left corner, from that of the anchors.</summary>
    public Vector2 OffsetMin
    {
        get => Place - Grow * Pivot;
        set => Stretch(value, OffsetMax);
    }

    /// <summary>The upper right corner, from that of the anchors.</summary>
    public Vector2 OffsetMax
    {
        get => Place + Grow * (Vector2.One - Pivot);
        set => Stretch(OffsetMin, value);
    }

    /// <summary>In its own space, where the pivot is the origin; that of a canvas begins at its lower left.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            var start = Start(size);
            return new Rect(start.X, start.Y, size.X, size.Y);
        }
    }

    /// <summary>The outermost canvas.</summary>
    public Canvas Root =>
        Canvas.RootOf(Object) ?? throw new InvalidOperationException($"{Object} stands on no canvas.");

    /// <summary>Lets an axis be as big as its content again.</summary>
    public void FitContent(bool width = true, bool height = true) =>
        Set(ref grow, new Vector2(width ? float.NaN : grow.X, height ? float.NaN : grow.Y));

    /// <summary>Fills its parent but for margins: left, top, right, bottom.</summary>
    public void Fill(Vector4 margin = default)
    {
        (AnchorMin, AnchorMax, Grow, Place, Margin) = (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero, margin);
    }

    /// <summary>Stands at that corner, edge or middle of its parent, with its own one.</summary>
    public void AlignTo(Align at)
    {
        Pivot = corner = at.Share();
        Spread(AnchorMax - AnchorMin);
    }

    /// <summary>Its corners on the canvas, clockwise from the top left.</summary>
    public void Corners(Span<Vector2> into)
    {
        var rect = Rect;
        ref readonly var matrix = ref Object.Matrix;
        into[0] = Vector2.Transform(new Vector2(rect.Left, rect.Top), matrix);
        into[1] = Vector2.Transform(rect.Max, matrix);
        into[2] = Vector2.Transform(new Vector2(rect.Right, rect.Bottom), matrix);
        into[3] = Vector2.Transform(rect.Min, matrix);
    }

    public bool Contains(Vector2 screen) => Rect.Contains(FromScreen(screen));

    /// <summary>A place on the screen in its own space.</summary>
    public Vector2 FromScreen(Vector2 screen) => Object.ToLocal(Object.Space?.FromScreen(screen) ?? screen);

    /// <summary>Its bounds in another one's space.</summary>
    public Rect In(Box other)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        Corners(corners);
        var (from, to) = (Object.Space, other.Object.Space);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in corners)
        {
            var at = other.Object.ToLocal(
                from == to || from == null || to == null ? corner : to.FromScreen(from.ToScreen(corner))
            );
            (min, max) = (Vector2.Min(min, at), Vector2.Max(max, at));
        }
        return Rect.Between(min, max);
    }

    /// <summary>Moves the pivot while the box stays where it is on the screen.</summary>
    public void MovePivot(Vector2 to)
    {
        var (scale, size, from) = (Object.LocalScale, Size, Pivot);
        var way = Vector2.Transform(
            (to - from) * size * scale,
            Matrix3x2.CreateRotation(Object.LocalAngle * MathF.PI / 180)
        );
        var local = Local;
        Pivot = to;
        Local = local + way;
    }

    // The two may be written in either order.
    [Wired("size")]
    private BoxSize? WrittenSize
    {
        set
        {
            var (width, height) = value ?? default;
            Spread(new Vector2(width.Share, height.Share));
            Set(ref grow, new Vector2(width.Length, height.Length));
        }
    }

    [Wired("at")]
    private BoxAlignment? WrittenStand
    {
        set
        {
            var (at, way) = value ?? default;
            AlignTo(at);
            Place = way;
        }
    }

    // Over a share of the parent, from the corner where it stands.
    private void Spread(Vector2 share)
    {
        AnchorMin = corner * (Vector2.One - share);
        AnchorMax = AnchorMin + share;
    }

    private void Stretch(Vector2 min, Vector2 max)
    {
        Grow = max - min;
        Place = min + (max - min) * Pivot;
    }

    private void Set<T>(ref T field, T value)
        where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        Reshape();
    }
}
