using System.Buffers;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Protocol;

/// <summary>
/// The last field of a request: MD5 over the texts of all other values, the password and the game's version.
/// </summary>
internal sealed class RequestDigest
{
    public const string Field = "chk";

    private readonly ArrayBufferWriter<byte> values = new();

    public void Add(JsonValueKind kind, string text) =>
        Add(
            kind switch
            {
                JsonValueKind.Null => "null",
                JsonValueKind.True => "True",
                JsonValueKind.False => "False",
                _ => text,
            }
        );

    public string Finish(string password, string version)
    {
        Add(password);
        Add(version);
        return Convert.ToHexStringLower(MD5.HashData(values.WrittenSpan));
    }

    private void Add(string text) => Encoding.UTF8.GetBytes(text, values);
}
