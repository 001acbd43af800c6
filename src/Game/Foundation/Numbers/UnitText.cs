using System.Globalization;

namespace Game;

/// <summary>
/// How large numbers are written everywhere: at most three digits, decimals that are cut and never rounded, and the
/// letters of the unit: A for thousands, B for millions … Z, AA, AB. Nothing here leaves garbage.
/// </summary>
public static class UnitText
{
    /// <summary>Room enough for any number that is written here.</summary>
    public const int Longest = 40;

    private static readonly string[] Letters = [.. Enumerable.Range(0, 128).Select(Spell)];

    /// <summary>Lifts 57.999999999999993, which is what 0.58 makes of itself, over the edge before it is cut. Large amounts may show a hair less.</summary>
    private const double Noise = 1 + 1e-14;

    private static readonly double[] Powers =
    [
        .. Enumerable.Range(0, 309).Select(exponent => double.Parse($"1e{exponent}")),
    ];

    /// <summary>The letters of the unit that stands for so many groups of three digits.</summary>
    public static string Unit(int groups) =>
        groups < 0 ? ""
        : groups < Letters.Length ? Letters[groups]
        : Spell(groups);

    /// <summary>The number in its highest unit: 1234567 is 1.234567 with 2 groups of digits beneath.</summary>
    public static double Split(double number, out int groups)
    {
        groups = 0;
        if (!(number >= 1000) || !double.IsFinite(number))
            return number;
        groups = (int)Math.Log10(number) / 3;
        if (number < Power(3 * groups))
            groups--;
        else if (number >= Power(3 * groups + 3))
            groups++;
        return number / Power(3 * groups);
    }

    /// <summary>Writes a value, cut to so many decimals and without needless zeros, and its unit. Tells the length.</summary>
    public static int Write(Span<char> to, double value, int decimals, int groups) =>
        Write(to, value, decimals, groups, Unit(groups));

    /// <summary>As above, with another text for the unit.</summary>
    internal static int Write(Span<char> to, double value, int decimals, int groups, string unit)
    {
        var length = WriteNumber(to, groups == 0 ? value * Noise : value, decimals);
        unit.CopyTo(to[length..]);
        return length + unit.Length;
    }

    /// <summary>Ten to this power.</summary>
    internal static double Power(int exponent) =>
        (uint)exponent < (uint)Powers.Length ? Powers[exponent] : Math.Pow(10, exponent);

    private static int WriteNumber(Span<char> to, double value, int decimals)
    {
        var cut = Math.Truncate(value * Power(decimals));
        int length;
        if (Math.Abs(cut) >= 1e15 || decimals > 15)
        {
            (cut / Power(decimals)).TryFormat(to, out length, default, CultureInfo.InvariantCulture);
            return length;
        }
        // What is cut has few digits: writing them is far less work than printing a fraction.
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
        to[length++] = '.';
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
