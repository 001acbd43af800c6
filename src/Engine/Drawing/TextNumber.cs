using System.Globalization;

namespace Engine;

/// <summary>Writes numbers into a text without leaving garbage.</summary>
internal static class TextNumber
{
    /// <summary>
    /// Fills the places {0} and {1}: {0} in short, {0:1} with one decimal, {0:00} with two digits at least, {0:,} in thousands.
    /// Gives the length, or the room that is needed as a negative number.
    /// </summary>
    public static int Write(ReadOnlySpan<char> format, double a, double b, Span<char> into)
    {
        var length = 0;
        while (format.Length > 0)
        {
            var open = format.IndexOf('{');
            var close = format.IndexOf('}');
            var plain = open >= 0 && close > open ? format[..open] : format;
            if (!plain.TryCopyTo(into[length..]))
                return Short(into);
            length += plain.Length;
            if (plain.Length == format.Length)
                break;
            if (!Write(format[(open + 1)..close], a, b, into[length..], out var written))
                return Short(into);
            length += written;
            format = format[(close + 1)..];
        }
        return length;
    }

    private static int Short(Span<char> into) => -(into.Length * 2 + 32);

    private static bool Write(ReadOnlySpan<char> place, double a, double b, Span<char> into, out int written)
    {
        var value = place.StartsWith("1") ? b : a;
        Span<char> decimals = ['F', '0'];
        scoped var how = place.Length > 2 ? place[2..] : "";
        if (how.Length == 0)
            how = Math.Abs(value) < 1e7 ? "G7" : "0"; // seven digits leave out what a float does not know
        else if (how is ",")
            how = "#,0";
        else if (how.Length == 1 && char.IsAsciiDigit(how[0]))
        {
            decimals[1] = how[0];
            how = decimals;
        }
        return value.TryFormat(into, out written, how, CultureInfo.InvariantCulture);
    }
}
