using System.Text;
using Protocol;

namespace Game;

/// <summary>The characters allowed in nicknames, and those that may stand in the field while a name is typed.</summary>
public static class NicknameCharPolicy
{
    /// <summary>The term shown when a character is refused.</summary>
    public const string FailTermKey = "NicknameFailCharKR";

    private const int UnknownRegion = 6;

    public static int GetCurrentRegion() => Identity.Ins.Region is >= 1 and var region ? region : UnknownRegion;

    public static bool IsAllowedChar(char c, int region) => AccountRules.AllowsInNickname(c, region);

    /// <summary>Also allows single Hangul letters, which appear while a syllable is being typed.</summary>
    public static bool IsAllowedCharForTyping(char c, int region) => IsAllowedChar(c, region) || IsHangulJamo(c);

    public static bool ContainsDisallowedChar(string text, int region) => text.Any(c => !IsAllowedChar(c, region));

    /// <summary>Removes the characters that may not even be typed.</summary>
    public static string Filter(string text, int region) =>
        string.Concat(text.Where(c => IsAllowedCharForTyping(c, region)));

    /// <summary>Composes decomposed Hangul letters, which some keyboards produce, into syllables.</summary>
    public static string NormalizeForCheck(string text)
    {
        var whole = new StringBuilder(text.Length);
        foreach (var c in text)
        {
            if (whole.Length > 0 && Compose(whole[^1], c) is { } syllable)
                whole[^1] = syllable;
            else
                whole.Append(c);
        }
        return whole.ToString();
    }

    // A syllable's index is (initial x 21 + vowel) x 28 + final, where 0 means no final letter.
    private static char? Compose(char before, char c) =>
        (before, c) switch
        {
            (>= '\u1100' and <= '\u1112', >= '\u1161' and <= '\u1175') => (char)(
                '\uAC00' + ((before - '\u1100') * 21 + c - '\u1161') * 28
            ),
            (>= '\uAC00' and <= '\uD7A3', >= '\u11A8' and <= '\u11C2') when (before - '\uAC00') % 28 == 0 => (char)(
                before + c - '\u11A7'
            ),
            _ => null,
        };

    private static bool IsHangulJamo(char c) =>
        c
            is (>= '\u1100' and <= '\u11FF')
                or (>= '\u3131' and <= '\u318E')
                or (>= '\uA960' and <= '\uA97C')
                or (>= '\uD7B0' and <= '\uD7FB');
}
