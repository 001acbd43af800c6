using System.Buffers;
using System.Buffers.Binary;
using System.IO.Compression;

namespace Protocol;

public static class Compression
{
    public static bool IsCompressed(ReadOnlySpan<byte> bytes) => bytes is [0x1f, 0x8b, 0x08, ..];

    public static byte[] Compress(ReadOnlySpan<byte> text)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
            gzip.Write(text);
        return packed.ToArray();
    }

    /// <summary>Inflates into a pooled buffer, which is valid while <paramref name="read"/> runs.</summary>
    /// <exception cref="InvalidDataException">It is no gzip data, or inflates to the limit or more.</exception>
    public static T Decompress<T>(byte[] packed, int maxBytes, Func<ReadOnlySpan<byte>, T> read)
    {
        // Gzip ends with the text's length. A buffer for the longest text would stay in memory for every thread.
        var announced = packed.Length < 4 ? 0 : BinaryPrimitives.ReadUInt32LittleEndian(packed.AsSpan(^4..));
        if (announced >= maxBytes)
            throw new InvalidDataException("The text is too long.");
        var limit = (int)announced + 1;
        var buffer = ArrayPool<byte>.Shared.Rent(limit);
        try
        {
            using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
            var length = gzip.ReadAtLeast(buffer.AsSpan(0, limit), limit, throwOnEndOfStream: false);
            return length < limit
                ? read(buffer.AsSpan(0, length))
                : throw new InvalidDataException("The text is too long.");
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }
}
