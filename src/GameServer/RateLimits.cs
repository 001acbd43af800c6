namespace GameServer;

/// <summary>Limits what a network address sends, and what a verified account asks.</summary>
internal sealed class RateLimits(ServerOptions options)
{
    private const int BurstSeconds = 5;

    /// <summary>The players that may ask as much as they can from one address.</summary>
    private const int PlayersPerAddress = 5;

    /// <summary>A request counts once more for each further piece of this many characters.</summary>
    private const int UsualLength = 16 << 10;

    /// <summary>A request that handles a whole save counts as so many others.</summary>
    private const int WholeSaveCost = 10;
    private const int PasswordAttemptsPerMinute = 20;
    private const int PasswordAttemptsPerName = 5;

    private readonly TokenBuckets requests = new(
        options.Time,
        options.RequestsPerSecond,
        TimeSpan.FromSeconds(1),
        BurstSeconds
    );
    private readonly TokenBuckets arrivals = new(
        options.Time,
        PlayersPerAddress * (long)options.RequestsPerSecond,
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

    /// <summary>Counts what an address sends before anything is done with it, since opening a request costs most.</summary>
    /// <exception cref="TooManyRequestsException"/>
    public void CountArrival(string address, int length) => Take(arrivals, address, 1 + length / UsualLength);

    /// <exception cref="TooManyRequestsException"/>
    public void CountRequest(Account player, bool isWholeSave = false) =>
        Take(requests, $"{player.User}", isWholeSave ? WholeSaveCost : 1);

    /// <exception cref="TooManyRequestsException"/>
    public void CountNewAccount(string address) => Take(newAccounts, address);

    /// <summary>Counts by address, so that nobody can lock out an account's owner.</summary>
    public bool TryCountPasswordAttempt(string address, string name) =>
        passwordAttempts.TryTake(address) && passwordAttemptsByName.TryTake($"{address} {name}");

    public void ForgetPasswordAttempts(string address, string name) =>
        passwordAttemptsByName.Refill($"{address} {name}");

    private static void Take(TokenBuckets buckets, string sender, int cost = 1)
    {
        if (!buckets.TryTake(sender, cost))
            throw new TooManyRequestsException();
    }
}

/// <summary>Answered with "SE": the game says nothing to its player and asks again later.</summary>
internal sealed class TooManyRequestsException : Exception;
