using System.Globalization;
using Engine;
using Protocol;

namespace Game;

public static class GuildTexts
{
    private static readonly TimeSpan OnlineSpan = TimeSpan.FromMinutes(4);

    private static readonly Dictionary<string, string> RefusalTerms = new()
    {
        ["guild_join_info_locked"] = "GuildLockedByAdmin",
        ["guild_join_low_level"] = "GuildJoinLowLevel",
        ["guild_join_wrong_guild_no"] = "GuildNotFound",
        ["guild_join_apply_limit"] = "GuildMaxApplication",
        ["guild_join_rejoin_cooltime"] = "GuildExitReJoin",
        ["guild_join_guest_not_allowed"] = "GuildGuestNotAllowed",
        ["guild_auto_join_no_guild"] = "GuildAutoJoinNoGuild",
        ["guild_join_already_applied"] = "GuildAlreadyApplied",
        ["guild_join_member_full"] = "GuildMemberFull",
        ["guild_join_already_in_guild"] = "GuildAlreadyInGuild",
        ["guild_join_not_allowed"] = "GuildJoinNotAllowed",
        ["guild_role_set_sub_master_full"] = "GuildSubMasterFull",
        ["guild_create_no_name"] = "GuildCreateName",
        ["guild_create_name_letters"] = "GuildNameLetters",
        ["guild_create_name_taken"] = "GuildNameTaken",
        ["guild_bad_word"] = "BadWordInfo",
        ["guild_info_locked"] = "GuildInfoLocked",
        ["guild_leave_master"] = "GuildMasterExit",
        ["guild_no_right"] = "GuildNoRight",
        ["guild_target_gone"] = "GuildTargetGone",
        ["guild_daily_limit"] = "GuildDoneForToday",
        ["guild_research_no_coins"] = "ErrorMaterial",
        ["guild_research_low_level"] = "GuildLevelFail",
    };

    /// <summary>Tells the player why the server has refused a guild action.</summary>
    public static void ShowRefusal(string name)
    {
        // The game completes research by itself, and tries again. The end of a membership has a message of its own.
        if (name is not ("guild_research_not_due" or "guild_not_member"))
            Notices.Toast(Texts.Get(RefusalTerms.GetValueOrDefault(name, "GuildJoinFailed")));
    }

    public static string Of(GuildRole role) =>
        Texts.Get(
            role switch
            {
                GuildRole.Master => "GuildMaster",
                GuildRole.ViceMaster => "GuildViceMaster",
                _ => "GuildMember",
            }
        );

    public static string JoinTerms(GuildInfo guild) =>
        !Enum.IsDefined(guild.JoinType) ? ""
        : guild is { JoinLevel: > 1, JoinType: not JoinType.Closed }
            ? Phrases.List([Of(guild.JoinType), JoinLevel(guild)])
        : Of(guild.JoinType);

    public static string JoinLevel(GuildInfo guild) => LevelText.Of(guild.JoinLevel) + "+";

    public static string Seats(GuildInfo guild, string separator = " / ") =>
        guild.MemberCount + separator + guild.Capacity;

    public static bool IsOnline(GuildMember member) => Since(member.LastLogin) <= OnlineSpan;

    public static string LastLogin(string time) =>
        Since(time) switch
        {
            null => "-",
            { } away when away <= OnlineSpan => Texts.Get("Online"),
            { TotalHours: < 1 } away => Texts.Format("MinAgo", away.Minutes),
            { TotalDays: < 1 } away => Texts.Format("HoursAgo", away.Hours),
            { } away => Texts.Format("DaysAgo", away.Days),
        };

    public static string RejoinTime(long seconds) =>
        Texts.Format("GuildRejoinRemainTime", seconds / 3600, seconds < 60 ? 1 : seconds % 3600 / 60);

    private static string Of(JoinType type) => Texts.Get($"{type}Join");

    private static TimeSpan? Since(string time) =>
        DateTime.TryParse(time, CultureInfo.InvariantCulture, out var then) ? QVTime.Ins.Now - then : null;
}
