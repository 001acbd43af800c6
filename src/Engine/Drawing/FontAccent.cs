using System.Numerics;

namespace Engine;

/// <summary>
/// A second glyph above or below a letter. The look's typeface has the letters of all our European languages, and the
/// accents, but not the two together. Size and place are parts of the font size.
/// </summary>
internal sealed record FontAccent(ushort Glyph, float Size, Vector2 At)
{
    private const float Gap = 0.047f;

    /// <summary>Each accented letter with the plain one that it stands on.</summary>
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

    /// <summary>Puts a letter together that a typeface has only in parts.</summary>
    public static FontSign? Compose(FontFace face, int sign)
    {
        foreach (var (mark, letters) in Pairs)
        {
            var at = letters.IndexOf((char)sign);
            if (at < 0 || at % 2 > 0)
                continue;
            var (letter, accent) = (face.Glyph(letters[at + 1]), face.Glyph(mark));
            if (letter == 0 || accent == 0)
                return null;
            var size = mark == '^' ? 0.6f : 1; // meant as a sign of its own, so it is larger than the others
            var (below, above) = (face.Ink(letter), face.Ink(accent));
            var place = new Vector2(
                below.Center.X - above.Center.X * size,
                mark == '¸' ? 0 : below.Top + Gap - above.Bottom * size
            );
            return new FontSign(face, letter, face.Advance(letter), new FontAccent(accent, size, place));
        }
        return null;
    }
}
