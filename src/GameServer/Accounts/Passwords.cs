using System.Security.Cryptography;
using System.Text;
using static Protocol.AccountRules;

namespace GameServer;

/// <param name="Subject">The account's id in tokens; null when there is a problem.</param>
/// <param name="Problem">The term that tells the player what is wrong.</param>
internal sealed record PasswordResult(string? Subject, string Problem = "");

/// <summary>
/// Names and passwords. Only a slow, salted hash is stored. Guessing is limited by the guesser's address, and never locks
/// the owner out.
/// </summary>
internal sealed class Passwords(Database database, RateLimits limits)
{
    private const int Iterations = 600_000;
    private const int SaltBytes = 16;
    private const int HashBytes = 32;

    /// <summary>A hash takes a quarter of a second.</summary>
    private readonly ConcurrencyLimit hashing = new(Environment.ProcessorCount / 4);

    /// <param name="isNew">Creates the account, unless it exists.</param>
    public async Task<PasswordResult> SignIn(string name, string password, bool isNew, string address)
    {
        name = name.Trim().ToLowerInvariant();
        if (name.Length is < MinNameLength or > MaxNameLength || !name.All(IsNameCharacter))
            return new(null, "AccountNameRule");
        if (password.Length is < MinPasswordLength or > MaxPasswordLength)
            return new(null, "AccountPasswordRule");
        // Counted before it waits, so that parallel guesses neither pass the limit together nor fill the queue.
        if (!limits.TryCountPasswordAttempt(address, name))
            return new(null, "AccountLocked");

        using var turn = await hashing.Enter();
        var stored = database.Read(db => Find(db, name));

        // An unknown name is hashed too, so that the answer takes as long.
        var salt = stored?.Salt ?? RandomNumberGenerator.GetBytes(SaltBytes);
        var hash = await Hash(password, salt, stored?.Iterations ?? Iterations);
        var subject =
            stored == null ? (isNew ? Create(name, salt, hash) : null)
            : CryptographicOperations.FixedTimeEquals(hash, stored.Hash) ? stored.Subject
            : null;
        if (subject == null)
            return new(null, isNew ? "AccountNameTaken" : "AccountWrongPassword");
        limits.ForgetPasswordAttempts(address, name);
        return new(subject);
    }

    private static bool IsNameCharacter(char letter) => char.IsLetterOrDigit(letter) || letter is '.' or '-' or '_';

    // On a thread of its own, since the pool has only one for each core to begin with.
    private static Task<byte[]> Hash(string password, byte[] salt, int iterations) =>
        Task.Factory.StartNew(
            () =>
                Rfc2898DeriveBytes.Pbkdf2(
                    Encoding.UTF8.GetBytes(password),
                    salt,
                    iterations,
                    HashAlgorithmName.SHA256,
                    HashBytes
                ),
            CancellationToken.None,
            TaskCreationOptions.LongRunning,
            TaskScheduler.Default
        );

    private static Stored? Find(Statements db, string name) =>
        db.All(
                $"SELECT subject, salt, hash, iterations FROM passwords WHERE name = {name}",
                row => new Stored(row.GetString(0), (byte[])row[1], (byte[])row[2], row.GetInt32(3))
            )
            .FirstOrDefault();

    /// <summary>Returns the account's subject, or null when the name has been taken meanwhile.</summary>
    private string? Create(string name, byte[] salt, byte[] hash)
    {
        var subject = Guid.NewGuid().ToString("N");
        // The last two columns are no longer used.
        var added = database.Write(db =>
            db.Do($"INSERT OR IGNORE INTO passwords VALUES ({name}, {subject}, {salt}, {hash}, {Iterations}, 0, 0)")
        );
        return added == 1 ? subject : null;
    }

    private sealed record Stored(string Subject, byte[] Salt, byte[] Hash, int Iterations);
}
