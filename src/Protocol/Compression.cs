using System.IO.Compression;

namespace Protocol;

internal static class Compression
{
    /// <summary>More than any honest text has: a small message must not fill the memory.</summary>
    private const int Longest = 16 << 20;

    public static byte[] Compress(ReadOnlySpan<byte> text)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
        {
            gzip.Write(text);
        }
        return packed.ToArray();
    }

    public static ReadOnlySpan<byte> Decompress(byte[] packed)
    {
        using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        var text = new MemoryStream();
        var part = new byte[16 << 10];
        for (int read; (read = gzip.Read(part)) > 0; )
        {
            text.Write(part, 0, read);
            if (text.Length > Longest)
            {
                throw new InvalidDataException("The text is too long.");
            }
        }
        return text.GetBuffer().AsSpan(0, (int)text.Length);
    }
}
