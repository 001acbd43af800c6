using System.Security.Cryptography;
using System.Text;
using Protocol;

namespace GameServer;

/// <summary>The key that only the server has. What it signs can be checked later, but not made by any client.</summary>
internal sealed class ServerSecret(string path, Action<string> repaired)
{
    private const int KeyBytes = 32;

    private readonly byte[] key = SecretFile.ReadOrMake(
        path,
        () => RandomNumberGenerator.GetHexString(2 * KeyBytes),
        Parse,
        repaired
    );

    public string Sign(string text) => Convert.ToHexStringLower(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(text)));

    public bool HasSigned(string text, string signature) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Sign(text)), Encoding.UTF8.GetBytes(signature));

    private static byte[] Parse(string text) =>
        Convert.FromHexString(text.Trim()) is { Length: KeyBytes } key
            ? key
            : throw new FormatException("The key has the wrong length.");
}
