using SkiaSharp;

namespace Engine;

/// <summary>
/// A typeface with its fonts cached by size. Advances are fractions of the size, so text is measured once for all
/// sizes.
/// </summary>
internal sealed class FontFace(SKTypeface typeface) : IDisposable
{
    private const float MeasureSize = 1024;

    private readonly Dictionary<float, SKFont> sizes = [];

    public ushort Glyph(int codePoint) => At(MeasureSize).GetGlyph(codePoint);

    public float Advance(ushort glyph)
    {
        Span<float> width = stackalloc float[1];
        At(MeasureSize).GetGlyphWidths([glyph], width, []);
        return width[0] / MeasureSize;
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

/// <summary>The glyph of a character. The advance is a fraction of the font size.</summary>
internal readonly record struct FontGlyph(FontFace Face, ushort Glyph, float Advance);
