using System.Text.Json.Nodes;

namespace GameServer;

/// <summary>
/// The players' progress, value by value with the version of the save that brought it. So it doesn't matter in which order
/// saves arrive, or how often: the newest value of each cell stays.
/// </summary>
static class SavedCells
{
    public static void Merge(Statements db, int user, int version, JsonObject cells)
    {
        db.Do($"""
            INSERT INTO cells (user, key, value, version)
            SELECT {user}, key, value, {version} FROM json_each({cells.ToJsonString()}) WHERE true
            ON CONFLICT (user, key) DO UPDATE SET value = excluded.value, version = excluded.version WHERE excluded.version >= version
            """);
        db.Do($"""
            UPDATE accounts SET save_version = max(save_version, {version}), stage = coalesce((SELECT value FROM cells WHERE user = {user} AND key = 'stgClear'), stage)
            WHERE user = {user}
            """);
    }

    public static JsonObject Of(Statements db, int user) =>
        JsonNode.Parse(db.One<string>($"SELECT json_group_object(key, value) FROM cells WHERE user = {user}")!)!.AsObject();
}
