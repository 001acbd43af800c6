/*
 * Edits the join terms of the player's own guild through JoinTerms, and sends them only when they
 * changed.
 */
using Engine;

namespace Game.Screens;

public sealed class JoinTypePanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private JoinTerms terms = null!;

    public void Open()
    {
        modal.Open();
        terms.Show(GuildManager.Instance.Own ?? new GuildInfo());
    }

    public void Confirm()
    {
        // Compares the edited copy with the guild, so confirming untouched terms just closes the
        // panel.
        if (GuildManager.Instance.Own is { } guild && terms.AppliedTo(guild) != guild)
            GuildManager.Instance.SetGuildInfo(terms.AppliedTo(guild), modal.CloseAfterAnswer());
        else
            modal.Close();
    }
}
