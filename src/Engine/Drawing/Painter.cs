using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws for one world or canvas, in its places. Quads join the open batch, everything else closes it first.</summary>
public sealed partial class Painter
{
    private readonly QuadBatch batch = new(App.Current.Shared<PageInks>());
    private SKCanvas canvas = null!;

    /// <summary>For calls of one's own. Asking for it draws the open batch, so ask anew after each quad.</summary>
    public SKCanvas Canvas
    {
        get
        {
            batch.Flush();
            return canvas;
        }
    }

    /// <summary>Fades all that is drawn, as groups do.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Draw calls for quads since the start.</summary>
    internal int Calls => batch.Calls;

    /// <summary>A sprite in its own pixels, with its pivot at the matrix's origin.</summary>
    public void Quad(Sprite sprite, in Matrix3x2 matrix, in Look look)
    {
        var (min, max) = (-sprite.Pivot, sprite.Size - sprite.Pivot);
        var (x, y) = (new Vector2(matrix.M11, matrix.M12), new Vector2(matrix.M21, matrix.M22));
        var (left, right) = (x * min.X + matrix.Translation, x * max.X + matrix.Translation);
        var (bottom, top) = (y * min.Y, y * max.Y);
        Quad(sprite, new Quad(left + top, right + top, right + bottom, left + bottom), look);
    }

    /// <summary>A whole sprite between four places.</summary>
    public void Quad(Sprite sprite, in Quad to, in Look look)
    {
        var tint = Tint(look.Color);
        var code = look.Code;
        batch.Next(sprite.Image, code != default, out var corners, out var parts, out var tints);
        corners[3] = to.D;
        corners[2] = to.C;
        corners[1] = to.B;
        corners[0] = to.A;
        var source = sprite.Source;
        var (left, right) = (source.Left + code.X, source.Right + code.X);
        var (top, bottom) = (source.Top + code.Y, source.Bottom + code.Y);
        parts[3] = new Vector2(left, bottom);
        parts[2] = new Vector2(right, bottom);
        parts[1] = new Vector2(right, top);
        parts[0] = new Vector2(left, top);
        tints.Fill(tint);
    }

    /// <summary>A part of a mesh or strip. Parts are those of the sprite, from 0, 0 at its lower left to 1, 1; a strip runs from its left end to its right.</summary>
    public void Quad(Sprite sprite, in Quad to, in Quad of, in Look look, Color? rightEnd = null)
    {
        var code = look.Code;
        batch.Next(sprite.Image, code != default, out var corners, out var parts, out var tints);
        (corners[0], corners[1], corners[2], corners[3]) = (to.A, to.B, to.C, to.D);
        var source = sprite.Source;
        var (origin, size) = (new Vector2(source.Left, source.Bottom) + code, new Vector2(source.Width, -source.Height));
        (parts[0], parts[1], parts[2], parts[3]) = (origin + of.A * size, origin + of.B * size, origin + of.C * size, origin + of.D * size);
        tints.Fill(Tint(look.Color));
        if (rightEnd is { } end) tints[1] = tints[2] = Tint(end);
    }

    public void Image(Sprite sprite, Rect to, Color color)
    {
        using var paint = new SKPaint { ColorF = new SKColorF(color.R, color.G, color.B, color.A * Alpha) };
        var on = Canvas;
        on.Save();
        on.Translate(to.Left, to.Top);
        on.Scale(1, -1);
        on.DrawImage(sprite.Image, SKRect.Create(sprite.Source.Left, sprite.Source.Top, sprite.Source.Width, sprite.Source.Height), new SKRect(0, 0, to.Width, to.Height), new SKSamplingOptions(SKFilterMode.Linear), paint);
        on.Restore();
    }

    /// <summary>A rectangle with corner radii clockwise from the top left.</summary>
    public void Fill(Rect to, Color color, Vector4 radii = default)
    {
        using var paint = new SKPaint { ColorF = new SKColorF(color.R, color.G, color.B, color.A * Alpha), IsAntialias = true };
        Canvas.DrawRoundRect(new SKRect(to.Left, to.Bottom, to.Right, to.Top), radii.X, radii.X, paint);
    }

    /// <summary>Goes on drawing elsewhere; returns the canvas before.</summary>
    internal SKCanvas Switch(SKCanvas to)
    {
        var before = canvas;
        batch.Flush();
        batch.Canvas = canvas = to;
        return before;
    }

    internal void Flush() => batch.Flush();

    private uint Tint(in Color color)
    {
        var parts = Vector4.Clamp(new Vector4(color.R, color.G, color.B, color.A * Alpha), Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)parts.W << 24 | (uint)parts.X << 16 | (uint)parts.Y << 8 | (uint)parts.Z;
    }
}
