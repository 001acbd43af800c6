/*
 * Two pages that list players under the own guild's banner: its members and its applicants. The
 * base page draws the header and the rows, and each page supplies the players, the head count and
 * what opening a row does. Data comes from the guild manager, which each page asks in its own
 * Load.
 */
using Engine;

namespace Game.Screens;

/// <summary>A list of players under the guild's name.</summary>
public abstract class GuildRosterPage : GuildPage
{
    private readonly List<GuildMemberRow> rows = [];

    [Wired]
    private GuildBanner banner = null!;

    [Wired]
    private Label guildName = null!;

    [Wired]
    private Label headCount = null!;

    [Wired]
    private Scroll list = null!;

    [Wired]
    private Template row = null!;

    protected void Show(IReadOnlyList<GuildMember> players, string countTerm, int count, Action<GuildMember> open)
    {
        // An empty guild stands in while the own one is not known, so the header can be drawn
        // without null checks.
        var guild = Guilds.Own ?? new GuildInfo();
        banner.Show(guild);
        guildName.Text = guild.Name;
        headCount.Text = Texts.Format(countTerm, count, guild.Capacity);
        row.ShowEach(players, rows, list.Content.Object, (view, player) => view.Show(player, open));
    }
}

public sealed class GuildMembersPage : GuildRosterPage
{
    [Wired]
    private GuildManagePanel managePanel = null!;

    [Wired]
    private GuildManagePage managePage = null!;

    public void OpenManagePage() => managePage.Open();

    protected override void Load() => Guilds.RequestGuildInfo();

    /// <summary>
    /// The count is of members online now, not of the rows: 4 online of 20 passes 4, beside the
    /// guild's capacity.
    /// </summary>
    protected override void Show() =>
        Show(Guilds.Members, "GuildCurLoginMember", Guilds.Members.Count(GuildTexts.IsOnline), Open);

    /// <summary>
    /// Those whom the player may manage get the manage panel, others their profile.
    /// </summary>
    private void Open(GuildMember member)
    {
        if (Guilds.CanManage(member))
            managePanel.Open(member);
        else
            Profiles.Instance.Open(member.User);
    }
}

public sealed class GuildWaitListPage : GuildRosterPage
{
    [Wired]
    private SceneObject emptyNote = null!;

    protected override void Load() => Guilds.RequestApplicants();

    protected override void Show()
    {
        emptyNote.SetActive(Guilds.Applicants.Count == 0);
        // The header counts members, not applicants, to show the room left: 28 members and 5
        // applicants pass 28.
        Show(Guilds.Applicants, "GuildMemberCount", Guilds.Own?.MemberCount ?? 0, a => Profiles.Instance.Open(a.User));
    }
}
