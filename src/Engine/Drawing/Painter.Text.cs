using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <content>Text, and drawing in an object's local coordinates.</content>
public sealed partial class Painter
{
    private readonly SKPaint fill = new() { IsAntialias = true };
    private readonly SKPaint stroke = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>Switches to local coordinates with y down, as the canvas expects, until <see cref="Leave"/>.</summary>
    internal SKCanvas Enter(in Matrix3x2 own)
    {
        var to = Canvas;
        to.Save();
        to.Concat(own.ToSkiaDown());
        return to;
    }

    internal void Leave() => canvas.Restore();

    /// <summary>Fills a rounded rectangle in local coordinates; radii run clockwise from the top left.</summary>
    internal void Fill(Rect rect, in Matrix3x2 own, Vector4 radii, Color color)
    {
        fill.ColorF = WithAlpha(color);
        Fill(rect, own, radii, fill);
    }

    /// <summary>Fills a rounded rectangle with a custom paint, faded by <see cref="Alpha"/>.</summary>
    internal void Fill(Rect rect, in Matrix3x2 own, Vector4 radii, SKPaint paint)
    {
        if (paint != fill)
            paint.ColorF = WithAlpha(Color.White);
        round.Set(new SKRect(rect.Left, -rect.Top, rect.Right, -rect.Bottom), radii);
        Enter(own).DrawRoundRect(round, paint);
        Leave();
    }

    /// <summary>
    /// Draws text with its upper left corner at the matrix's origin: all outlines first, then the letters.
    /// </summary>
    internal void Text(TextBlock text, in Matrix3x2 own, Color color, float outline = 0, Color outlineColor = default)
    {
        Enter(own);
        var blobs = text.Blobs;
        if (outline > 0)
        {
            stroke.StrokeWidth = outline;
            stroke.ColorF = WithAlpha(outlineColor.Fade(color.A * color.A * Alpha)); // fades faster than the fill
            for (var i = 0; i < text.Runs.Count; i++)
                Draw(text, i, blobs, stroke);
        }
        for (var i = 0; i < text.Runs.Count; i++)
        {
            fill.ColorF = WithAlpha(text.Runs[i].Color?.Fade(color.A) ?? color);
            Draw(text, i, blobs, fill);
        }
        Leave();
        foreach (var icon in text.Icons)
        {
            var scale = icon.To.Size / icon.Sprite.Size;
            var matrix =
                Matrix3x2.CreateScale(scale)
                * Matrix3x2.CreateTranslation(icon.To.Min + icon.Sprite.Pivot * scale)
                * own;
            Quad(icon.Sprite, matrix, new Look(Color.White.Fade(color.A)));
        }
    }

    private unsafe void Draw(TextBlock text, int i, List<SKTextBlob> blobs, SKPaint paint)
    {
        if (blobs.Count > 0)
        {
            canvas.DrawText(blobs[i], 0, 0, paint);
            return;
        }
        var run = text.Runs[i];
        fixed (ushort* glyphs = text.Glyphs)
        {
            SkiaNative.DrawText(
                canvas.Handle,
                glyphs + run.Start,
                (nuint)run.Count * 2,
                SkiaNative.GlyphNumbers,
                run.At.X,
                -run.At.Y,
                run.Font.Handle,
                paint.Handle
            );
        }
    }

    /// <summary>The colour multiplied by the current <see cref="Alpha"/>.</summary>
    internal SKColorF WithAlpha(Color color) => new(color.R, color.G, color.B, color.A * Alpha);
}
