using System.Text.Json;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>
/// A mail is listed until it is claimed or expires. The game pays it and notes its number in a ring of saved cells. A
/// claimed mail is kept until its number is seen there, since the answer to the claim may have been lost.
/// </summary>
internal static class Mailbox
{
    private const int MaxListed = 100;
    private const int RestoredDays = 7;

    /// <summary>The end of a mail that does not expire.</summary>
    public static DateTime Never => DateTime.MaxValue;

    public static IEnumerable<string> RingKeys =>
        Enumerable.Range(1, MailRules.RingSize).Select(slot => $"gotMailNo{slot}");

    /// <summary>Games remember the numbers they have paid, so not even a restored backup may give one again.</summary>
    private static long LeastNewNumber => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <summary>Returns the mail's number.</summary>
    /// <param name="type">A code of content/data/social/MailItemDatabase.json, which says what the mail pays.</param>
    /// <param name="message">Shown by rows that use the server's message; translated if it is a term.</param>
    /// <param name="ends">On Korea time.</param>
    public static long Send(Statements db, int user, int type, long value, string message, DateTime ends) =>
        Send(db, [user], type, value, message, ends)[0];

    /// <summary>Sends the same mail to many players with one statement, which takes a tenth of the time.</summary>
    public static List<long> Send(
        Statements db,
        List<int> users,
        int type,
        long value,
        string message,
        DateTime ends
    ) =>
        db.All(
            $"""
            INSERT INTO mails SELECT
                max({LeastNewNumber}, ifnull((SELECT seq + 1 FROM sqlite_sequence WHERE name = 'mails'), 0)) + key,
                value, {type}, {value}, {message}, {Seconds(ends)}
            FROM json_each({JsonSerializer.Serialize(users)})
            RETURNING number
            """,
            row => row.GetInt64(0)
        );

    /// <summary>Those of older servers ended after a month.</summary>
    public static void KeepWelcomeGifts(Statements db) =>
        db.Do($"UPDATE mails SET ends = {Seconds(Never)} WHERE type = {MailTable.Welcome} AND ends < {Seconds(Never)}");

    public static JsonArray List(Statements db, int user, DateTime now) =>
        [
            .. Read(
                    db,
                    $"""
                    SELECT number, type, value, message, ends FROM mails m WHERE user = {user} AND ends > {Seconds(now)}
                        AND NOT EXISTS (SELECT 1 FROM mail_claims c WHERE c.number = m.number AND NOT is_restored)
                    ORDER BY number LIMIT {MaxListed}
                    """
                )
                .Select(mail => new JsonObject
                {
                    ["n"] = mail.Number,
                    ["t"] = mail.Type,
                    ["v"] = mail.Value,
                    ["m"] = mail.Message,
                    // The seconds left, which no time zone can shift.
                    ["e"] = mail.Ends == Seconds(Never) ? 0 : mail.Ends - Seconds(now),
                }),
        ];

    /// <summary>
    /// The oldest first. Claimed mails are among them, expired or not, so that a repeated claim gets the same answer.
    /// </summary>
    public static List<Mail> Claimable(Statements db, int user, DateTime now) =>
        Read(
            db,
            $"""
            SELECT number, type, value, message, ends FROM mails WHERE user = {user}
                AND (ends > {Seconds(now)} OR number IN (SELECT number FROM mail_claims WHERE user = {user}))
            ORDER BY number
            """
        );

    /// <summary>Golden jewels are the server's to pay, and only the first claim of a mail pays them.</summary>
    public static void Claim(Statements db, int user, Mail mail)
    {
        if (db.Do($"UPDATE mail_claims SET is_restored = 0 WHERE number = {mail.Number}") > 0)
            return;
        db.Do($"INSERT INTO mail_claims VALUES ({mail.Number}, {user}, 0)");
        var jewels = MailTable.JewelsOf(mail.Type, mail.Value);
        db.Do($"UPDATE accounts SET jewels = max(0, min(jewels + {jewels}, {int.MaxValue})) WHERE user = {user}");
    }

    /// <summary>
    /// Deletes the claimed mails whose rewards are in the player's cloud save. It runs before every claim, since only a
    /// claim makes the game overwrite a number in its ring.
    /// </summary>
    public static void DeletePaid(Statements db, int user)
    {
        var claimed = Claimed(db, user);
        if (claimed.Count == 0)
            return;
        var cells = SaveSummary.Of(db, user);
        foreach (var number in claimed.Intersect(RingKeys.Select(key => cells[key].Number<long>())))
        {
            db.Do($"DELETE FROM mails WHERE number = {number}");
            db.Do($"DELETE FROM mail_claims WHERE number = {number}");
        }
    }

    /// <summary>Lists the claimed mails again that the game has not received, and returns how many they are.</summary>
    public static int Restore(Statements db, int user, IEnumerable<long> received, DateTime now)
    {
        var restored = 0;
        foreach (var number in Claimed(db, user).Except(received))
        {
            if (db.Do($"UPDATE mail_claims SET is_restored = 1 WHERE number = {number} AND NOT is_restored") == 0)
                continue;
            db.Do($"UPDATE mails SET ends = max(ends, {Seconds(now.AddDays(RestoredDays))}) WHERE number = {number}");
            restored++;
        }
        return restored;
    }

    private static List<long> Claimed(Statements db, int user) =>
        db.All($"SELECT number FROM mail_claims WHERE user = {user}", row => row.GetInt64(0));

    private static List<Mail> Read(Statements db, FormattableString sql) =>
        db.All(
            sql,
            row => new Mail(row.GetInt64(0), row.GetInt32(1), row.GetInt64(2), row.GetString(3), row.GetInt64(4))
        );

    private static long Seconds(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalSeconds;
}

internal sealed record Mail(long Number, int Type, long Value, string Message, long Ends);
