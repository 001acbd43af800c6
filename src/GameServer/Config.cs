using System.Diagnostics;

namespace GameServer;

/// <summary>What the operator has written into the table "settings".</summary>
internal sealed class Config(Database database)
{
    private static readonly TimeSpan reread = TimeSpan.FromSeconds(5);

    private volatile Known? known;

    /// <summary>Another list whenever it was read again, which happens every few seconds.</summary>
    public IReadOnlyList<KeyValuePair<string, string>> Rows
    {
        get
        {
            var now = known;
            if (now == null || Stopwatch.GetElapsedTime(now.Since) > reread)
            {
                known = now = new Known(
                    database.Read(db =>
                        db.All(
                            $"SELECT key, value FROM settings",
                            row => KeyValuePair.Create(row.GetString(0), row.GetString(1))
                        )
                    ),
                    Stopwatch.GetTimestamp()
                );
            }
            return now.Rows;
        }
    }

    public IEnumerable<KeyValuePair<string, string>> Of(string prefix) =>
        Rows.Where(row => row.Key.StartsWith(prefix, StringComparison.Ordinal));

    public void Set(string key, string value)
    {
        database.Write(db =>
            db.Do($"INSERT INTO settings VALUES ({key}, {value}) ON CONFLICT DO UPDATE SET value = excluded.value")
        );
        known = null;
    }

    private sealed record Known(IReadOnlyList<KeyValuePair<string, string>> Rows, long Since);
}
