using System.Numerics;

namespace Engine;

/// <summary>A layer of scenery. Its sprite repeats horizontally and can scroll within its rectangle.</summary>
public sealed class Backdrop : Visual, IShowsSprite
{
    public Sprite? Sprite { get; set; }

    /// <summary>The size in units; null uses the sprite's size.</summary>
    [Wired("size")]
    public Vector2? Size { get; set; }

    /// <summary>How many times the sprite fits into the rectangle on each axis.</summary>
    public Vector2 Repeat { get; set; } = Vector2.One;

    /// <summary>The offset to the left and down, in sprite sizes.</summary>
    public Vector2 Scroll { get; set; }

    /// <summary>The lower edge of the horizontal band that is drawn, as a fraction of the sprite's height.</summary>
    public float BandStart { get; set; }
    public float BandHeight { get; set; } = 1;

    /// <summary>Whether it extends to both edges of the camera's view.</summary>
    public bool Endless { get; set; }

    /// <summary>How much it follows the camera: 0 is fixed in the world, 1 is fixed in the view.</summary>
    public Vector2 Parallax { get; set; }

    /// <summary>The rise per unit to the right.</summary>
    public float Slope { get; set; }

    public override Rect Bounds => Sprite?.BoundsAt(Size ?? Sprite.Size * PixelSize) ?? default;

    internal override int? Version =>
        HashCode.Combine(Sprite, Size, Repeat, Scroll, (BandStart, BandHeight), Endless, Parallax, Slope);

    private Camera? Camera => (Object.Space as World)?.Camera;

    internal override bool IsIn(Rect view) =>
        Sprite != null && (Endless || Slope != 0 || Parallax != default || base.IsIn(view));

    protected internal override void Draw(Painter painter)
    {
        if (Sprite is not { } sprite)
            return;
        var rect = Bounds;
        var picture = rect.Size / Repeat;
        var matrix = new Matrix3x2(1, Slope, 0, 1, 0, 0) * Object.Matrix;
        if (Parallax != default && Camera is { } camera)
            matrix.Translation += camera.Object.Position * Parallax;

        var (left, right) = Endless ? Sides(matrix) : (rect.Left, rect.Right);
        var from = (left - rect.Left) / picture.X + Scroll.X;
        var until = (right - rect.Left) / picture.X + Scroll.X;
        var low = MathF.Max(Scroll.Y, MathF.Max(BandStart, 0));
        var high = MathF.Min(Scroll.Y + Repeat.Y, MathF.Min(BandStart + BandHeight, 1));
        if (high <= low)
            return;

        // Insets by half a texel, so that seams do not show neighbouring pixels of the page.
        var half = 0.5f / sprite.Source.Width;
        for (var tile = MathF.Floor(from); tile < until; tile++)
        {
            var a = MathF.Max(from, tile);
            var b = MathF.Min(until, tile + 1);
            var to = Rect.Between(
                rect.Min + (new Vector2(a, low) - Scroll) * picture,
                rect.Min + (new Vector2(b, high) - Scroll) * picture
            );
            var part = Rect.Between(
                new Vector2(half + (a - tile) * (1 - 2 * half), low),
                new Vector2(half + (b - tile) * (1 - 2 * half), high)
            );
            painter.DrawLarge(sprite, to, part, matrix, Look);
        }
    }

    // The view's left and right edge in local coordinates.
    private (float Left, float Right) Sides(Matrix3x2 matrix)
    {
        if (Camera is not { } camera || !Matrix3x2.Invert(matrix, out var back))
            return default;
        var view = camera.View;
        var a = Vector2.Transform(view.Min, back).X;
        var b = Vector2.Transform(view.Max, back).X;
        return (MathF.Min(a, b), MathF.Max(a, b));
    }
}
