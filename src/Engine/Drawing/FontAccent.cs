using System.Numerics;

namespace Engine;

/// <summary>
/// An accent glyph above or below a letter. The game's typeface has European letters and accents, but no precomposed
/// pairs. Size and offset are fractions of the font size.
/// </summary>
internal sealed record FontAccent(ushort Glyph, float Size, Vector2 At)
{
    private const float Gap = 0.047f;

    /// <summary>For each accent, pairs of the accented letter and its base letter.</summary>
    private static readonly (char Accent, string Letters)[] Pairs =
    [
        ('`', "ÀAÈEÌIÒOÙUàaèeìıòoùu"),
        ('´', "ÁAÉEÍIÓOÚUÝYáaéeíıóoúuýy"),
        ('^', "ÂAÊEÎIÔOÛUâaêeîıôoûu"),
        ('˜', "ÃAÑNÕOãañnõo"),
        ('¨', "ÄAËEÏIÖOÜUŸYäaëeïıöoüuÿy"),
        ('˚', "ÅAåa"),
        ('¸', "ÇCçc"),
    ];

    /// <summary>Composes an accented letter from base letter and accent. Null when the typeface lacks either.</summary>
    public static FontGlyph? Compose(FontFace face, int codePoint)
    {
        foreach (var (mark, letters) in Pairs)
        {
            var at = letters.IndexOf((char)codePoint);
            if (at < 0 || at % 2 > 0)
                continue;
            var letter = face.Glyph(letters[at + 1]);
            var accent = face.Glyph(mark);
            if (letter == 0 || accent == 0)
                return null;
            var size = mark == '^' ? 0.6f : 1; // the typeface's ^ is larger than its accents
            var below = face.Bounds(letter);
            var above = face.Bounds(accent);
            var place = new Vector2(
                below.Center.X - above.Center.X * size,
                mark == '¸' ? 0 : below.Top + Gap - above.Bottom * size
            );
            return new FontGlyph(face, letter, face.Advance(letter), new FontAccent(accent, size, place));
        }
        return null;
    }
}
