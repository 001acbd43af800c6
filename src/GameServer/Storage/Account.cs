using System.Globalization;
using Microsoft.Data.Sqlite;

namespace GameServer;

/// <summary>A player as the server knows it.</summary>
internal sealed record Account(
    int User,
    string SignIn,
    int Region,
    int Server,
    string Nickname,
    string Device,
    int Session,
    int SaveVersion,
    int Stage,
    int Jewels,
    int Guild,
    long LastSeen,
    string? Suspension,
    long ChatBanEnd,
    int ChatBanScope
)
{
    public static Account? Find(Statements db, int user) => One(db, $"SELECT * FROM accounts WHERE user = {user}");

    public static Account? Find(Statements db, string signIn) =>
        One(db, $"SELECT * FROM accounts WHERE sign_in = {signIn}");

    /// <summary>The account of a login that was checked before this transaction began.</summary>
    /// <exception cref="RefusedException">It has been deleted meanwhile.</exception>
    public static Account Get(Statements db, int user) => Find(db, user) ?? throw RefusedException.NotLoggedIn();

    public static bool Exists(Statements db, int user) => db.One<bool>($"SELECT 1 FROM accounts WHERE user = {user}");

    private static Account? One(Statements db, FormattableString sql) => db.All(sql, Read).FirstOrDefault();

    private static Account Read(SqliteDataReader row) =>
        new(
            row.GetInt32(0),
            row.GetString(1),
            row.GetInt32(2),
            row.GetInt32(3),
            row.GetString(4),
            row.GetString(5),
            row.GetInt32(6),
            row.GetInt32(7),
            row.GetInt32(8),
            row.GetInt32(9),
            row.GetInt32(10),
            row.GetInt64(11),
            row.IsDBNull(12) ? null : row.GetString(12),
            row.GetInt64(13),
            row.GetInt32(14)
        );

    /// <summary>A suspension reads "reason|start|end|…", or is just its end. Without an end it lasts until it is lifted.</summary>
    public bool IsSuspended(Calendar calendar)
    {
        if (Suspension == null)
            return false;
        var fields = Suspension.Split('|');
        var end = fields.ElementAtOrDefault(fields.Length == 1 ? 0 : 2);
        return !DateTime.TryParse(end, CultureInfo.InvariantCulture, out var time) || time > calendar.Now;
    }

    public void AddChatBan(Reply reply, Calendar calendar)
    {
        var left = Math.Max(0, ChatBanEnd - calendar.Epoch);
        reply["chatBanSec"] = left;
        reply["chatBanScope"] = left > 0 ? ChatBanScope : 0;
    }
}
