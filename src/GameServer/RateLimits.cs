namespace GameServer;

/// <summary>Limits requests by verified account, or else by network address.</summary>
internal sealed class RateLimits(ServerOptions options)
{
    private const int BurstSeconds = 5;
    private const int PasswordAttemptsPerMinute = 20;
    private const int PasswordAttemptsPerName = 5;

    private readonly TokenBuckets requests = new(
        options.Time,
        options.RequestsPerSecond,
        TimeSpan.FromSeconds(1),
        BurstSeconds
    );
    private readonly TokenBuckets newAccounts = new(options.Time, options.NewAccountsPerHour, TimeSpan.FromHours(1));
    private readonly TokenBuckets passwordAttempts = new(
        options.Time,
        PasswordAttemptsPerMinute,
        TimeSpan.FromMinutes(1)
    );
    private readonly TokenBuckets passwordAttemptsByName = new(
        options.Time,
        PasswordAttemptsPerName,
        TimeSpan.FromMinutes(5)
    );

    /// <exception cref="TooManyRequestsException"/>
    public void CountRequest(Account? player, string address) =>
        Take(requests, player == null ? address : $"user {player.User}");

    /// <exception cref="TooManyRequestsException"/>
    public void CountNewAccount(string address) => Take(newAccounts, address);

    /// <summary>Counts by address, so that nobody can lock out an account's owner.</summary>
    public bool TryCountPasswordAttempt(string address, string name) =>
        passwordAttempts.TryTake(address) && passwordAttemptsByName.TryTake($"{address} {name}");

    public void ForgetPasswordAttempts(string address, string name) =>
        passwordAttemptsByName.Refill($"{address} {name}");

    private static void Take(TokenBuckets buckets, string sender)
    {
        if (!buckets.TryTake(sender))
            throw new TooManyRequestsException();
    }
}

/// <summary>Answered with "SE": the game says nothing to its player and asks again later.</summary>
internal sealed class TooManyRequestsException : Exception;
