/*
 * Offers a manager the actions on one member: profile, role change, handover and kick. Open stores
 * the member that the later button presses act on. Kick, handover and role change pass through
 * Ask, which sends the request only after OK.
 */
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
        // Anyone above plain member can only be demoted here, matching the branches of ChangeRole.
        roleButton.Words.Term = member.Role == GuildRole.Member ? "GuildPromote" : "GuildDemote";
        handOverButton.Object.SetActive(Guilds.OwnRole == GuildRole.Master);
    }

    public void OpenProfile() => Profiles.Instance.Open(member.User);

    public void Kick() => Ask("KickMemberInfo", done => Guilds.Kick(member.User, done))?.WarnOfLoss();

    public void HandOver() => Ask("DelegateMasterText", done => Guilds.HandOver(member.User, done))?.WarnOfLoss();

    public void ChangeRole()
    {
        // Demotion needs no free place; promotion first checks that there is one for a vice
        // master.
        if (member.Role != GuildRole.Member)
            Ask("GuildDemoteToMemberConfirm", done => Guilds.SetRole(member.User, GuildRole.Member, done));
        else if (Guilds.CheckViceMasterPlace())
            Ask("GuildPromoteToViceMasterConfirm", done => Guilds.SetRole(member.User, GuildRole.ViceMaster, done));
    }

    /// <summary>
    /// The closing action is made on OK and travels with the request, so cancelling leaves the
    /// panel open. The result can be null, hence the conditional calls in Kick and HandOver.
    /// </summary>
    private UI_PopUp? Ask(string questionTerm, Action<Action> yes) =>
        UI_PopUp.MakePopUp_OK_CANCEL(
            Texts.Get("GuildManage"),
            Texts.Format(questionTerm, $"<color=#13BAE7>{Label.Plain(member.Nickname)}</color>"),
            () => yes(modal.CloseAfterAnswer())
        );
}
