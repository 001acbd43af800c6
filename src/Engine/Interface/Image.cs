using System.Numerics;

namespace Engine;

/// <summary>The direction in which a partly filled image grows. Radial fills start at the top.</summary>
public enum FillKind
{
    Horizontal,
    Vertical,
    Radial,
    FromRight,
    FromTop,
    RadialBack,
}

/// <summary>
/// A sprite stretched over its box, nine-sliced if it has a border. Without a sprite it draws nothing but still
/// receives presses.
/// </summary>
public sealed class Image : LocalizedVisual, IMeasured, IShowsSprite
{
    private Sprite? sprite;

    public Image() => TakesTouch = true;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value)
                return;
            sprite = value;
            if (Object != null)
                Box.InvalidateRequest();
        }
    }

    /// <summary>Whether the sprite keeps its aspect ratio inside the box.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>Whether it is drawn in grayscale, as for items not owned.</summary>
    public bool Gray { get; set; }

    /// <summary>The visible fraction, from 0 to 1.</summary>
    public float Fill { get; set; } = 1;
    public FillKind FillKind { get; set; }

    /// <summary>The direction of the dissolve: 0 is to the right, 90 upward. Null dissolves evenly.</summary>
    public float? WipeAngle { get; set; }

    internal override int? Version => HashCode.Combine(sprite, KeepAspect, Gray, Fill, FillKind, WipeAngle);

    Vector2 IMeasured.Measure(int axis) => sprite == null ? Vector2.Zero : new Vector2(0, sprite.Size[axis]);

    protected internal override void Draw(Painter painter)
    {
        if (sprite == null || Fill <= 0 || Color.A <= 0)
            return;
        var to = Shape(sprite);
        var look = Look with { Gray = Gray };
        var patches = new SpriteSlicer(painter, sprite, Object.Matrix, to);
        if (WipeAngle is { } angle && Dissolve > 0)
            painter.Wipe(sprite, Quad.Of(to, Object.Matrix), look, angle);
        else if (Fill < 1 && FillKind is FillKind.Radial or FillKind.RadialBack)
            patches.DrawPie(look, FillKind == FillKind.Radial ? Fill : -Fill);
        else
            patches.DrawSliced(look, Part(to));
    }

    protected override void ShowTranslation(string text) => Sprite = Sprites.Get(text);

    private Rect Part(Rect whole)
    {
        if (Fill >= 1)
            return whole;
        var width = whole.Width * Fill;
        var height = whole.Height * Fill;
        return FillKind switch
        {
            FillKind.Horizontal => whole with { Width = width },
            FillKind.FromRight => whole with { X = whole.Right - width, Width = width },
            FillKind.Vertical => whole with { Height = height },
            _ => whole with { Y = whole.Top - height, Height = height },
        };
    }

    private Rect Shape(Sprite sprite)
    {
        var room = Box.Rect;
        if (!KeepAspect || room.Width <= 0 || room.Height <= 0)
            return room;
        var size = sprite.Size * Math.Min(room.Width / sprite.Size.X, room.Height / sprite.Size.Y);
        return Rect.Between(room.Center - size / 2, room.Center + size / 2);
    }
}
