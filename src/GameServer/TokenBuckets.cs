namespace GameServer;

/// <summary>
/// A bucket of tokens for each sender, refilled when it is used. The framework's limiter would wake a thread ten times
/// a second, in a process that idles for hours.
/// </summary>
internal sealed class TokenBuckets(TimeProvider time, long perPeriod, TimeSpan period, int burstPeriods = 1)
{
    private readonly Lock gate = new();
    private readonly Dictionary<string, Bucket> buckets = [];
    private readonly double capacity = (double)perPeriod * burstPeriods;
    private long lastSweep = time.GetTimestamp();

    /// <param name="count">A full bucket is enough for any.</param>
    public bool TryTake(string sender, int count = 1)
    {
        lock (gate)
        {
            var now = time.GetTimestamp();
            if (time.GetElapsedTime(lastSweep, now) >= period)
                ForgetFullBuckets(now);
            var tokens = buckets.TryGetValue(sender, out var bucket) ? TokensAt(now, bucket) : capacity;
            if (tokens < Math.Min(count, capacity))
                return false;
            buckets[sender] = new Bucket(tokens - count, now);
            return true;
        }
    }

    public void Refill(string sender)
    {
        lock (gate)
            buckets.Remove(sender);
    }

    private double TokensAt(long now, Bucket bucket) =>
        Math.Min(capacity, bucket.Tokens + perPeriod * (time.GetElapsedTime(bucket.Since, now) / period));

    private void ForgetFullBuckets(long now)
    {
        lastSweep = now;
        foreach (var (sender, bucket) in buckets)
        {
            if (TokensAt(now, bucket) >= capacity)
                buckets.Remove(sender);
        }
    }

    private readonly record struct Bucket(double Tokens, long Since);
}
