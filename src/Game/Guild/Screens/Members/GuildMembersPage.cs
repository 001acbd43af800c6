/*
 * Shows the player's guild with its head count and a row for each member. Load requests the guild
 * info, and Show draws from the manager's current data, using a blank guild while there is none. A
 * click on a row ends in Open, which picks the panel by the player's rights.
 */
using Engine;

namespace Game.Screens;

public sealed class GuildMembersPage : GuildPage
{
    private readonly List<GuildMemberRow> rows = [];

    [Wired]
    private GuildBanner banner = null!;

    [Wired]
    private Label guildName = null!,
        headCount = null!;

    [Wired]
    private Scroll list = null!;

    [Wired]
    private Template row = null!;

    [Wired]
    private GuildMemberPanel memberPanel = null!;

    [Wired]
    private GuildMembershipPanel membershipPanel = null!;

    public void OpenMembership() => membershipPanel.Open();

    protected override void Load() => Guilds.RequestGuildInfo();

    protected override void Show()
    {
        var guild = Guilds.Own ?? new GuildInfo();
        banner.Show(guild);
        guildName.Text = guild.Name;
        headCount.Text = Texts.Format(
            "GuildCurLoginMember",
            Guilds.Members.Count(GuildTexts.IsOnline),
            Guilds.Members.Count
        );
        row.ShowEach(Guilds.Members, rows, list.Content.Object, (view, member) => view.Show(member, Open));
    }

    private void Open(GuildMember member)
    {
        // Members that the player cannot manage still open, but only as a profile.
        if (Guilds.CanManage(member))
            memberPanel.Open(member);
        else
            Profiles.Instance.Open(member.User);
    }
}
