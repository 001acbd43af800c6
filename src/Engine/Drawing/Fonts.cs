using SkiaSharp;

namespace Engine;

/// <summary>Finds a glyph for every sign: in the typeface of the game's look, else in the packaged one, else in the system's fonts.</summary>
internal sealed class Fonts : IDisposable
{
    private const string Family = "NanumSquareRound";
    private const int RareIdeograph = '备';

    private readonly Dictionary<(int Sign, bool Strong), FontSign> signs = [];
    private readonly Dictionary<(string Name, int Weight), FontFace> fallbacks = [];
    private readonly FontFace plain,
        strong;
    private FontFace? ideographs;

    public Fonts()
    {
        var look = Installed(SKFontStyleWeight.Bold) ?? Packaged();
        plain = new FontFace(look);
        var heavier = Installed(SKFontStyleWeight.ExtraBold);
        strong = heavier?.FontWeight > look.FontWeight ? new FontFace(heavier) : new FontFace(look, embolden: true);
        Texts.Changed.Add(ForgetSigns);
    }

    private static string? Tag =>
        Texts.Language switch
        {
            "Japanese" => "ja",
            "Chinese-SC" => "zh-Hans",
            "Chinese-TC" => "zh-Hant",
            _ => null,
        };

    public FontSign Find(int sign, bool bold)
    {
        if (signs.TryGetValue((sign, bold), out var known))
            return known;
        known = Look(sign, bold ? strong : plain);
        signs.Add((sign, bold), known);
        return known;
    }

    public void Dispose()
    {
        plain.Dispose();
        strong.Dispose();
        foreach (var face in fallbacks.Values)
            face.Dispose();
    }

    private FontSign Look(int sign, FontFace face)
    {
        var isThere = face.Glyph(sign) != 0;
        if (!isThere && FontAccent.Compose(face, sign) is { } composed)
            return composed;
        if (!isThere || TextRules.IsIdeograph(sign))
            face = Fallback(sign) ?? face;
        var glyph = face.Glyph(sign);
        return new FontSign(face, glyph, face.Advance(glyph));
    }

    // Ideographs differ from language to language, and many typefaces have only some: one that has them all keeps a text even.
    private FontFace? Fallback(int sign)
    {
        if (!TextRules.IsIdeograph(sign))
            return Match(sign);
        ideographs ??= Match(RareIdeograph);
        return ideographs?.Glyph(sign) > 0 ? ideographs : Match(sign);
    }

    private FontFace? Match(int sign)
    {
        var found = SKFontManager.Default.MatchCharacter("sans-serif", SKFontStyle.Bold, [Tag ?? "ko"], sign);
        if (found == null)
            return null;
        var key = (found.FamilyName, found.FontWeight);
        if (!fallbacks.TryGetValue(key, out var face))
            fallbacks.Add(key, face = new FontFace(found));
        return face;
    }

    private void ForgetSigns()
    {
        signs.Clear();
        ideographs = null;
    }

    private static SKTypeface? Installed(SKFontStyleWeight weight)
    {
        var found = SKFontManager.Default.MatchFamily(
            Family,
            new SKFontStyle(weight, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright)
        );
        return found?.FamilyName.Contains(Family, StringComparison.Ordinal) == true ? found : null;
    }

    private static SKTypeface Packaged()
    {
        using var file = typeof(Fonts).Assembly.GetManifestResourceStream("OpenSans-ExtraBold.ttf")!;
        return SKTypeface.FromStream(file);
    }
}
