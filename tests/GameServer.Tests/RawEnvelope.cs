using System.IO.Compression;
using Protocol;

namespace GameServer.Tests;

/// <summary>Seals any bytes as whoever has the keys could, also what <see cref="Envelope"/> would never send.</summary>
internal static class RawEnvelope
{
    public static string Seal(SharedKeys keys, ReadOnlySpan<byte> content)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal))
            gzip.Write(content);
        return $"abc{new Cipher(keys).Encrypt(packed.ToArray())}xyz";
    }
}
