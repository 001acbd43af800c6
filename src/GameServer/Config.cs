namespace GameServer;

/// <summary>What the operator has written into the table "settings". It holds at once.</summary>
sealed class Config(Database database)
{
    public Dictionary<string, string> Of(string prefix) => database.Read(db =>
        db.All($"SELECT key, value FROM settings WHERE substr(key, 1, {prefix.Length}) = {prefix}", row => (row.GetString(0), row.GetString(1)))).ToDictionary();

    public void Set(string key, string value) =>
        database.Write(db => db.Do($"INSERT INTO settings VALUES ({key}, {value}) ON CONFLICT DO UPDATE SET value = excluded.value"));
}
