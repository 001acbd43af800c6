using SkiaSharp;

namespace Engine;

/// <summary>A typeface with its fonts by size. Advances are in parts of the size, so a text is measured without asking it.</summary>
internal sealed class FontFace(SKTypeface typeface, bool embolden = false) : IDisposable
{
    private const float Measure = 1024;

    private readonly Dictionary<float, SKFont> sizes = [];

    public ushort Glyph(int sign) => At(Measure).GetGlyph(sign);

    public float Advance(ushort glyph)
    {
        Span<float> width = stackalloc float[1];
        At(Measure).GetGlyphWidths([glyph], width, []);
        return width[0] / Measure;
    }

    /// <summary>What a glyph covers, from its origin.</summary>
    public Rect Ink(ushort glyph)
    {
        Span<SKRect> bounds = stackalloc SKRect[1];
        At(Measure).GetGlyphWidths([glyph], [], bounds);
        var ink = bounds[0];
        return new Rect(ink.Left / Measure, -ink.Bottom / Measure, ink.Width / Measure, ink.Height / Measure);
    }

    public SKFont At(float size)
    {
        if (sizes.TryGetValue(size, out var font))
            return font;
        font = new SKFont(typeface, size)
        {
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
            Embolden = embolden,
        };
        sizes.Add(size, font);
        return font;
    }

    public void Dispose()
    {
        foreach (var font in sizes.Values)
            font.Dispose();
        typeface.Dispose();
    }
}

/// <summary>How a sign is drawn, perhaps with an accent. Its advance is a part of the font size.</summary>
internal readonly record struct FontSign(FontFace Face, ushort Glyph, float Advance, FontAccent? Accent = null);
