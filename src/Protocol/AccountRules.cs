using System.Security.Cryptography;
using System.Text;

namespace Protocol;

/// <summary>How a login has ended.</summary>
public enum LoginStatus
{
    LoggedIn = 0,
    NoAccount = 1,

    /// <summary>Another run has logged in meanwhile. The reply names it, so that the game can ask again.</summary>
    NewestRunUnknown = 2,
    NicknameTaken = 99,
}

/// <summary>What game and server agree on about names, passwords and the sign-in in a browser.</summary>
public static class AccountRules
{
    public const int MinNameLength = 3;
    public const int MaxNameLength = 32;
    public const int MinPasswordLength = 8;
    public const int MaxPasswordLength = 128;

    public const string RelayPath = "/applepc/";
    public const string RelayNodeSuffix = ".json";
    public const int RelaySeconds = 300;

    /// <summary>
    /// What names that other players read are made of. Single Hangul letters are left out, since some are blank and
    /// others look like a whole syllable.
    /// </summary>
    public static bool IsNameLetter(char c) =>
        char.IsLetterOrDigit(c) && c is not ((>= '\u1100' and <= '\u11FF') or '\u3164' or '\uFFA0');

    /// <summary>What a region restricts besides: Korea to digits, Latin letters and whole Hangul syllables.</summary>
    public static bool AllowsInNickname(char c, int region) =>
        region != (int)PlayerRegion.Korea || char.IsAsciiLetterOrDigit(c) || c is >= '\uAC00' and <= '\uD7A3';

    /// <summary>The browser sees only this hash; the game proves with the nonce that it began the sign-in.</summary>
    public static string HashNonce(string nonce) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(nonce)));
}
