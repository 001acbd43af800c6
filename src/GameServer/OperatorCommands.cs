using System.Globalization;

namespace GameServer;

/// <summary>Adds a mail or a coupon from the command line, also while the server runs.</summary>
internal static class OperatorCommands
{
    public const string Usage = """
        GameServer [--data DIR] mail NICKNAME|* MAILCODE VALUE DAYS [MESSAGE]
        GameServer [--data DIR] coupon WORD MAILCODE VALUE DAYS
        """;

    private const int MaxDays = 36_500;

    /// <summary>Returns whether anything was added, and what to tell the operator.</summary>
    public static (bool IsDone, string Report) Run(string[] args, Database database, Calendar calendar)
    {
        if (
            args is not [var command, var name, var codeText, var valueText, var daysText, .. var message]
            || !int.TryParse(codeText, CultureInfo.InvariantCulture, out var code)
            || !int.TryParse(valueText, CultureInfo.InvariantCulture, out var value)
            || !int.TryParse(daysText, CultureInfo.InvariantCulture, out var days)
            || days is < 1 or > MaxDays
        )
            return (false, Usage);
        if (!MailTable.Contains(code))
            return (false, $"MailItemDatabase.json has no mail code {code}.");
        return database.Write(db => command == "mail" ? SendMails(db) : AddCoupon(db));

        (bool, string) SendMails(Statements db)
        {
            var users = db.All(
                $"SELECT user FROM accounts WHERE nickname = {name} OR {name} = '*'",
                row => row.GetInt32(0)
            );
            Mailbox.Send(db, users, code, value, string.Join(' ', message), calendar.Now.AddDays(days));
            return (users.Count > 0, $"Mails sent: {users.Count}.");
        }

        (bool, string) AddCoupon(Statements db)
        {
            var ends = calendar.Epoch + (long)TimeSpan.FromDays(days).TotalSeconds;
            return db.Do($"INSERT OR IGNORE INTO coupons VALUES ({name}, {code}, {value}, {ends})") > 0
                ? (true, $"Coupon {name} added.")
                : (false, $"Coupon {name} exists already.");
        }
    }
}
