using System.Globalization;

namespace Engine;

/// <summary>A colour with channels from 0 to 1 and straight (not premultiplied) alpha.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(0, 0, 0, 0);

    /// <summary>Reads "#RGB", "#RRGGBB", "#RRGGBBAA" or a colour's name.</summary>
    public static Color Parse(string html) =>
        TryParse(html, out var color) ? color : throw new FormatException($"\"{html}\" is no colour");

    public static bool TryParse(ReadOnlySpan<char> html, out Color color)
    {
        html = html.Trim();
        if (html.StartsWith('#'))
        {
            color = default;
            return uint.TryParse(html[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits)
                && FromHex(bits, html.Length - 1, out color);
        }
        uint? named = html switch
        {
            "white" => 0xffffff,
            "black" => 0x000000,
            "red" => 0xff0000,
            "green" => 0x008000,
            "lime" => 0x00ff00,
            "blue" => 0x0000ff,
            "yellow" => 0xffff00,
            "orange" => 0xffa500,
            "purple" => 0x800080,
            "magenta" => 0xff00ff,
            "cyan" => 0x00ffff,
            "gray" or "grey" => 0x808080,
            "silver" => 0xc0c0c0,
            _ => null,
        };
        color = named is { } rgb ? FromRgb(rgb, 0xff) : default;
        return named != null;
    }

    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color Fade(float alpha) => this with { A = A * alpha };

    private static bool FromHex(uint bits, int digits, out Color color)
    {
        color = digits switch
        {
            3 => FromRgb((bits & 0xf00) * 0x1100 | (bits & 0xf0) * 0x110 | (bits & 0xf) * 0x11, 0xff),
            6 => FromRgb(bits, 0xff),
            8 => FromRgb(bits >> 8, bits & 0xff),
            _ => default,
        };
        return digits is 3 or 6 or 8;
    }

    private static Color FromRgb(uint rgb, uint alpha) =>
        new((rgb >> 16 & 0xff) / 255f, (rgb >> 8 & 0xff) / 255f, (rgb & 0xff) / 255f, alpha / 255f);
}
