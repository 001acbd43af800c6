using Engine;

namespace Game;

internal static class ShortNumbers
{
    /// <summary>Shows a number in the game's short form, such as "x 84.2C", without allocating.</summary>
    public static void Short(this Label label, double number, int decimals = 2, ReadOnlySpan<char> before = default)
    {
        Span<char> text = stackalloc char[UnitText.Longest + before.Length];
        before.CopyTo(text);
        var length = UnitText.Write(text[before.Length..], UnitText.Split(number, out var groups), decimals, groups);
        label.Set(text[..(before.Length + length)]);
    }
}
