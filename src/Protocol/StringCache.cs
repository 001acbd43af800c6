using System.Text;

namespace Protocol;

/// <summary>
/// Decodes short texts to strings that are shared between requests. Every full save has the same thousands of keys, and
/// collecting their copies took most of the server's time. Its size is fixed, and a collision only costs a new string.
/// </summary>
public static class StringCache
{
    private const int MaxLength = 40;
    private const int Slots = 1 << 17;

    private static readonly string?[] Strings = new string?[Slots];

    public static string Decode(ReadOnlySpan<byte> utf8)
    {
        if (utf8.Length > MaxLength)
            return Encoding.UTF8.GetString(utf8);
        var hash = new HashCode();
        hash.AddBytes(utf8);
        ref var slot = ref Strings[hash.ToHashCode() & (Slots - 1)];
        return slot is { } known && Ascii.Equals(utf8, known) ? known : slot = Encoding.UTF8.GetString(utf8);
    }
}
