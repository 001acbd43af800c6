/*
 * Edits the join type of the player's own guild. Open selects the current type, or Immediate
 * without a guild; Confirm sends a changed copy and lets the manager close the panel, or closes it
 * directly when nothing differs.
 */
using Engine;
using Protocol;

namespace Game.Screens;

public sealed class JoinTypePanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private UITabGroup choice = null!;

    public void Open()
    {
        modal.Open();
        choice.Select((int)(GuildManager.Instance.Own?.JoinType ?? JoinType.Immediate));
    }

    public void Confirm()
    {
        var chosen = (JoinType)choice.CurrentIndex;
        if (GuildManager.Instance.Own is { } guild && guild.JoinType != chosen)
            GuildManager.Instance.SetGuildInfo(guild with { JoinType = chosen }, modal.Close);
        else
            modal.Close();
    }
}
