using SkiaSharp;

namespace Engine;

/// <summary>
/// Finds a glyph for any character: in the game's own typeface, else in the system's fonts.
/// </summary>
internal sealed class Fonts : IDisposable
{
    private const int RareIdeograph = '备';

    private readonly Dictionary<(int Sign, bool Strong), FontGlyph> glyphs = [];
    private readonly Dictionary<(string Name, int Weight), FontFace> fallbacks = [];
    private readonly FontFace regularFace = Packaged("Bold");
    private readonly FontFace boldFace = Packaged("ExtraBold");
    private FontFace? ideographs;

    public Fonts() => Texts.Changed.Add(ClearCache);

    private static string Tag =>
        Texts.Language switch
        {
            "Japanese" => "ja",
            "Chinese-SC" => "zh-CN", // Linux knows Chinese letter shapes by country only
            "Chinese-TC" => "zh-TW",
            _ => "ko",
        };

    public FontGlyph Find(int codePoint, bool bold)
    {
        if (glyphs.TryGetValue((codePoint, bold), out var known))
            return known;
        known = Resolve(codePoint, bold ? boldFace : regularFace);
        glyphs.Add((codePoint, bold), known);
        return known;
    }

    /// <summary>Whether there is a glyph for every character.</summary>
    public bool CanDraw(string text)
    {
        foreach (var character in text.EnumerateRunes())
        {
            if (Find(character.Value, bold: false).Glyph == 0)
                return false;
        }
        return true;
    }

    public void Dispose()
    {
        regularFace.Dispose();
        boldFace.Dispose();
        foreach (var face in fallbacks.Values)
            face.Dispose();
    }

    private FontGlyph Resolve(int codePoint, FontFace face)
    {
        if (face.Glyph(codePoint) == 0 || TextRules.IsIdeograph(codePoint))
            face = Fallback(codePoint) ?? face;
        var glyph = face.Glyph(codePoint);
        return new FontGlyph(face, glyph, face.Advance(glyph));
    }

    // Ideographs differ by language and many typefaces have only some. One complete typeface keeps a text uniform.
    private FontFace? Fallback(int codePoint)
    {
        if (!TextRules.IsIdeograph(codePoint))
            return Match(codePoint);
        ideographs ??= Match(RareIdeograph);
        return ideographs?.Glyph(codePoint) > 0 ? ideographs : Match(codePoint);
    }

    private FontFace? Match(int codePoint)
    {
        var found = SKFontManager.Default.MatchCharacter("sans-serif", SKFontStyle.Bold, [Tag], codePoint);
        if (found == null)
            return null;
        var key = (found.FamilyName, found.FontWeight);
        if (!fallbacks.TryGetValue(key, out var face))
            fallbacks.Add(key, face = new FontFace(found));
        return face;
    }

    private void ClearCache()
    {
        glyphs.Clear();
        ideographs = null;
    }

    private static FontFace Packaged(string weight)
    {
        using var file = typeof(Fonts).Assembly.GetManifestResourceStream($"OpenSans-{weight}.ttf")!;
        return new FontFace(SKTypeface.FromStream(file));
    }
}
