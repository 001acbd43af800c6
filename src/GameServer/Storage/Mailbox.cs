using System.Globalization;
using System.Text.Json.Nodes;

namespace GameServer;

/// <summary>Mails wait here until they are claimed or their time is over.</summary>
internal static class Mailbox
{
    private const int MaxListed = 100;

    /// <param name="ends">On Korea time.</param>
    public static void Send(Statements db, int user, int type, int value, string message, DateTime ends) =>
        db.Do(
            $"""
            INSERT INTO mails (user, type, value, message, ends)
            VALUES ({user}, {type}, {value}, {message}, {Seconds(ends)})
            """
        );

    public static JsonArray List(Statements db, int user, DateTime now) =>
        [
            .. db.All(
                $"""
                SELECT number, type, value, message, ends FROM mails WHERE user = {user} AND ends > {Seconds(now)}
                ORDER BY number LIMIT {MaxListed}
                """,
                row => new JsonObject
                {
                    ["n"] = row.GetInt64(0),
                    ["t"] = row.GetInt32(1),
                    ["v"] = row.GetInt32(2),
                    ["m"] = row.GetString(3),
                    ["e"] = DateTime
                        .UnixEpoch.AddSeconds(row.GetInt64(4))
                        .ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
                }
            ),
        ];

    private static long Seconds(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalSeconds;
}
