using System.Text.Json.Nodes;
using Protocol;
using static GameServer.GuildRequest;

namespace GameServer;

/// <summary>Guilds whose name contains a keyword; without one, a random choice of those that take newcomers.</summary>
[Action("guild_search")]
internal sealed class SearchGuilds(Guilds guilds) : GuildQuery(guilds)
{
    private const int MaxResults = 30;

    protected override JsonNode Run(GuildRequest ask)
    {
        var keyword = ask.Fields.Text("sKeyword", GuildRules.MaxNameLength).Trim();
        ask.Reply["RJSEC"] = ask.RejoinSeconds;
        // Real players' guilds come first, so that people find each other among the rivals'. The order changes every
        // second, and follows from it: a game on a clock that is set plays alike every time.
        var found =
            keyword == ""
                ? ask
                    .Store.Where($"g.join_type <> {(int)JoinType.Closed} AND NOT g.is_locked")
                    .Where(guild => guild.FreeSeats > 0)
                    .OrderBy(guild => guild.Master >= Rival.FirstUser)
                    .ThenBy(guild => Rival.Chance(guild.Number, (int)ask.Calendar.Epoch))
                : ask.Store.Where($"instr(lower(g.name), lower({keyword}))").OrderBy(guild => guild.Name.Length);
        return new JsonArray([.. found.Take(MaxResults).Select(guild => guild.ToJson())]);
    }
}

/// <summary>Joins an open guild, or applies to one that approves its members.</summary>
[Action("guild_join")]
internal class JoinGuild(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask)
    {
        ask.RequireFreeToJoin();
        var level = Profile.Of(ask.Db, ask.Fields.Player).Level;
        var guild = Choose(ask, level);
        Require(!guild.IsLocked, "guild_join_info_locked");
        Require(guild.Info.JoinType != JoinType.Closed, "guild_join_not_allowed");
        Require(level >= guild.Info.JoinLevel, "guild_join_low_level");
        Require(guild.FreeSeats > 0, "guild_join_member_full");
        if (guild.Info.JoinType == JoinType.Immediate)
        {
            ask.Store.Admit(ask.User, guild.Number);
            return ask.OwnGuildWith(("JR", (int)JoinResult.Joined));
        }
        Require(ask.Store.Apply(ask.User, guild.Number), "guild_join_already_applied");
        var applications = ask.Db.One<int>($"SELECT count(*) FROM guild_applications WHERE user = {ask.User}");
        Require(applications <= ask.Config.Int("i_guild_apply_max", 10), "guild_join_apply_limit");
        return new JsonObject { ["JR"] = (int)JoinResult.Applied };
    }

    protected virtual Guild Choose(GuildRequest ask, int level) =>
        ask.Store.Find(ask.Fields.Int("gNo")) ?? throw new RefusedException("guild_join_wrong_guild_no");
}

/// <summary>Joins the highest guild that takes the player at once.</summary>
[Action("guild_auto_join")]
internal sealed class JoinAnyGuild(Guilds guilds) : JoinGuild(guilds)
{
    protected override Guild Choose(GuildRequest ask, int level) =>
        ask.Store.FindHighestOpen(level) ?? throw new RefusedException("guild_auto_join_no_guild");
}

[Action("guild_my_apply_list")]
internal sealed class ListOwnApplications(Guilds guilds) : GuildQuery(guilds)
{
    protected override JsonNode Run(GuildRequest ask) =>
        new JsonArray([
            .. ask
                .Store.Where($"g.number IN (SELECT guild FROM guild_applications WHERE user = {ask.User})")
                .Select(guild => guild.ToJson()),
        ]);
}

/// <summary>Withdraws one application, or with the number 0 all.</summary>
[Action("guild_apply_cancel")]
internal sealed class WithdrawApplication(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask)
    {
        // Who has been accepted meanwhile learns that instead of seeing the application withdrawn.
        Require(ask.Store.MembershipOf(ask.User) == null, "guild_join_already_in_guild");
        ask.Db.Do($"DELETE FROM guild_applications WHERE user = {ask.User} AND {ask.Fields.Int("gNo")} IN (0, guild)");
        return new JsonObject();
    }
}

/// <summary>Leaves the guild. Its master can only go last, which disbands it.</summary>
[Action("guild_leave")]
internal sealed class LeaveGuild(Guilds guilds) : GuildAction(guilds)
{
    private const int Left = 1;
    private const int Disbanded = 2;

    protected override JsonNode Run(GuildRequest ask)
    {
        var isMaster = ask.Own().Role == GuildRole.Master;
        if (isMaster)
            Require(ask.OwnUnlockedGuild(GuildRole.Master).Members == 1, "guild_leave_master");
        ask.Store.Remove(ask.User);
        ask.Db.Do($"REPLACE INTO guild_departures VALUES ({ask.User}, {ask.Calendar.Epoch})");
        return new JsonObject { ["LR"] = isMaster ? Disbanded : Left };
    }
}
