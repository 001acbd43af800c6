using SkiaSharp;

namespace Engine;

/// <summary>Finds a glyph for every sign: in the typeface of the game's look, else in the packaged one, else in the system's fonts.</summary>
internal sealed class Fonts : IDisposable
{
    private const string Family = "NanumSquareRound";

    /// <summary>From here on scripts are written differently from language to language.</summary>
    private const int FirstIdeograph = 0x2E80;

    private readonly Dictionary<(int Sign, bool Strong), FontSign> signs = [];
    private readonly Dictionary<(string Name, int Weight), FontFace> fallbacks = [];
    private readonly FontFace plain, strong;
    private string language = "";

    public Fonts()
    {
        var look = Installed(SKFontStyleWeight.Bold) ?? Packaged();
        plain = new FontFace(look);
        var heavier = Installed(SKFontStyleWeight.ExtraBold);
        strong = heavier?.FontWeight > look.FontWeight ? new FontFace(heavier) : new FontFace(look, embolden: true);
    }

    /// <summary>As texts name it: "Korean", "Chinese-SC".</summary>
    public string Language
    {
        get => language;
        set
        {
            if (language == value) return;
            language = value;
            signs.Clear();
        }
    }

    private string? Tag => language switch
    {
        "Japanese" => "ja",
        "Chinese-SC" => "zh-Hans",
        "Chinese-TC" => "zh-Hant",
        _ => null,
    };

    public FontSign Find(int sign, bool bold)
    {
        if (signs.TryGetValue((sign, bold), out var known)) return known;
        var face = bold ? strong : plain;
        if (face.Glyph(sign) == 0 || (sign >= FirstIdeograph && Tag != null)) face = Fallback(sign) ?? face;
        var glyph = face.Glyph(sign);
        signs.Add((sign, bold), known = new FontSign(face, glyph, face.Advance(glyph)));
        return known;
    }

    public void Dispose()
    {
        plain.Dispose();
        strong.Dispose();
        foreach (var face in fallbacks.Values) face.Dispose();
    }

    private FontFace? Fallback(int sign)
    {
        var found = SKFontManager.Default.MatchCharacter("sans-serif", SKFontStyle.Bold, [Tag ?? "ko"], sign);
        if (found == null) return null;
        var key = (found.FamilyName, found.FontWeight);
        if (!fallbacks.TryGetValue(key, out var face)) fallbacks.Add(key, face = new FontFace(found));
        return face;
    }

    private static SKTypeface? Installed(SKFontStyleWeight weight)
    {
        var found = SKFontManager.Default.MatchFamily(Family, new SKFontStyle(weight, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright));
        return found?.FamilyName.Contains(Family, StringComparison.Ordinal) == true ? found : null;
    }

    private static SKTypeface Packaged()
    {
        using var file = typeof(Fonts).Assembly.GetManifestResourceStream("OpenSans-ExtraBold.ttf")!;
        return SKTypeface.FromStream(file);
    }
}
