using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <content>What the interface draws call by call.</content>
public sealed partial class Painter
{
    private const int MostFilters = 256;

    private readonly SKPaint image = new() { IsAntialias = true };
    private readonly SKRoundRect round = new();
    private readonly Dictionary<Color, SKColorFilter> filters = [];
    private readonly Dictionary<Sprite, SKLattice> lattices = [];

    /// <summary>Ends a layer so that what was drawn before stays only where this layer is filled.</summary>
    internal SKPaint Keep { get; } = new() { BlendMode = SKBlendMode.DstIn };

    /// <summary>Stretches a sprite into a rectangle; its border keeps its size.</summary>
    public void Image(Sprite sprite, Rect to, Color color)
    {
        Dye(color);
        var on = Canvas;
        var saved = on.Save();
        on.Translate(to.Left, to.Top);
        if (sprite.Border == default)
        {
            on.Scale(1, -1);
            on.DrawImage(sprite.Image, SKRect.Create(sprite.Source.Left, sprite.Source.Top, sprite.Source.Width, sprite.Source.Height), new SKRect(0, 0, to.Width, to.Height), new SKSamplingOptions(SKFilterMode.Linear), image);
        }
        else
        {
            // The fixed parts are drawn pixel by pixel, so the canvas is scaled to the pixels of the page.
            var density = sprite.Source.Width / sprite.Size.X;
            on.Scale(1 / density, -1 / density);
            on.DrawImageLattice(sprite.Image, Lattice(sprite), new SKRect(0, 0, to.Width * density, to.Height * density), SKFilterMode.Linear, image);
        }
        on.RestoreToCount(saved);
    }

    /// <summary>A rectangle with corner radii clockwise from the top left.</summary>
    public void Fill(Rect to, Color color, Vector4 radii = default)
    {
        fill.ColorF = Ink(color);
        var rect = new SKRect(to.Left, to.Bottom, to.Right, to.Top);
        if (radii == default)
        {
            Canvas.DrawRect(rect, fill);
            return;
        }
        // The library's first corner is that of the least places: here the lower left one.
        round.SetRectRadii(rect, [new(radii.W, radii.W), new(radii.Z, radii.Z), new(radii.Y, radii.Y), new(radii.X, radii.X)]);
        Canvas.DrawRoundRect(round, fill);
    }

    private void Dye(Color color)
    {
        image.ColorF = new SKColorF(1, 1, 1, color.A * Alpha);
        image.ColorFilter = Filter(color with { A = 1 });
    }

    private SKColorFilter? Filter(Color color)
    {
        if (color == Color.White) return null;
        if (filters.TryGetValue(color, out var known)) return known;
        if (filters.Count == MostFilters) DropFilters();
        var made = SKColorFilter.CreateBlendMode((SKColor)new SKColorF(color.R, color.G, color.B), SKBlendMode.Modulate);
        filters.Add(color, made);
        return made;
    }

    private void DropFilters()
    {
        foreach (var filter in filters.Values) filter.Dispose();
        filters.Clear();
    }

    // Where the page is cut, in its own pixels.
    private SKLattice Lattice(Sprite sprite)
    {
        if (lattices.TryGetValue(sprite, out var known)) return known;
        var (source, border) = (sprite.Source, sprite.Border * (sprite.Source.Width / sprite.Size.X));
        var made = new SKLattice
        {
            XDivs = [source.Left + (int)border.X, source.Right - (int)border.Z],
            YDivs = [source.Top + (int)border.Y, source.Bottom - (int)border.W],
            Bounds = source,
        };
        lattices.Add(sprite, made);
        return made;
    }

    private void DisposePaints()
    {
        DropFilters();
        image.Dispose();
        fill.Dispose();
        stroke.Dispose();
        round.Dispose();
        Keep.Dispose();
    }
}
