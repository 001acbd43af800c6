using System.Text.Json.Nodes;
using Protocol;

namespace Game;

// What the master and the vice masters do. The server checks every right again.
public sealed partial class GuildManager
{
    private const string MemberTopic = "member";

    /// <summary>In the order of their applications.</summary>
    public IReadOnlyList<GuildMember> Applicants { get; private set; } = [];
    public string ApplicantsEmptyNote => EmptyNote("guild_apply_list", "GuildNoApplicants");

    public bool IsGuildManager => OwnRole >= GuildRole.ViceMaster;
    public bool CanViewGuildWaitList => IsGuildManager && Own?.JoinType == JoinType.Approval;

    public bool CanManage(GuildMember member) =>
        IsGuildManager && member.Role != GuildRole.Master && member.User != QVServerAction.OwnUser;

    /// <summary>Says so when all places are taken.</summary>
    public bool CheckViceMasterPlace() =>
        Allows(Members.Count(m => m.Role == GuildRole.ViceMaster) < GuildRules.MaxViceMasters, "GuildSubMasterFull");

    /// <summary>Says so when the operator has locked the guild.</summary>
    public bool CheckEditable() => AllowsChange("GuildInfoLocked");

    public void RequestApplicants()
    {
        if (CanViewGuildWaitList)
            Load("guild_apply_list", [], answer => ReceiveApplicants(answer.Rows.Select(row => GuildMember.Read(row))));
    }

    public void ReceiveApplicants(IEnumerable<GuildMember> applicants) => Applicants = [.. applicants];

    public void AnswerApplicant(int user, bool accepts) =>
        Ask(
            accepts ? "guild_apply_accept" : "guild_apply_reject",
            About(user),
            answer =>
            {
                ReceiveApplicants(Applicants.Where(applicant => applicant.User != user));
                if (accepts)
                    ReceiveAndRefresh(answer.Part(0));
            },
            topic: MemberTopic,
            failed: RequestApplicants
        );

    public void Kick(int user, Action? done = null) => Manage("guild_kick", About(user), done);

    public void HandOver(int user, Action? done = null)
    {
        if (AllowsChange("GuildLockedByAdmin"))
            Manage("guild_master_delegate", About(user), done);
    }

    public void SetRole(int user, GuildRole role, Action? done = null) =>
        Manage("guild_role_set", new() { ["targetUserNo"] = user, ["gRole"] = (int)role }, done);

    /// <summary>Sends the emblem, the terms of joining and the introduction.</summary>
    public void SetGuildInfo(GuildInfo changed, Action? done = null)
    {
        if (!AllowsText(changed.Description) || !CheckEditable())
            return;
        var fields = new JsonObject
        {
            ["gMark"] = changed.Mark,
            ["gPattern"] = changed.Pattern,
            ["gJoinType"] = (int)changed.JoinType,
            ["gJoinCondLevel"] = changed.JoinLevel,
            ["gDesc"] = changed.Description.Trim(),
        };
        Ask("guild_info_set", fields, answer => ReceiveAndRefresh(answer.Part(0)), done);
    }

    public void SetNotice(string notice, Action? done = null)
    {
        if (AllowsText(notice))
            Ask("guild_notice_set", new() { ["gNotice"] = notice.Trim() }, a => ReceiveAndRefresh(a.Part(0)), done);
    }

    private static JsonObject About(int user) => new() { ["targetUserNo"] = user };

    private void Manage(string action, JsonObject fields, Action? done) =>
        Ask(action, fields, _ => RequestGuildInfo(), done, MemberTopic);
}
