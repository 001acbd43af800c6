using System.Text;
using System.Text.Json;

namespace Protocol;

/// <summary>
/// A sign-in service's word that this is the player it calls <paramref name="Subject"/>. Without an outside service the
/// game issues it itself; the server takes it only when it was made with the shared keys, and not for long.
/// All players of a server have those keys, so the subject must be something that others can't guess.
/// </summary>
public sealed record SignInToken(int LoginType, string Subject, DateTimeOffset Ends)
{
    public string Seal(Cipher cipher) => cipher.Encrypt(JsonSerializer.SerializeToUtf8Bytes(this));

    public static SignInToken? Open(string text, Cipher cipher, DateTimeOffset now)
    {
        try
        {
            var token = JsonSerializer.Deserialize<SignInToken>(Encoding.UTF8.GetString(cipher.Decrypt(text)));
            return token is { Subject.Length: > 0 } && token.Ends > now ? token : null;
        }
        catch (Exception damage)
            when (damage is FormatException or JsonException or System.Security.Cryptography.CryptographicException)
        {
            return null;
        }
    }
}
