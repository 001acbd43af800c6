/*
 * Mixes, saturates, parses and prints colours. Mix and Saturate both hand a formula to Each, which
 * applies it to red, green and blue, rounds and clamps the results, and makes the colour opaque.
 */
using SkiaSharp;

namespace ContentBuilder;

/// <summary>The colour arithmetic of the paper look.</summary>
internal static class Tint
{
    private static readonly SKColor Sun = new(0xff, 0xf0, 0xc4);
    private static readonly SKColor Ink = new(0x1d, 0x1a, 0x33);

    public static SKColor ToSun(this SKColor c, double share) => c.Mix(Sun, share);

    public static SKColor ToInk(this SKColor c, double share) => c.Mix(Ink, share);

    public static SKColor Mix(this SKColor a, SKColor b, double share) =>
        Each(a, (v, channel) => v + (channel(b) - v) * share);

    /// <summary>Moves a colour away from its grey; hue and lightness stay, and the saturation stops at 1.</summary>
    public static SKColor Saturate(this SKColor c, double factor)
    {
        var most = Math.Max(c.Red, Math.Max(c.Green, c.Blue)) / 255.0;
        var least = Math.Min(c.Red, Math.Min(c.Green, c.Blue)) / 255.0;
        // Black and white would divide 0 by 0 below, and a grey has no hue to strengthen.
        if (most == least)
            return c;
        var middle = (most + least) / 2;
        var saturation = (most - least) / (middle <= 0.5 ? most + least : 2 - most - least);
        var grey = middle * 255;
        // The cap stops where a channel reaches 0 or 255. For (200, 100, 100) grey is 150 and the
        // cap 2.1: a factor of 1.5 gives (225, 75, 75), a factor of 3 only (255, 45, 45).
        return Each(c, (v, _) => grey + (v - grey) * Math.Min(factor, 1 / saturation));
    }

    public static string Html(this SKColor c) => $"#{c.Red:x2}{c.Green:x2}{c.Blue:x2}";

    /// <summary>
    /// Takes only #rgb and #rrggbb; SKColor's own parser also accepts forms with alpha or without
    /// the #.
    /// </summary>
    public static bool TryParse(string text, out SKColor colour)
    {
        colour = default;
        return text is ['#', ..] && text.Length is 4 or 7 && SKColor.TryParse(text, out colour);
    }

    private static SKColor Each(SKColor c, Func<double, Func<SKColor, double>, double> change)
    {
        byte Channel(Func<SKColor, double> of) => (byte)Math.Clamp(Math.Round(change(of(c), of)), 0, 255);
        return new(Channel(x => x.Red), Channel(x => x.Green), Channel(x => x.Blue));
    }
}
