using System.Security.Cryptography;
using System.Text;
using Protocol;

namespace GameServer;

/// <summary>
/// Who may speak for which player. A device is known to an account since it was made there, or since a sign-in service
/// vouched for it. Each login gets a key that can be computed again but not guessed; a login on another device ends it.
/// </summary>
internal sealed class Logins(Database database, string secretFile)
{
    private readonly byte[] secret = Convert.FromHexString(
        OwnerFile.ReadOrMake(secretFile, () => RandomNumberGenerator.GetHexString(64))
    );

    public string KeyOf(Account account) =>
        Convert.ToHexStringLower(
            HMACSHA256.HashData(secret, Encoding.UTF8.GetBytes($"{account.User} {account.Session} {account.Device}"))
        );

    /// <exception cref="RefusedException">The login is missing, suspended, or over.</exception>
    public Account Check(int user, string key)
    {
        var account =
            database.Read(db => Account.Find(db, user))
            ?? throw new RefusedException("account_login_check_validation_error_3");
        if (
            !CryptographicOperations.FixedTimeEquals(
                Encoding.UTF8.GetBytes(key),
                Encoding.UTF8.GetBytes(KeyOf(account))
            )
        )
        {
            throw new RefusedException(
                key.Length == 0
                    ? "account_login_check_validation_error_3"
                    : "account_login_check_validation_duplicate_access"
            );
        }
        RefuseSuspended(account);
        return account;
    }

    public static void RefuseSuspended(Account account)
    {
        if (account.Suspension != null)
        {
            throw new RefusedException($"account_login_check_validation_ban:{account.Suspension}");
        }
    }

    public static void Trust(Statements db, string signIn, string device) =>
        db.Do($"INSERT OR IGNORE INTO devices VALUES ({signIn}, {device})");

    public static bool IsTrusted(Statements db, string signIn, string device) =>
        db.One<int>($"SELECT count(*) FROM devices WHERE sign_in = {signIn} AND device = {device}") > 0;
}
