using System.Diagnostics;

namespace GameServer;

/// <summary>What the operator has written into the table "settings".</summary>
internal sealed class Config(Database database)
{
    private static readonly TimeSpan CacheLifetime = TimeSpan.FromSeconds(5);

    private volatile Snapshot? cached;
    private volatile int changes;

    /// <summary>The cached rows. Every refresh makes a new list, so callers can compare by reference.</summary>
    public IReadOnlyList<KeyValuePair<string, string>> Rows
    {
        get
        {
            var (snapshot, change) = (cached, changes);
            if (snapshot?.Change != change || Stopwatch.GetElapsedTime(snapshot.Since) > CacheLifetime)
            {
                cached = snapshot = new Snapshot(
                    database.Read(db =>
                        db.All(
                            $"SELECT key, value FROM settings",
                            row => KeyValuePair.Create(row.GetString(0), row.GetString(1))
                        )
                    ),
                    Stopwatch.GetTimestamp(),
                    change
                );
            }
            return snapshot.Rows;
        }
    }

    public IEnumerable<KeyValuePair<string, string>> Of(string prefix) =>
        Rows.Where(row => row.Key.StartsWith(prefix, StringComparison.Ordinal));

    public string Text(string key, string missing) => Find(key) ?? missing;

    public int Int(string key, int missing) => int.TryParse(Find(key), out var number) ? number : missing;

    public double Number(string key, double missing) => double.TryParse(Find(key), out var number) ? number : missing;

    /// <summary>Whether a setting that lists user numbers, separated by commas or spaces, has this one.</summary>
    public bool Lists(string key, int user) => Find(key)?.Split(',', ' ').Contains($"{user}") == true;

    public void Set(string key, string value)
    {
        database.Write(db =>
            db.Do($"INSERT INTO settings VALUES ({key}, {value}) ON CONFLICT DO UPDATE SET value = excluded.value")
        );
        Interlocked.Increment(ref changes); // also outdates rows that another thread is reading now
    }

    private string? Find(string key) => Rows.FirstOrDefault(row => row.Key == key).Value;

    private sealed record Snapshot(IReadOnlyList<KeyValuePair<string, string>> Rows, long Since, int Change);
}
