using System.Text;
using Engine;

namespace Game;

/// <summary>
/// Formats numbers in the short form: 1234567 is 1.23B. All calls share one buffer, so a returned span or builder is
/// valid only until the next call.
/// </summary>
public sealed class ChangeUnit
{
    private readonly char[] buffer = new char[UnitText.Longest];
    private readonly StringBuilder builder = new(UnitText.Longest);

    /// <summary>
    /// Writes a number to a label, below 1000 only its integer part. The unit may go to a second label. Returns the
    /// text of the number's label.
    /// </summary>
    public ReadOnlySpan<char> Check_number_unit_(
        double number_origin,
        Label label,
        bool is_percent = false,
        Label? label_unit = null,
        bool round_first = false,
        bool sign_demical = false
    )
    {
        var number = UnitText.Split(Math.Abs(number_origin), out var groups);
        if (groups == 0)
            number = sign_demical ? Math.Round(number, 2) : Math.Truncate(number);
        else if (is_percent && sign_demical)
            number = Math.Round(number, 2);

        var hasUnitLabel = label_unit.IsAlive();
        var decimals = hasUnitLabel || round_first || (is_percent && !sign_demical) ? 1 : 2;
        var length = 0;
        if (number_origin < 0)
            buffer[length++] = '-';
        length += UnitText.Write(buffer.AsSpan(length), number, decimals, hasUnitLabel ? "" : UnitText.Unit(groups));
        if (hasUnitLabel)
            label_unit!.Set(UnitText.Unit(groups));
        else if (is_percent)
            buffer[length++] = '%';

        var text = buffer.AsSpan(0, length);
        label.Set(text);
        return text;
    }

    /// <summary>The short form as a new string. Negative numbers are written out, without a unit.</summary>
    public string GetShortString(double number, int decimals) => new(GetShort(number, decimals));

    /// <summary>Like <see cref="GetShortString"/>, without allocating.</summary>
    public ReadOnlySpan<char> GetShort(double number, int decimals)
    {
        var groups = 0;
        var shown = number < 0 ? number : UnitText.Split(number, out groups);
        return buffer.AsSpan(0, UnitText.Write(buffer, shown, decimals, groups));
    }

    /// <summary>The short form with a prefix and suffix, in a builder that the caller may append to.</summary>
    public StringBuilder GetShortStringBuilder(
        double number,
        int decimals,
        string? prefix = null,
        string? suffix = null
    ) => builder.Clear().Append(prefix).Append(GetShort(number, decimals)).Append(suffix);
}
