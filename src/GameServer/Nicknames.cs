using System.Security.Cryptography;
using Protocol;

namespace GameServer;

/// <summary>Who may be called what: every name is given once.</summary>
internal static class Nicknames
{
    private const int Longest = 8;
    private const int Korea = 1;
    private const int DrawsPerLength = 10;

    /// <summary>False when somebody else has that name.</summary>
    public static bool TryChoose(Statements db, string wish, int region, out string nickname)
    {
        if (wish == Wire.AnyNickname)
        {
            nickname = Draw(name => IsTaken(db, name));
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

    /// <summary>"@" and digits. Where the names of a length run short it takes another digit, so it always ends.</summary>
    public static string Draw(Func<string, bool> isTaken)
    {
        for (var draws = 0; ; draws++)
        {
            var name = "@" + RandomNumberGenerator.GetString("0123456789", Longest - 1 + draws / DrawsPerLength);
            if (!isTaken(name))
                return name;
        }
    }

    private static bool IsTaken(Statements db, string nickname) =>
        db.One<int>($"SELECT count(*) FROM accounts WHERE nickname = {nickname}") > 0;
}
