/*
 * Formats each placeholder itself, because string.Format asks GetFormat for an ICustomFormatter
 * and gets this object back.
 */
using System.Globalization;

namespace Engine;

/// <summary>Fills a term's placeholders. Whole numbers get the language's separators: "1,500 diamonds".</summary>
internal sealed class TermFormat(NumberFormatInfo numbers) : IFormatProvider, ICustomFormatter
{
    public NumberFormatInfo Numbers => numbers;

    public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : numbers.GetFormat(type);

    /// <summary>
    /// A format in the placeholder wins. Without one only int and long get N0, and null gives an
    /// empty text.
    /// </summary>
    public string Format(string? format, object? value, IFormatProvider? provider) =>
        value is IFormattable number
            ? number.ToString(format ?? (value is int or long ? "N0" : null), numbers)
            : value?.ToString() ?? "";
}
