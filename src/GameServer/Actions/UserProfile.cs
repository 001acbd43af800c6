/*
 * Looks a user number up among the stored accounts first and then among the rivals, and adds one
 * JSON profile to the reply's lists, all in a single database read.
 */
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>Another player's profile; "FD" is 0 when there is no such player.</summary>
[Action("user_profile_show")]
internal sealed class UserProfile(Database database, Calendar calendar, Rivals rivals, Leaderboards boards) : IAction
{
    public void Answer(Request request, Reply reply) =>
        reply.Lists.Add(database.Read(db => Find(db, request.Int("tUN"), request.Player.Region)));

    private JsonObject Find(Statements db, int user, int region)
    {
        var guild = GuildStore.GuildNameOf(db, user);
        if (Account.Find(db, user) is { } player)
            return Profile
                .Of(db, player)
                .ToJson(boards.RankOf(db, Board.Stage, player), Scores.BestPower(db, player), guild);
        // A rival's profile is worked out for the calendar's current day, and its rank is taken in
        // the asking player's region.
        if (rivals.Find(user)?.ProfileOn(calendar.Days.Number) is not { } rival)
            return new() { ["FD"] = 0 };
        return rival.ToJson(boards.StageRankOf(db, region, rival), rival.Power, guild);
    }
}
