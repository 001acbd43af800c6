namespace Engine;

/// <summary>Fills the placeholders of a text with numbers, as the language writes them, without allocating.</summary>
internal static class NumberPlaceholders
{
    /// <summary>
    /// Replaces {0} and {1}: {0} has the decimals that it needs, {0:1} has one, {0:,} none, and {0:00} at least two
    /// digits. Returns the length, or minus the buffer size to retry with.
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
                return RetrySize(into);
            length += plain.Length;
            if (plain.Length == format.Length)
                break;
            if (!Write(format[(open + 1)..close], a, b, into[length..], out var written))
                return RetrySize(into);
            length += written;
            format = format[(close + 1)..];
        }
        return length;
    }

    private static int RetrySize(Span<char> into) => -(into.Length * 2 + 32);

    private static bool Write(ReadOnlySpan<char> place, double a, double b, Span<char> into, out int written)
    {
        var value = place.StartsWith("1") ? b : a;
        Span<char> decimals = ['N', '0'];
        scoped var numberFormat = place.Length > 2 ? place[2..] : "";
        if (numberFormat.Length == 0)
            numberFormat = "#,0.####"; // more decimals would show float noise
        else if (numberFormat is ",")
            numberFormat = "#,0";
        else if (numberFormat.Length == 1 && char.IsAsciiDigit(numberFormat[0]))
        {
            decimals[1] = numberFormat[0];
            numberFormat = decimals;
        }
        return value.TryFormat(into, out written, numberFormat, Texts.Numbers);
    }
}
