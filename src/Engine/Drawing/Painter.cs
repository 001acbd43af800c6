using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws for one world or canvas, in its places.</summary>
public sealed class Painter(SKCanvas canvas)
{
    public SKCanvas Canvas => canvas;

    /// <summary>A sprite with its pivot at the matrix's origin.</summary>
    public void Quad(Sprite sprite, in Matrix3x2 matrix, in Look look)
    {
        canvas.Save();
        canvas.Concat(new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1));
        Image(sprite, new Rect(-sprite.Pivot.X, -sprite.Pivot.Y, sprite.Size.X, sprite.Size.Y), look.Color);
        canvas.Restore();
    }

    public void Image(Sprite sprite, Rect to, Color color)
    {
        using var paint = new SKPaint { ColorF = new SKColorF(color.R, color.G, color.B, color.A) };
        canvas.Save();
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(1, -1);
        canvas.DrawImage(sprite.Image, SKRect.Create(sprite.Source.Left, sprite.Source.Top, sprite.Source.Width, sprite.Source.Height), new SKRect(0, 0, to.Width, to.Height), new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }

    /// <summary>A rectangle with corner radii clockwise from the top left.</summary>
    public void Fill(Rect to, Color color, Vector4 radii = default)
    {
        using var paint = new SKPaint { ColorF = new SKColorF(color.R, color.G, color.B, color.A), IsAntialias = true };
        canvas.DrawRoundRect(new SKRect(to.Left, to.Bottom, to.Right, to.Top), radii.X, radii.X, paint);
    }
}
