using System.Threading.RateLimiting;

namespace GameServer;

/// <summary>Limits requests by verified account, or else by network address.</summary>
internal sealed class RateLimits(ServerOptions options) : IDisposable
{
    private const int BurstSeconds = 5;
    private const int PasswordAttemptsPerMinute = 20;

    private readonly PartitionedRateLimiter<string> requests = Buckets(
        options.RequestsPerSecond,
        TimeSpan.FromSeconds(1),
        BurstSeconds
    );
    private readonly PartitionedRateLimiter<string> newAccounts = Buckets(
        options.NewAccountsPerHour,
        TimeSpan.FromHours(1),
        1
    );
    private readonly PartitionedRateLimiter<string> passwordAttempts = Buckets(
        PasswordAttemptsPerMinute,
        TimeSpan.FromMinutes(1),
        1
    );

    /// <exception cref="TooManyRequestsException"/>
    public void CountRequest(Account? player, string address) =>
        Take(requests, player == null ? address : $"user {player.User}");

    /// <exception cref="TooManyRequestsException"/>
    public void CountNewAccount(string address) => Take(newAccounts, address);

    public bool TryCountPasswordAttempt(string address) => TryTake(passwordAttempts, address);

    public void Dispose()
    {
        requests.Dispose();
        newAccounts.Dispose();
        passwordAttempts.Dispose();
    }

    private static void Take(PartitionedRateLimiter<string> limiter, string sender)
    {
        if (!TryTake(limiter, sender))
            throw new TooManyRequestsException();
    }

    private static bool TryTake(PartitionedRateLimiter<string> limiter, string sender)
    {
        using var lease = limiter.AttemptAcquire(sender);
        return lease.IsAcquired;
    }

    private static PartitionedRateLimiter<string> Buckets(int perPeriod, TimeSpan period, int burstPeriods)
    {
        var bucket = new TokenBucketRateLimiterOptions
        {
            TokenLimit = int.CreateSaturating((long)perPeriod * burstPeriods),
            TokensPerPeriod = perPeriod,
            ReplenishmentPeriod = period,
        };
        return PartitionedRateLimiter.Create<string, string>(sender =>
            RateLimitPartition.GetTokenBucketLimiter(sender, _ => bucket)
        );
    }
}

/// <summary>Answered with "SE": the game says nothing to its player and asks again later.</summary>
internal sealed class TooManyRequestsException : Exception;
