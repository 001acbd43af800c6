/*
 * Adds to the common player row what only members have: the mark on the player's own row,
 * contributions and the role plate. The base calls Redraw at the end of Show, once Player is set.
 */
using Engine;
using Protocol;

namespace Game.Screens;

public sealed class GuildMemberRow : GuildPlayerRow
{
    /// <summary>By <see cref="GuildRole"/>.</summary>
    private static readonly Color[] RoleColors = [Palette.SlateLightest, Palette.ButtonTeal, Palette.ButtonRed];

    [Wired]
    private SceneObject ownMark = null!;

    [Wired]
    private Label contribution = null!,
        contributionToday = null!,
        role = null!;

    [Wired]
    private Panel rolePlate = null!;

    protected override void Redraw()
    {
        ownMark.SetActive(Player.User == QVServerAction.OwnUser);
        contribution.Text = NumberText.Full(Player.Contribution);
        contributionToday.Text = Texts.Format("GuildContributionToday", NumberText.Full(Player.ContributionToday));
        role.Text = GuildTexts.Of(Player.Role);
        // The role's number is the index, so a role beyond the three colours would throw.
        rolePlate.Color = RoleColors[(int)Player.Role];
    }
}
