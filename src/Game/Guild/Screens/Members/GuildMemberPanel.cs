using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>What a manager can do with a member. It stays open when the server refuses.</summary>
public sealed class GuildMemberPanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private ProfilePortrait portrait = null!;

    [Wired]
    private Label nickname = null!;

    [Wired]
    private PushButton roleButton = null!,
        handOverButton = null!;

    private GuildMember member = new();

    private static GuildManager Guilds => GuildManager.Instance;

    public void Open(GuildMember target)
    {
        member = target;
        modal.Open();
        portrait.Show(member.Portrait, member.Gender);
        nickname.Text = member.Nickname;
        roleButton.Words.Term = member.Role == GuildRole.Member ? "GuildPromote" : "GuildDemote";
        handOverButton.Object.SetActive(Guilds.OwnRole == GuildRole.Master);
    }

    public void OpenProfile() => Profiles.Instance.Open(member.User);

    public void Kick() => Ask("KickMemberInfo", () => Guilds.Kick(member.User, modal.Close))?.WarnOfLoss();

    public void HandOver() => Ask("DelegateMasterText", () => Guilds.HandOver(member.User, modal.Close))?.WarnOfLoss();

    public void ChangeRole()
    {
        if (member.Role != GuildRole.Member)
            Ask("GuildDemoteToMemberConfirm", () => Guilds.SetRole(member.User, GuildRole.Member, modal.Close));
        else if (Guilds.CheckViceMasterPlace())
            Ask(
                "GuildPromoteToViceMasterConfirm",
                () => Guilds.SetRole(member.User, GuildRole.ViceMaster, modal.Close)
            );
    }

    private UI_PopUp? Ask(string questionTerm, Action yes) =>
        UI_PopUp.MakePopUp_OK_CANCEL(
            Texts.Get("GuildManage"),
            Texts.Format(questionTerm, $"<color=#13BAE7>{Label.Plain(member.Nickname)}</color>"),
            yes
        );
}
