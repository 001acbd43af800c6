/*
 * Two actions that store what a game reports about chat lines, one for complaints about other
 * players and one for the player's own lines. Both take the user number from the checked login and
 * insert and trim in the same write, so a player's rows stay bounded. Neither publishes anything.
 */
using Protocol;

namespace GameServer;

/// <summary>Keeps a player's newest reports of other players' lines for the operator.</summary>
[Action("chat_report")]
internal sealed class ChatReport(Database database, Calendar calendar) : IAction
{
    public const int MaxMessageLength = 1000;

    private const int KeptPerPlayer = 100;

    public void Answer(Request request, Reply reply)
    {
        var (user, reported) = (request.Player.User, request.Int("userNoOpp", 1, int.MaxValue));
        var (nickname, message) = (request.Text("nicknameOpp"), request.Text("chatMsg", MaxMessageLength));
        database.Write(
            request.Player,
            db =>
            {
                db.Do($"INSERT INTO chat_reports VALUES ({user}, {calendar.Epoch}, {reported}, {nickname}, {message})");
                return db.KeepNewest("chat_reports", user, KeptPerPlayer);
            }
        );
    }
}

/// <summary>Keeps a watched player's line before it is published; "PUB" 0 shows it only to its sender.</summary>
[Action("log_chat_focus")]
internal sealed class ChatLog(Database database, Calendar calendar, ChatModeration moderation) : IAction
{
    private const int KeptPerPlayer = 1000;

    public void Answer(Request request, Reply reply)
    {
        // Guild is passed as the upper bound, so a channel type added after it needs this range
        // widened.
        var (user, type) = (request.Player.User, request.Int("cht", 0, (int)ChatChannelType.Guild));
        var (channel, message) = (request.Text("cch"), request.Text("cmsg", ChatReport.MaxMessageLength));
        database.Write(
            request.Player,
            db =>
            {
                db.Do($"INSERT INTO chat_logs VALUES ({user}, {calendar.Epoch}, {type}, {channel}, {message})");
                return db.KeepNewest("chat_logs", user, KeptPerPlayer);
            }
        );
        // ChatHub.Publish asks the same setting, so a silenced player's line is treated alike on
        // both ways.
        reply["PUB"] = moderation.IsSilenced(request.Player) ? 0 : 1;
    }
}
