using Engine;

namespace Game.Screens;

/// <summary>Asks once more before a guild is founded. After a refusal the form is still there.</summary>
public sealed class GuildFoundPanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private GuildBanner banner = null!;

    [Wired]
    private Label guildName = null!;

    [Wired]
    private Price price = null!;

    private GuildInfo draft = new();

    public void Open(GuildInfo guild)
    {
        draft = guild;
        modal.Open();
        banner.Show(guild);
        guildName.Text = guild.Name;
        price.Show(GuildManager.FoundingCost);
    }

    public void Confirm()
    {
        modal.Close();
        GuildManager.Instance.CreateGuild(draft);
    }
}
