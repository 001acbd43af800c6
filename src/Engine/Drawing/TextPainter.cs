using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <content>Text, and drawing in an object's own places.</content>
public sealed partial class Painter
{
    private readonly SKPaint fill = new() { IsAntialias = true };
    private readonly SKPaint stroke = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>Goes on in own places, with y down as drawing code has it, until <see cref="Leave"/>.</summary>
    internal SKCanvas Enter(in Matrix3x2 own)
    {
        var to = Canvas;
        to.Save();
        to.Concat(own.ToSkiaDown());
        return to;
    }

    internal void Leave() => canvas.Restore();

    /// <summary>A rounded rectangle in an object's own space; the corners count clockwise from the top left.</summary>
    internal void Fill(Rect rect, in Matrix3x2 own, Vector4 radii, Color color)
    {
        fill.ColorF = Ink(color);
        Fill(rect, own, radii, fill);
    }

    /// <summary>The same with a paint of one's own, which is faded as all is.</summary>
    internal void Fill(Rect rect, in Matrix3x2 own, Vector4 radii, SKPaint paint)
    {
        if (paint != fill)
            paint.ColorF = Ink(Color.White);
        round.Set(new SKRect(rect.Left, -rect.Top, rect.Right, -rect.Bottom), radii);
        Enter(own).DrawRoundRect(round, paint);
        Leave();
    }

    /// <summary>A laid out text whose upper left corner is the matrix's origin: first all outlines, then what lies on them.</summary>
    internal void Text(TextBlock text, in Matrix3x2 own, Color color, float outline = 0, Color outlineColor = default)
    {
        Enter(own);
        var still = text.Still;
        if (outline > 0)
        {
            stroke.StrokeWidth = outline;
            stroke.ColorF = Ink(outlineColor.Fade(color.A * color.A * Alpha)); // fades first, or it would darken the letters on it
            for (var i = 0; i < text.Runs.Count; i++)
                Draw(text, i, still, stroke);
        }
        for (var i = 0; i < text.Runs.Count; i++)
        {
            fill.ColorF = Ink(text.Runs[i].Color?.Fade(color.A) ?? color);
            Draw(text, i, still, fill);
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

    private unsafe void Draw(TextBlock text, int i, List<SKTextBlob> still, SKPaint paint)
    {
        if (still.Count > 0)
        {
            canvas.DrawText(still[i], 0, 0, paint);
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

    /// <summary>A colour as it is drawn here and now.</summary>
    internal SKColorF Ink(Color color) => new(color.R, color.G, color.B, color.A * Alpha);
}
