using SkiaSharp;

namespace Engine;

/// <summary>
/// Finds a glyph for any character: in the game's own typefaces, else in the system's fonts.
/// </summary>
internal sealed class Fonts : IDisposable
{
    private const int RareIdeograph = '备';

    /// <summary>Comes with the package for players. Elsewhere the system's fonts do.</summary>
    private const string EastAsianFile = "fonts/NotoSansCJK-Bold.ttc";

    private readonly Dictionary<(int Sign, bool Strong), FontGlyph> glyphs = [];
    private readonly Dictionary<(string Name, int Weight), FontFace> fallbacks = [];
    private readonly FontFace regularFace = Packaged("Bold");
    private readonly FontFace boldFace = Packaged("ExtraBold");
    private FontFace? eastAsianFace;

    public Fonts() => Texts.Changed.Add(ClearCache);

    /// <summary>Ideographs differ by language, as the system knows it and as the packaged file counts it.</summary>
    private static (string Tag, int FaceInFile) EastAsianLanguage =>
        Texts.Language switch
        {
            "Japanese" => ("ja", 0),
            "Chinese-SC" => ("zh-CN", 2), // Linux knows Chinese letter shapes by country only
            "Chinese-TC" => ("zh-TW", 3),
            _ => ("ko", 1),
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
        if (face.Glyph(codePoint) == 0)
            face = Fallback(codePoint) ?? face;
        var glyph = face.Glyph(codePoint);
        return new FontGlyph(face, glyph, face.Advance(glyph));
    }

    // Many typefaces have only some ideographs. One complete typeface keeps a text uniform.
    private FontFace? Fallback(int codePoint)
    {
        eastAsianFace ??= PackagedEastAsian() ?? Match(RareIdeograph);
        return eastAsianFace?.Glyph(codePoint) > 0 ? eastAsianFace : Match(codePoint);
    }

    private FontFace? PackagedEastAsian()
    {
        var path = Path.Combine(App.Current.Content.Folder, EastAsianFile);
        return Cached(SKTypeface.FromFile(path, EastAsianLanguage.FaceInFile));
    }

    private FontFace? Match(int codePoint) =>
        Cached(
            SKFontManager.Default.MatchCharacter("sans-serif", SKFontStyle.Bold, [EastAsianLanguage.Tag], codePoint)
        );

    private FontFace? Cached(SKTypeface? found)
    {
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
        eastAsianFace = null;
    }

    private static FontFace Packaged(string weight)
    {
        using var file = typeof(Fonts).Assembly.GetManifestResourceStream($"OpenSans-{weight}.ttf")!;
        return new FontFace(SKTypeface.FromStream(file));
    }
}
