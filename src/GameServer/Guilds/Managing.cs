/*
 * Lets a guild's officers handle applicants, members, roles, settings and the notice, and lets
 * members mark the notice as read. A Run method first gets the caller's guild or membership,
 * naming the lowest role that will do, so the master passes where ViceMaster is asked for. Further
 * checks go through Require, which ends the request with an error key. Accepting and rejecting
 * share TakeApplication; setting and reading the notice share MarkRead.
 */
using System.Text.Json.Nodes;
using Protocol;
using static GameServer.GuildRequest;

namespace GameServer;

[Action("guild_apply_list")]
internal sealed class ListApplicants(Guilds guilds) : GuildQuery(guilds)
{
    protected override JsonNode Run(GuildRequest ask) => Roster.Applicants(ask, ask.Own(GuildRole.ViceMaster).Guild);
}

[Action("guild_apply_accept")]
internal sealed class AcceptApplicant(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask)
    {
        var guild = ask.OwnUnlockedGuild(GuildRole.ViceMaster);
        // The application is deleted before the seats are counted, so a full guild relies on the
        // refusal undoing the delete; otherwise the applicant would be neither a member nor
        // waiting.
        var applicant = RejectApplicant.TakeApplication(ask, guild.Number);
        Require(guild.FreeSeats > 0, "guild_join_member_full");
        ask.Store.Admit(applicant, guild.Number);
        return ask.OwnGuildWith(("UN", applicant));
    }
}

[Action("guild_apply_reject")]
internal sealed class RejectApplicant(Guilds guilds) : GuildAction(guilds)
{
    /// <summary>Deletes the application that the request is about, and returns whose it was.</summary>
    public static int TakeApplication(GuildRequest ask, int guild)
    {
        var applicant = ask.Fields.Int("targetUserNo");
        // The number of deleted rows doubles as the test that the application existed, so no
        // separate read is needed. The guild condition keeps officers from taking an application
        // made to another guild.
        var deleted = ask.Db.Do($"DELETE FROM guild_applications WHERE user = {applicant} AND guild = {guild}");
        Require(deleted > 0, "guild_target_gone");
        return applicant;
    }

    protected override JsonNode Run(GuildRequest ask) =>
        new JsonObject { ["UN"] = TakeApplication(ask, ask.Own(GuildRole.ViceMaster).Guild) };
}

[Action("guild_kick")]
internal sealed class KickMember(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask)
    {
        var target = ask.Target(ask.OwnGuild(GuildRole.ViceMaster));
        ask.Store.Remove(target);
        return ask.OwnGuildWith(("UN", target));
    }
}

[Action("guild_master_delegate")]
internal sealed class HandOverGuild(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask)
    {
        // The caller's role and the target are checked while the arguments are evaluated, before
        // either role changes. The old master then becomes a plain member, not a vice master.
        ask.Store.SetRole(ask.Target(ask.OwnUnlockedGuild(GuildRole.Master)), GuildRole.Master);
        ask.Store.SetRole(ask.User, GuildRole.Member);
        return ask.OwnGuildWith();
    }
}

[Action("guild_role_set")]
internal sealed class SetMemberRole(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask)
    {
        var guild = ask.OwnGuild(GuildRole.ViceMaster);
        var (target, role) = (ask.Target(guild), ask.Fields.Int("gRole", 0, (int)GuildRole.ViceMaster));
        ask.Store.SetRole(target, (GuildRole)role);
        // The count comes after the write so that it includes the new role, and naming someone who
        // is vice master already does not count twice. With a limit of 2, a third vice master
        // gives 3 and is refused, which relies on the refusal undoing the SetRole above.
        var vices = ask.Db.One<int>(
            $"SELECT count(*) FROM guild_members WHERE guild = {guild.Number} AND role = {(int)GuildRole.ViceMaster}"
        );
        Require(vices <= GuildRules.MaxViceMasters, "guild_role_set_sub_master_full");
        return new JsonObject { ["UN"] = target, ["ROLE"] = role };
    }
}

/// <summary>Vice masters may change the introduction; all else is the master's.</summary>
[Action("guild_info_set")]
internal sealed class SetGuildInfo(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask)
    {
        var guild = ask.OwnUnlockedGuild(GuildRole.ViceMaster);
        var info = ask.Info(guild.Info.Pattern);
        // The stored settings with the new description put in must equal the whole request. A vice
        // master who sends join level 10 where 5 is stored is therefore refused, even if the
        // description changed too.
        Require(
            ask.User == guild.Master || info == guild.Info with { Description = info.Description },
            "guild_no_right"
        );
        ask.Db.Do(
            $"""
            UPDATE guilds SET mark = {info.Mark}, pattern = {info.Pattern}, join_type = {(int)info.JoinType},
                join_level = {info.JoinLevel}, description = {info.Description}
            WHERE number = {guild.Number}
            """
        );
        if (info.JoinType != JoinType.Approval) // nobody would answer them any more
            ask.Db.Do($"DELETE FROM guild_applications WHERE guild = {guild.Number}");
        return ask.OwnGuildWith();
    }
}

[Action("guild_notice_set")]
internal sealed class SetGuildNotice(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask)
    {
        var guild = ask.OwnUnlockedGuild(GuildRole.ViceMaster);
        var notice = ask.PublicText("gNotice", GuildRules.MaxNoticeLength);
        ask.Db.Do(
            $"UPDATE guilds SET notice = {notice}, notice_count = notice_count + 1 WHERE number = {guild.Number}"
        );
        // This must follow the increment: MarkRead copies the guild's notice count, and the old
        // one would leave the author's own notice unread.
        ReadGuildNotice.MarkRead(ask);
        return ask.OwnGuildWith();
    }
}

[Action("guild_notice_read")]
internal sealed class ReadGuildNotice(Guilds guilds) : GuildAction(guilds)
{
    public static int MarkRead(GuildRequest ask)
    {
        // A count is stored instead of a flag, so a new notice makes every member's number
        // outdated without touching their rows: after the fourth notice, a member at 3 has one
        // unread.
        var count = ask.OwnGuild().NoticeCount;
        ask.Db.Do($"UPDATE guild_members SET notice_read = {count} WHERE user = {ask.User}");
        return count;
    }

    protected override JsonNode Run(GuildRequest ask) => new JsonObject { ["MYNCNT"] = MarkRead(ask) };
}
