/*
 * Reads a burst from text: TryParse does the work and reports failure as false, which Parse turns
 * into a FormatException.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Engine;

/// <summary>A number of particles emitted at once, some seconds after the start. Written as "10" or "10@0.5".</summary>
public readonly record struct Burst(int Count, float Time = 0) : IParsable<Burst>
{
    public static Burst Parse(string text, IFormatProvider? how) =>
        TryParse(text, how, out var burst) ? burst : throw new FormatException($"\"{text}\" is no burst");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? how, out Burst burst)
    {
        // Stays the result of each failed parse.
        burst = default;
        var parts = (text ?? "").Split('@');
        var time = 0f;
        if (parts.Length > 2 || !int.TryParse(parts[0], CultureInfo.InvariantCulture, out var count))
            return false;
        if (parts.Length == 2 && !float.TryParse(parts[1], CultureInfo.InvariantCulture, out time))
            return false;
        burst = new Burst(count, time);
        return true;
    }
}
