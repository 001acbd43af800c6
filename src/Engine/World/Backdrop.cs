using System.Numerics;

namespace Engine;

/// <summary>A layer of scenery in a rectangle of its world. Its picture repeats sideways and can move within the rectangle.</summary>
public sealed class Backdrop : Visual
{
    public Sprite? Sprite { get; set; }

    /// <summary>In units; none for the sprite's own size.</summary>
    [Wired("size")]
    public Vector2? Size { get; set; }

    /// <summary>How many pictures fill the rectangle, each way.</summary>
    public Vector2 Repeat { get; set; } = Vector2.One;

    /// <summary>How far the picture has moved to the left and down, in pictures.</summary>
    public Vector2 Scroll { get; set; }

    /// <summary>Only this band of the picture is drawn, where it lies in the whole one: in shares of its height, from below.</summary>
    public float BandStart { get; set; }
    public float BandHeight { get; set; } = 1;

    /// <summary>Goes on to both sides as far as the camera sees.</summary>
    public bool Endless { get; set; }

    /// <summary>How far it goes along with the camera: 0 stands in the world, 1 stands still in the view.</summary>
    public Vector2 Parallax { get; set; }

    /// <summary>How much it rises with each unit to the right.</summary>
    public float Slope { get; set; }

    public override Rect Bounds
    {
        get
        {
            if (Sprite is not { } sprite)
                return default;
            var size = Size ?? sprite.Size * PixelSize;
            return new Rect(
                -sprite.Pivot.X / sprite.Size.X * size.X,
                -sprite.Pivot.Y / sprite.Size.Y * size.Y,
                size.X,
                size.Y
            );
        }
    }

    private Camera? Eye => (Object.Space as World)?.Camera;

    internal override bool IsIn(Rect view) =>
        Sprite != null && (Endless || Slope != 0 || Parallax != default || base.IsIn(view));

    protected internal override void Draw(Painter painter)
    {
        if (Sprite is not { } sprite)
            return;
        var rect = Bounds;
        var picture = rect.Size / Repeat;
        var matrix = new Matrix3x2(1, Slope, 0, 1, 0, 0) * Object.Matrix;
        if (Parallax != default && Eye is { } camera)
            matrix.Translation += camera.Object.Position * Parallax;

        var (left, right) = Endless ? Sides(matrix) : (rect.Left, rect.Right);
        var from = (left - rect.Left) / picture.X + Scroll.X;
        var until = (right - rect.Left) / picture.X + Scroll.X;
        var low = MathF.Max(Scroll.Y, MathF.Max(BandStart, 0));
        var high = MathF.Min(Scroll.Y + Repeat.Y, MathF.Min(BandStart + BandHeight, 1));
        if (high <= low)
            return;

        // A little less than the whole width is read, so that joints do not show what lies beside it on the page.
        var half = 0.5f / sprite.Source.Width;
        for (var tile = MathF.Floor(from); tile < until; tile++)
        {
            var (a, b) = (MathF.Max(from, tile), MathF.Min(until, tile + 1));
            var to = Rect.Between(
                rect.Min + (new Vector2(a, low) - Scroll) * picture,
                rect.Min + (new Vector2(b, high) - Scroll) * picture
            );
            var part = Rect.Between(
                new Vector2(half + (a - tile) * (1 - 2 * half), low),
                new Vector2(half + (b - tile) * (1 - 2 * half), high)
            );
            painter.Sheet(sprite, to, part, matrix, Look);
        }
    }

    // The view's left and right side in the object's own places.
    private (float Left, float Right) Sides(Matrix3x2 matrix)
    {
        if (Eye is not { } camera || !Matrix3x2.Invert(matrix, out var back))
            return default;
        var view = camera.View;
        var (a, b) = (Vector2.Transform(view.Min, back).X, Vector2.Transform(view.Max, back).X);
        return (MathF.Min(a, b), MathF.Max(a, b));
    }
}
