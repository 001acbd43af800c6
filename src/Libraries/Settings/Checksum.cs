using System.Numerics;
using System.Runtime.InteropServices;

namespace Libraries;

internal static class Checksum
{
    public const int Length = 8;

    /// <summary>A CRC as eight hexadecimal digits.</summary>
    public static string Of(ReadOnlySpan<byte> bytes)
    {
        var sum = uint.MaxValue;
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (var word in words)
            sum = BitOperations.Crc32C(sum, word);
        foreach (var rest in bytes[(words.Length * sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return (~sum).ToString("x8");
    }
}
