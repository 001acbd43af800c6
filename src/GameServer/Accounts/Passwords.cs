using System.Security.Cryptography;
using System.Text;
using static Protocol.AccountRules;

namespace GameServer;

/// <param name="Subject">The account's id in tokens; null when there is a problem.</param>
/// <param name="Problem">The term that tells the player what is wrong.</param>
internal sealed record PasswordResult(string? Subject, string Problem = "");

/// <summary>Names and passwords. Only a slow, salted hash is stored, and guessing is limited twice.</summary>
internal sealed class Passwords(Database database, RateLimits limits, Calendar calendar)
{
    public const int AttemptsPerName = 5;
    public const int LockSeconds = 300;

    private const int Iterations = 600_000;
    private const int SaltBytes = 16;
    private const int HashBytes = 32;

    /// <param name="isNew">Creates the account, unless it exists.</param>
    public PasswordResult SignIn(string name, string password, bool isNew, string address)
    {
        name = name.Trim().ToLowerInvariant();
        if (name.Length is < MinNameLength or > MaxNameLength || !name.All(IsNameCharacter))
            return new(null, "AccountNameRule");
        if (password.Length is < MinPasswordLength or > MaxPasswordLength)
            return new(null, "AccountPasswordRule");
        if (!limits.TryCountPasswordAttempt(address))
            return new(null, "AccountLocked");

        var stored = database.Write(db => CountAttempt(db, name));
        if (stored?.Attempts > AttemptsPerName)
            return new(null, "AccountLocked");

        // An unknown name is hashed too, so that the answer takes as long.
        var salt = stored?.Salt ?? RandomNumberGenerator.GetBytes(SaltBytes);
        var hash = Hash(password, salt, stored?.Iterations ?? Iterations);
        if (stored == null && isNew)
            return Create(name, salt, hash);
        if (stored == null || !CryptographicOperations.FixedTimeEquals(hash, stored.Hash))
            return new(null, isNew ? "AccountNameTaken" : "AccountWrongPassword");
        database.Write(db => db.Do($"UPDATE passwords SET attempts = 0 WHERE name = {name}"));
        return new(stored.Subject);
    }

    private static bool IsNameCharacter(char letter) => char.IsLetterOrDigit(letter) || letter is '.' or '-' or '_';

    private static byte[] Hash(string password, byte[] salt, int iterations) =>
        Rfc2898DeriveBytes.Pbkdf2(
            Encoding.UTF8.GetBytes(password),
            salt,
            iterations,
            HashAlgorithmName.SHA256,
            HashBytes
        );

    // Counted before the password is checked, so that parallel guesses cannot pass the limit together.
    private Stored? CountAttempt(Statements db, string name)
    {
        var now = calendar.Epoch;
        db.Do(
            $"""
            UPDATE passwords SET attempts = 0, counted_since = {now}
            WHERE name = {name} AND (attempts = 0 OR counted_since <= {now - LockSeconds})
            """
        );
        db.Do($"UPDATE passwords SET attempts = attempts + 1 WHERE name = {name}");
        return db.All(
                $"SELECT subject, salt, hash, iterations, attempts FROM passwords WHERE name = {name}",
                row => new Stored(row.GetString(0), (byte[])row[1], (byte[])row[2], row.GetInt32(3), row.GetInt32(4))
            )
            .FirstOrDefault();
    }

    private PasswordResult Create(string name, byte[] salt, byte[] hash)
    {
        var subject = Guid.NewGuid().ToString("N");
        var added = database.Write(db =>
            db.Do($"INSERT OR IGNORE INTO passwords VALUES ({name}, {subject}, {salt}, {hash}, {Iterations}, 0, 0)")
        );
        return added == 1 ? new(subject) : new(null, "AccountNameTaken");
    }

    private sealed record Stored(string Subject, byte[] Salt, byte[] Hash, int Iterations, int Attempts);
}
