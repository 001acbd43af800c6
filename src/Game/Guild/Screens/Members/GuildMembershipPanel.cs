using Engine;

namespace Game.Screens;

/// <summary>The player's own membership, and the way out of it. It stays open when the server refuses.</summary>
public sealed class GuildMembershipPanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private GuildBanner banner = null!;

    [Wired]
    private Label guildName = null!,
        role = null!;

    private static GuildManager Guilds => GuildManager.Instance;

    public void Open()
    {
        modal.Open();
        banner.Show(Guilds.Own ?? new GuildInfo());
        guildName.Text = Guilds.GuildName;
        role.Text = GuildTexts.Of(Guilds.OwnRole);
    }

    // With its last member the guild ends.
    public void Leave()
    {
        var (exit, question) =
            Guilds.Own?.MemberCount == 1 ? ("GuildDestroy", "GuildDestroyMsg2") : ("GuildExit", "GuildExitMsg");
        GuildMainPage.AskToExit(exit, question, Guilds.LeaveGuild);
    }
}
