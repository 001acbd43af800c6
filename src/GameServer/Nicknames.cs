using System.Security.Cryptography;
using Protocol;

namespace GameServer;

/// <summary>Validates and generates unique nicknames.</summary>
internal static class Nicknames
{
    public const int MaxLength = 8;

    private const int DrawsPerLength = 10;

    /// <summary>False when somebody else has that name.</summary>
    public static bool TryChoose(Statements db, string requestedName, int region, out string nickname)
    {
        if (requestedName == Wire.AnyNickname)
        {
            nickname = Draw(name => IsTaken(db, name));
            return true;
        }
        nickname = requestedName.Trim();
        Check(nickname, region);
        return !IsTaken(db, nickname);
    }

    /// <exception cref="RefusedException">The name breaks a rule.</exception>
    public static void Check(string nickname, int region, int maxLength = MaxLength)
    {
        if (nickname == "" || nickname.EnumerateRunes().Sum(rune => rune.IsAscii ? 1 : 2) > maxLength)
            throw new RefusedException("account_register_nickname_length_error");
        if (!nickname.All(c => AccountRules.AllowsInNickname(c, region)))
            throw new RefusedException("account_nickname_char_error");
        if (!nickname.All(AccountRules.IsNameLetter))
            throw new RefusedException("account_nickname_special_error");
        if (WordFilter.ContainsBadWord(nickname))
            throw new RefusedException("account_register_nickname_wrong_error");
    }

    /// <summary>
    /// A free name of "@" and digits. It grows by a digit after repeated collisions, so the search ends.
    /// </summary>
    public static string Draw(Func<string, bool> isTaken)
    {
        for (var draws = 0; ; draws++)
        {
            var name = "@" + RandomNumberGenerator.GetString("0123456789", MaxLength - 1 + draws / DrawsPerLength);
            if (!isTaken(name))
                return name;
        }
    }

    /// <summary>Names that differ only in capitals are one.</summary>
    public static bool IsTaken(Statements db, string nickname, int exceptBy = 0) =>
        RivalNames.Contains(nickname)
        || db.One<bool>($"SELECT 1 FROM folded_nicknames WHERE name = lower({nickname}) AND user <> {exceptBy}");

    /// <summary>Notes a player's new name where <see cref="IsTaken"/> looks for it.</summary>
    public static void Fold(Statements db, int user, string nickname) =>
        db.Do($"REPLACE INTO folded_nicknames VALUES ({user}, lower({nickname}))");
}
