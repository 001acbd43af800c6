namespace GameServer;

/// <summary>Golden jewels by mail for every player: a welcome gift, then an allowance on each day played.</summary>
internal sealed class Gifts(Config config, Calendar calendar)
{
    private const int MailDays = 30;

    public void SendDue(Statements db, int user, int today)
    {
        var last = db.One<int?>($"SELECT day FROM gift_days WHERE user = {user}");
        if (last == today)
            return;
        db.Do($"REPLACE INTO gift_days VALUES ({user}, {today})");
        var (code, jewels, ends) =
            last == null
                ? (MailTable.Welcome, config.Int("server_welcome_jewels", 300), Mailbox.Never)
                : (MailTable.Allowance, config.Int("server_daily_jewels", 50), calendar.Now.AddDays(MailDays));
        if (jewels > 0)
            Mailbox.Send(db, user, code, jewels, "", ends);
    }
}
