using System.Security.Cryptography;
using System.Text.Json;

namespace Protocol;

/// <summary>The secrets that clients share with their server.</summary>
public sealed record SharedKeys(byte[] Encryption, byte[] Tag, string Password)
{
    private const int KeySize = 32;

    /// <summary>Where a server keeps them, inside its data folder.</summary>
    public const string FileName = "keys.json";

    public static SharedKeys New() =>
        new(
            RandomNumberGenerator.GetBytes(KeySize),
            RandomNumberGenerator.GetBytes(KeySize),
            RandomNumberGenerator.GetHexString(KeySize, lowercase: true)
        );

    /// <summary>The keys in a file, which is made with new ones when there is none.</summary>
    public static SharedKeys ReadOrMake(string path, Action<string> repaired) =>
        SecretFile.ReadOrMake(path, () => JsonSerializer.Serialize(New()), Parse, repaired);

    public static SharedKeys Read(string path) => Parse(File.ReadAllText(path));

    private static SharedKeys Parse(string text) =>
        JsonSerializer.Deserialize<SharedKeys>(text)
            is { Encryption.Length: KeySize, Tag.Length: KeySize, Password.Length: > 0 } keys
            ? keys
            : throw new InvalidDataException($"{FileName} holds no keys of a server.");

    // Nothing that prints this record may show what it holds.
    public override string ToString() => nameof(SharedKeys);
}
