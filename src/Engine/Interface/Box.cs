using System.Numerics;

namespace Engine;

/// <summary>
/// The rectangle of an interface object. Anchors are fractions of the parent's rectangle. The pivot is offset from its
/// anchor by <see cref="Place"/>; the size is the distance between the anchors plus <see cref="Grow"/>. Without a size
/// it fits its content.
/// </summary>
public sealed partial class Box : Component, IPlacing
{
    private Vector2 corner = new(0.5f);
    private Vector2 place;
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

    /// <summary>
    /// Subtracted from the parent's rectangle before anchoring, or from the cell that a layout assigns: left, top,
    /// right, bottom.
    /// </summary>
    [Wired("margin")]
    public Vector4 Margin
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The centre of rotation and scaling, from 0, 0 at the lower left to 1, 1.</summary>
    public Vector2 Pivot
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);

    /// <summary>The pivot's offset from its anchor.</summary>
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
                InvalidatePosition();
            }
        }
    }

    public Vector2 Size
    {
        get => new(Length(0), Length(1));
        set => Grow = value - Span;
    }

    /// <summary>The size in addition to the distance between the anchors.</summary>
    public Vector2 Grow
    {
        get => Size - Span;
        set => Set(ref grow, value);
    }

    /// <summary>The lower left corner's offset from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => Place - Grow * Pivot;
        set => Stretch(value, OffsetMax);
    }

    /// <summary>The upper right corner's offset from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => Place + Grow * (Vector2.One - Pivot);
        set => Stretch(OffsetMin, value);
    }

    /// <summary>The rectangle in local coordinates. The origin is the pivot, or the lower left for a canvas.</summary>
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

    /// <summary>Makes the given axes fit the content again.</summary>
    public void FitContent(bool width = true, bool height = true) =>
        Set(ref grow, new Vector2(width ? float.NaN : grow.X, height ? float.NaN : grow.Y));

    /// <summary>Stretches over the parent, less the margins: left, top, right, bottom.</summary>
    public void Fill(Vector4 margin = default)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        Grow = Vector2.Zero;
        Place = Vector2.Zero;
        Margin = margin;
    }

    /// <summary>Moves anchors and pivot to a corner, an edge or the centre.</summary>
    public void AlignTo(Align at)
    {
        Pivot = corner = at.ToFractions();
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

    /// <summary>Converts a screen point to local coordinates.</summary>
    public Vector2 FromScreen(Vector2 screen) => Object.ToLocal(Object.Space?.FromScreen(screen) ?? screen);

    /// <summary>Its bounds in another box's coordinates.</summary>
    public Rect In(Box other)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        Corners(corners);
        var from = Object.Space;
        var to = other.Object.Space;
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (var corner in corners)
        {
            var at = other.Object.ToLocal(
                from == to || from == null || to == null ? corner : to.FromScreen(from.ToScreen(corner))
            );
            min = Vector2.Min(min, at);
            max = Vector2.Max(max, at);
        }
        return Rect.Between(min, max);
    }

    /// <summary>Moves the pivot while the box stays where it is on the screen.</summary>
    public void MovePivot(Vector2 to)
    {
        var scale = Object.LocalScale;
        var size = Size;
        var from = Pivot;
        var offset = Vector2.Transform(
            (to - from) * size * scale,
            Matrix3x2.CreateRotation(Object.LocalAngle * MathF.PI / 180)
        );
        var local = Local;
        Pivot = to;
        Local = local + offset;
    }

    // The attributes "size" and "at" may come in either order.
    [Wired("size")]
    private BoxSize? SizeAttribute
    {
        set
        {
            var (width, height) = value ?? default;
            Spread(new Vector2(width.Share, height.Share));
            Set(ref grow, new Vector2(width.Length, height.Length));
        }
    }

    [Wired("at")]
    private BoxAlignment? AtAttribute
    {
        set
        {
            var (at, offset) = value ?? default;
            AlignTo(at);
            Place = offset;
        }
    }

    // Spreads the anchors over a fraction of the parent, starting from the aligned corner.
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
        OnShapeChanged();
    }
}
