using System.Collections.Frozen;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace GameServer;

/// <summary>
/// The cells of a player's save that the server itself reads. Each save copies them into a row of their own, so that no
/// action unpacks a whole save to look at a few.
/// </summary>
internal static class SaveSummary
{
    public const string Schema =
        "CREATE TABLE IF NOT EXISTS save_summaries (user INTEGER PRIMARY KEY, cells TEXT NOT NULL)";

    private static readonly FrozenSet<string> Keys =
    [
        .. Scores.Keys,
        .. Mailbox.RingKeys,
        .. Profile.Keys,
        Research.CoinKey,
    ];

    /// <summary>Empty before the first save, and when the row is damaged, until the next one.</summary>
    public static JsonObject Of(Statements db, int user) =>
        db.One<string>($"SELECT cells FROM save_summaries WHERE user = {user} AND json_valid(cells)") is { } cells
            ? JsonNode.Parse(cells)!.AsObject()
            : [];

    public static Dictionary<string, string> Read(SavedCells save) => save.Find(Keys);

    public static int Store(Statements db, int user, Dictionary<string, string> cells) =>
        db.Do($"REPLACE INTO save_summaries VALUES ({user}, {JsonSerializer.Serialize(cells)})");

    /// <summary>Summarises the saves that a server without this table has stored.</summary>
    public static void AddMissing(Database database)
    {
        var users = database.Read(db =>
            db.All(
                $"SELECT user FROM saves WHERE user NOT IN (SELECT user FROM save_summaries)",
                row => row.GetInt32(0)
            )
        );
        foreach (var user in users)
            database.Write(db => Store(db, user, Read(SavedCells.Of(db, user))));
    }
}
