using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Engine;

/// <summary>
/// The "size" attribute of a box: "104 52", "fill", "fill 96", "50% 40". A single word applies to both axes; 0 fits the
/// content.
/// </summary>
public readonly record struct BoxSize(BoxSize.Part Width, BoxSize.Part Height) : IParsable<BoxSize>
{
    /// <summary>One axis: a fraction of the parent, or a fixed length.</summary>
    public readonly record struct Part(float Share, float Length);

    public static BoxSize Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var size) ? size : throw new FormatException($"\"{text}\" is no size");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out BoxSize size)
    {
        size = default;
        var words = text?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
        if (words.Length is not (1 or 2) || !Read(words[0], out var width) || !Read(words[^1], out var height))
            return false;
        size = new BoxSize(width, height);
        return true;
    }

    private static bool Read(string word, out Part part)
    {
        part = new Part(1, 0);
        if (word == "fill")
            return true;
        var isShare = word.EndsWith('%');
        if (
            !float.TryParse(word.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            || number < 0
        )
            return false;
        part = isShare ? new Part(number / 100, 0) : new Part(0, number == 0 ? float.NaN : number);
        return true;
    }
}
