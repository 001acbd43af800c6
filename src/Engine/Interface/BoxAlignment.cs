using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>The "at" attribute of a box: "top right", "center", or with an offset "left 8 0".</summary>
public readonly record struct BoxAlignment(Align At, Vector2 Offset) : IParsable<BoxAlignment>
{
    public static BoxAlignment Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var alignment)
            ? alignment
            : throw new FormatException($"\"{text}\" is no place in a box");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out BoxAlignment alignment)
    {
        alignment = default;
        var words = text?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
        var named = words.TakeWhile(w => char.IsLetter(w[0])).ToArray();
        var offset = Vector2.Zero;
        if (
            words.Length > named.Length
            && (words.Length != named.Length + 2 || !Read(words[^2], out offset.X) || !Read(words[^1], out offset.Y))
        )
            return false;
        var name = string.Concat(named.Length == 2 && named[0] is "left" or "right" ? named.Reverse() : named);
        if (!Enum.TryParse<Align>(name == "" ? "Center" : name, ignoreCase: true, out var at))
            return false;
        alignment = new BoxAlignment(at, offset);
        return true;
    }

    private static bool Read(string word, out float number) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
