using System.Text;
using Engine;

namespace Game;

/// <summary>
/// Shows plain numbers in the short form: 1234567 is 1.23B. One buffer serves all calls, so a text that is handed out
/// as a span or builder holds until the next call.
/// </summary>
public sealed class ChangeUnit
{
    private readonly char[] buffer = new char[UnitText.Longest];
    private readonly StringBuilder builder = new(UnitText.Longest);

    /// <summary>
    /// Puts a number into a label; below 1000 only its whole part. The unit may have a label of its own.
    /// Tells what the number's label shows.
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
        length += UnitText.Write(
            buffer.AsSpan(length),
            number,
            decimals,
            groups,
            hasUnitLabel ? "" : UnitText.Unit(groups)
        );
        if (hasUnitLabel)
            label_unit!.Set(UnitText.Unit(groups));
        else if (is_percent)
            buffer[length++] = '%';

        var text = buffer.AsSpan(0, length);
        label.Set(text);
        return text;
    }

    /// <summary>The short form as a text of its own. Negative numbers are written out, without a unit.</summary>
    public string GetShortString(double number, int decimals) => new(GetShort(number, decimals));

    /// <summary>As <see cref="GetShortString"/>, without making a text.</summary>
    public ReadOnlySpan<char> GetShort(double number, int decimals)
    {
        var groups = 0;
        var shown = number < 0 ? number : UnitText.Split(number, out groups);
        return buffer.AsSpan(0, UnitText.Write(buffer, shown, decimals, groups));
    }

    /// <summary>The short form between two texts, for callers that go on writing.</summary>
    public StringBuilder GetShortStringBuilder(
        double number,
        int decimals,
        string? prefix = null,
        string? suffix = null
    ) => builder.Clear().Append(prefix).Append(GetShort(number, decimals)).Append(suffix);
}
