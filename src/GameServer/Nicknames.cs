using System.Security.Cryptography;
using Protocol;

namespace GameServer;

/// <summary>Who may be called what: every name is given once.</summary>
internal static class Nicknames
{
    private const int Longest = 8,
        Korea = 1;

    private static readonly string[] animals =
    [
        "Fox",
        "Owl",
        "Jay",
        "Lynx",
        "Hawk",
        "Wren",
        "Wolf",
        "Bear",
        "Hare",
        "Crow",
        "Swan",
        "Mole",
        "Newt",
        "Puma",
        "Kite",
        "Stag",
    ];

    /// <summary>False when somebody else has that name.</summary>
    public static bool TryChoose(Statements db, string wish, int region, out string nickname)
    {
        if (wish == Wire.AnyNickname)
        {
            do
            {
                nickname =
                    $"{RandomNumberGenerator.GetItems<string>(animals, 1)[0]}{RandomNumberGenerator.GetInt32(10_000):0000}";
            } while (IsTaken(db, nickname));
            return true;
        }
        nickname = wish.Trim();
        if (nickname.EnumerateRunes().Sum(sign => sign.IsAscii ? 1 : 2) is 0 or > Longest)
        {
            throw new RefusedException("account_register_nickname_length_error");
        }
        if (
            nickname.Any(c =>
                char.IsControl(c)
                || (region == Korea && !char.IsAsciiLetterOrDigit(c) && c is not (>= '\uAC00' and <= '\uD7A3'))
            )
        )
        {
            throw new RefusedException("account_nickname_char_error");
        }
        return !IsTaken(db, nickname);
    }

    private static bool IsTaken(Statements db, string nickname) =>
        db.One<int>($"SELECT count(*) FROM accounts WHERE nickname = {nickname}") > 0;
}
