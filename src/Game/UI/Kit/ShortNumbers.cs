/*
 * Writes numbers and times into labels through buffers on the stack, so that frequent updates
 * build no strings.
 */
using Engine;

namespace Game;

internal static class ShortNumbers
{
    /// <summary>Shows a number in the game's short form, such as "x 84.2C", without allocating.</summary>
    public static void Short(
        this Label label,
        double number,
        int decimals = 2,
        ReadOnlySpan<char> before = default,
        ReadOnlySpan<char> after = default
    )
    {
        // Room for the longest unit text plus both affixes; the slice at the end passes on just
        // the part that was filled.
        Span<char> text = stackalloc char[UnitText.Longest + before.Length + after.Length];
        before.CopyTo(text);
        var length =
            before.Length
            + UnitText.Write(text[before.Length..], UnitText.Split(number, out var groups), decimals, groups);
        after.CopyTo(text[length..]);
        label.Set(text[..(length + after.Length)]);
    }

    /// <summary>Shows seconds as "00:42", with hours as "00:42:10".</summary>
    public static void Clock(this Label label, float seconds, bool hours = false)
    {
        // Rounds up, so 41.2 seconds reads "00:42" and zero appears once no time is left; negative
        // times become zero.
        var whole = Math.Max(0, (int)MathF.Ceiling(seconds));
        Span<char> text = ['0', '0', ':', '0', '0', ':', '0', '0'];
        Write(text, whole / 3600);
        Write(text[3..], whole / 60 % 60);
        Write(text[6..], whole % 60);
        // 3725 seconds fill the buffer with "01:02:05"; without hours, the slice from index 3
        // leaves "02:05".
        label.Set(hours ? text : text[3..]);

        static void Write(Span<char> to, int two) =>
            (to[0], to[1]) = ((char)('0' + two / 10 % 10), (char)('0' + two % 10));
    }
}
