using Engine;

namespace Game;

/// <summary>
/// A number far beyond what a double holds: a mantissa from 1 to 10 and a power of ten. Raid damage and scores are
/// such numbers; a score is stored and sent as its logarithm (<see cref="ToFloat"/>).
/// </summary>
public readonly struct BigNumber : IComparable<BigNumber>, IEquatable<BigNumber>, ISpanFormattable
{
    /// <summary>If exponents differ by more than this, adding the smaller number has no effect.</summary>
    private const int Precision = 15;

    private readonly double value;
    private readonly int power;

    public BigNumber(double v, int p)
    {
        if (v == 0 || !double.IsFinite(v))
            return;
        // One decade at a time: this rounding must match that of the scores already stored.
        for (; Math.Abs(v) >= 10; p++)
            v /= 10;
        for (; Math.Abs(v) < 1; p--)
            v *= 10;
        value = v;
        power = p;
    }

    public static BigNumber Zero => default;

    public static BigNumber FromDouble(double v)
    {
        if (v == 0 || !double.IsFinite(v))
            return Zero;
        var exponent = (int)Math.Floor(Math.Log10(Math.Abs(v)));
        return new(v / UnitText.Power(exponent), exponent);
    }

    /// <summary>The number with this logarithm. A logarithm of 0 or less means no score and gives zero.</summary>
    public static BigNumber FromFloat(float logarithm)
    {
        if (!(logarithm > 0) || float.IsInfinity(logarithm))
            return Zero;
        var whole = MathF.Floor(logarithm);
        return new(Math.Pow(10, logarithm - whole), (int)whole);
    }

    /// <summary>The logarithm, as scores are stored and sent; 0 for zero and less.</summary>
    public float ToFloat() => value <= 0 ? 0 : (float)(Math.Log10(value) + power);

    public double ToDouble() =>
        power switch
        {
            > 308 => value * double.PositiveInfinity,
            < -308 => 0,
            _ => value * Math.Pow(10, power),
        };

    public static BigNumber operator +(BigNumber a, BigNumber b)
    {
        if (a.value == 0)
            return b;
        if (b.value == 0)
            return a;
        if (a.power < b.power)
            (a, b) = (b, a);
        var gap = a.power - b.power;
        return gap > Precision ? a : new(a.value + b.value / UnitText.Power(gap), a.power);
    }

    public static BigNumber operator -(BigNumber a, BigNumber b) => a + new BigNumber(-b.value, b.power);

    public static BigNumber operator *(BigNumber a, BigNumber b) => new(a.value * b.value, a.power + b.power);

    public static BigNumber operator /(BigNumber a, BigNumber b)
    {
        if (b.value != 0)
            return new(a.value / b.value, a.power - b.power);
        Log.Error("BigNumber", "Divide by zero");
        return Zero;
    }

    public static BigNumber operator +(BigNumber a, double b) => a + FromDouble(b);

    public static BigNumber operator -(BigNumber a, double b) => a - FromDouble(b);

    public static BigNumber operator *(BigNumber a, double b) => a * FromDouble(b);

    public static BigNumber operator /(BigNumber a, double b) => a / FromDouble(b);

    public static bool operator <(BigNumber a, BigNumber b) => a.CompareTo(b) < 0;

    public static bool operator >(BigNumber a, BigNumber b) => a.CompareTo(b) > 0;

    public static bool operator <=(BigNumber a, BigNumber b) => a.CompareTo(b) <= 0;

    public static bool operator >=(BigNumber a, BigNumber b) => a.CompareTo(b) >= 0;

    public static bool operator ==(BigNumber a, BigNumber b) => a.Equals(b);

    public static bool operator !=(BigNumber a, BigNumber b) => !a.Equals(b);

    public int CompareTo(BigNumber other)
    {
        var sign = Math.Sign(value);
        if (sign != Math.Sign(other.value))
            return sign.CompareTo(Math.Sign(other.value));
        return power == other.power ? value.CompareTo(other.value) : sign * power.CompareTo(other.power);
    }

    public bool Equals(BigNumber other) => value == other.value && power == other.power;

    public override bool Equals(object? obj) => obj is BigNumber other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(value, power);

    public override string ToString() => ToString(3);

    /// <summary>The number with its unit, truncated to the given decimals: 1.234A.</summary>
    public string ToString(int decimals)
    {
        Span<char> text = stackalloc char[UnitText.Longest];
        return new(text[..Write(text, decimals)]);
    }

    /// <summary>
    /// Like <see cref="ToString(int)"/>, into a buffer of at least <see cref="UnitText.Longest"/>. Returns the length.
    /// </summary>
    public int Write(Span<char> to, int decimals = 3)
    {
        var groups = Math.Max(power / 3, 0);
        return UnitText.Write(to, value * UnitText.Power(power - 3 * groups), decimals, groups);
    }

    /// <summary>In interpolated strings the format is the number of decimals: <c>$"{score:2}"</c>.</summary>
    public bool TryFormat(
        Span<char> destination,
        out int charsWritten,
        ReadOnlySpan<char> format,
        IFormatProvider? provider
    )
    {
        Span<char> text = stackalloc char[UnitText.Longest];
        text = text[..Write(text, format.IsEmpty ? 3 : int.Parse(format, provider))];
        var fits = text.TryCopyTo(destination);
        charsWritten = fits ? text.Length : 0;
        return fits;
    }

    public string ToString(string? format, IFormatProvider? formatProvider) =>
        ToString(string.IsNullOrEmpty(format) ? 3 : int.Parse(format, formatProvider));
}
