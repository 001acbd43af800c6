using System.IO.Compression;
using System.Text;

namespace Protocol;

static class Compression
{
    /// <summary>More than any honest text has: a small message must not fill the memory.</summary>
    const int Longest = 16 << 20;

    public static byte[] Compress(ReadOnlySpan<byte> text)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
        {
            gzip.Write(text);
        }
        return packed.ToArray();
    }

    public static string Decompress(byte[] packed)
    {
        using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        using var text = new MemoryStream();
        var part = new byte[16 << 10];
        for (int read; (read = gzip.Read(part)) > 0;)
        {
            text.Write(part, 0, read);
            if (text.Length > Longest)
            {
                throw new InvalidDataException("The text is too long.");
            }
        }
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }
}
