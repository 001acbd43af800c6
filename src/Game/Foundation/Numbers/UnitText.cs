using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Formats large numbers without allocating: at most three digits, truncated (never rounded) decimals, and the unit's
/// letters: A for thousands, B for millions … Z, AA, AB.
/// </summary>
public static class UnitText
{
    /// <summary>A buffer size that fits any number written here.</summary>
    public const int Longest = 40;

    private static readonly string[] Letters = [.. Enumerable.Range(0, 128).Select(Spell)];

    /// <summary>
    /// Compensates rounding errors before truncating: 4.6 times 100 is 459.99999999999994. Not applied to long numbers,
    /// of which it would change digits.
    /// </summary>
    private const double RoundingGuard = 1 + 1e-14;

    private static readonly double[] Powers =
    [
        .. Enumerable.Range(0, 309).Select(exponent => double.Parse($"1e{exponent}")),
    ];

    /// <summary>The unit's letters for a number of three-digit groups.</summary>
    public static string Unit(int groups) =>
        groups < 0 ? ""
        : groups < Letters.Length ? Letters[groups]
        : Spell(groups);

    /// <summary>Scales a number to its highest unit: 1234567 gives 1.234567 and 2 groups.</summary>
    public static double Split(double number, out int groups)
    {
        groups = 0;
        if (!(number >= StartOf(1)) || !double.IsFinite(number))
            return number;
        groups = (int)Math.Log10(number) / 3;
        if (number < StartOf(groups))
            groups--;
        else if (number >= StartOf(groups + 1))
            groups++;
        return number / Power(3 * groups);
    }

    /// <summary>Writes a value, truncated and without trailing zeros, and its unit. Returns the length.</summary>
    public static int Write(Span<char> to, double value, int decimals, int groups) =>
        Write(to, value, decimals, Unit(groups));

    /// <summary>Writes a value with a custom unit text.</summary>
    internal static int Write(Span<char> to, double value, int decimals, string unit)
    {
        var length = WriteNumber(to, Math.Abs(value) < 1e9 ? value * RoundingGuard : value, decimals);
        unit.CopyTo(to[length..]);
        return length + unit.Length;
    }

    /// <summary>Ten to this power.</summary>
    internal static double Power(int exponent) =>
        (uint)exponent < (uint)Powers.Length ? Powers[exponent] : Math.Pow(10, exponent);

    // A product of 999.9999999999999 is written as 1000, so it already needs the next unit.
    private static double StartOf(int groups) => Power(3 * groups) / RoundingGuard;

    private static int WriteNumber(Span<char> to, double value, int decimals)
    {
        var cut = Math.Truncate(value * Power(decimals));
        int length;
        if (Math.Abs(cut) >= 1e15 || decimals > 15)
        {
            (cut / Power(decimals)).TryFormat(to, out length, default, Texts.Numbers);
            return length;
        }
        // The truncated value has few digits, and writing them as integers is much faster than formatting a double.
        var digits = (long)cut;
        var scale = (long)Power(decimals);
        var fraction = Math.Abs(digits % scale);
        length = 0;
        if (digits < 0)
            to[length++] = '-';
        Math.Abs(digits / scale).TryFormat(to[length..], out var written, default, CultureInfo.InvariantCulture);
        length += written;
        if (fraction == 0)
            return length;
        to[length++] = Texts.Numbers.NumberDecimalSeparator[0];
        while (fraction > 0)
        {
            scale /= 10;
            to[length++] = (char)('0' + fraction / scale);
            fraction %= scale;
        }
        return length;
    }

    private static string Spell(int groups)
    {
        var text = "";
        for (; groups > 0; groups = (groups - 1) / 26)
            text = (char)('A' + (groups - 1) % 26) + text;
        return text;
    }
}
