using Protocol;

namespace GameServer;

/// <summary>What a game asks every few minutes: mails, rank, time, and how often each period has turned over.</summary>
[Action("game_main_check_all")]
internal sealed class MainCheck(
    Database database,
    Calendar calendar,
    Config config,
    GameSettings settings,
    Leaderboards boards,
    Gifts gifts,
    Guilds guilds
) : IAction
{
    /// <summary>A running game polls more often than this, so a longer gap counts as time offline.</summary>
    private const int MinOfflineSeconds = 300;

    /// <summary>Far above what a game pays for, as it first subtracts what was played while it had no server.</summary>
    private const int MaxOfflineSeconds = 30 * 86400;

    public void Answer(Request request, Reply reply)
    {
        var player = request.Player;
        var now = calendar.Epoch;
        var known = request.Long("lastEpoTime");
        var (today, since, logoutReason) = database.Write(
            player,
            db =>
            {
                var today = PlayDay.Begin(db, calendar);
                gifts.SendDue(db, player.User, today.Day);
                db.Do($"UPDATE accounts SET last_seen = {now} WHERE user = {player.User}");
                return (
                    today,
                    StartOfAbsence(db, player, known),
                    db.One<string>($"DELETE FROM forced_logouts WHERE user = {player.User} RETURNING reason")
                );
            }
        );
        var away = since == 0 ? 0 : now - since;
        reply.Lists.Add(database.Read(db => Mailbox.List(db, player.User, calendar.Now)));
        reply["npt"] = away < MinOfflineSeconds ? 0 : Math.Min(away, MaxOfflineSeconds);
        reply["msr"] = database.Read(db => boards.RankOf(db, Board.Stage, player));
        reply["gdNo"] = guilds.NumberOf(player);
        reply["nup"] = request.Int("cvc") < config.Int("server_newest_game", 0) ? 1 : 0;
        reply["epoTime"] = now;
        Add("Day", calendar.Days with { Number = today.Day });
        Add("Week1", calendar.Weeks); // by the date, as the raids are
        Add("Week2", calendar.Seasons);
        Add("Month", calendar.Months with { Number = today.Month });
        reply["weekCnt"] = today.Week;
        player.AddChatBan(reply, calendar);
        settings.AddTo(reply, request);
        if (logoutReason != null)
        {
            reply["qv_action"] = "force_logout";
            reply["reason"] = logoutReason;
        }

        void Add(string name, Period period)
        {
            reply["re" + name] = period.Number;
            reply["rest" + name] = period.Rest;
        }
    }

    /// <summary>A game that names the same answer twice has missed one, so its absence is still owed.</summary>
    /// <param name="known">The time in the last answer that the game has applied; 0 before its first.</param>
    private static long StartOfAbsence(Statements db, Account player, long known)
    {
        var since =
            db.One<long?>($"SELECT since FROM checks WHERE user = {player.User} AND known = {known} AND known > 0")
            ?? player.LastSeen;
        db.Do($"REPLACE INTO checks VALUES ({player.User}, {known}, {since})");
        return since;
    }
}
