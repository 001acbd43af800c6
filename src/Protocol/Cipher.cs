/*
 * Turns bytes into authenticated Base64 text and back. Encrypt writes IV, cipher text and tag into
 * one array and Decrypt cuts it apart by the same sizes, so the layout must change in both.
 */
using System.Security.Cryptography;

namespace Protocol;

/// <summary>AES-256-CBC with a random IV, then HMAC-SHA256; the tag is checked before decrypting.</summary>
public sealed class Cipher(SharedKeys keys)
{
    private const int VectorSize = 16;
    private const int BlockSize = 16;
    private const int TagSize = 32;

    /// <summary>Returns IV, cipher text and tag in Base64.</summary>
    public string Encrypt(ReadOnlySpan<byte> plain)
    {
        using var aes = Aes.Create();
        aes.Key = keys.Encryption;
        // Padding always adds 1 to 16 bytes: 16 or 20 plain bytes both give 32 of cipher text, 80
        // with IV and tag.
        var wire = new byte[VectorSize + aes.GetCiphertextLengthCbc(plain.Length) + TagSize];
        var vector = wire.AsSpan(0, VectorSize);
        RandomNumberGenerator.Fill(vector);
        aes.EncryptCbc(plain, vector, wire.AsSpan(VectorSize));
        // The tag covers the IV too, since a changed IV would alter the first decrypted block.
        HMACSHA256.HashData(keys.Tag, wire.AsSpan(0, wire.Length - TagSize), wire.AsSpan(wire.Length - TagSize));
        return Convert.ToBase64String(wire);
    }

    public byte[] Decrypt(ReadOnlySpan<char> text)
    {
        var wire = Bytes(text);
        // Even empty input encrypts to one block, so nothing valid is below 64 bytes.
        if (wire.Length < VectorSize + BlockSize + TagSize)
            throw new CryptographicException("QV_CryptoAuth : wire too short");
        var signed = wire[..^TagSize];
        if (!CryptographicOperations.FixedTimeEquals(HMACSHA256.HashData(keys.Tag, signed), wire[^TagSize..]))
            throw new CryptographicException("QV_CryptoAuth : HMAC mismatch");
        using var aes = Aes.Create();
        aes.Key = keys.Encryption;
        return aes.DecryptCbc(signed[VectorSize..], signed[..VectorSize]);
    }

    private static Span<byte> Bytes(ReadOnlySpan<char> text)
    {
        var bytes = new byte[text.Length / 4 * 3 + 3];
        return Convert.TryFromBase64Chars(text, bytes, out var length)
            ? bytes.AsSpan(0, length)
            : throw new FormatException("This is no Base64 text.");
    }
}
