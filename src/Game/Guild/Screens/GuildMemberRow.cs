/*
 * Shows one player in a roster, with role, presence and contributions. The row remembers the
 * player and the callback of its last Show, so after it is filled anew its buttons act on the
 * player now seen. Opening is left to the page that filled the row, while an answer to an
 * applicant goes straight to the guild manager.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>A member or an applicant.</summary>
public sealed class GuildMemberRow : Component
{
    /// <summary>By <see cref="GuildRole"/>.</summary>
    private static readonly Color[] RoleColors = [Palette.SlateLightest, Palette.ButtonTeal, Palette.ButtonRed];

    [Wired]
    private SceneObject ownMark = null!;

    [Wired]
    private ProfilePortrait portrait = null!;

    [Wired]
    private Label nickname = null!;

    [Wired]
    private Label level = null!;

    [Wired]
    private Label power = null!;

    [Wired]
    private Label lastLogin = null!;

    [Wired]
    private Label contribution = null!;

    [Wired]
    private Label contributionToday = null!;

    [Wired]
    private Label role = null!;

    [Wired]
    private Panel presence = null!;

    [Wired]
    private Panel rolePlate = null!;

    [Wired]
    private PushButton acceptButton = null!;

    /// <summary>
    /// An empty member until the first Show, so the field is not null. The callback is still null
    /// then, and Open does nothing.
    /// </summary>
    private GuildMember player = new();
    private Action<GuildMember>? open;

    public void Show(GuildMember shown, Action<GuildMember> opened)
    {
        (player, open) = (shown, opened);
        ownMark.SetActive(player.User == Profiles.OwnUser);
        portrait.Show(player.Portrait, player.Gender);
        nickname.Text = player.Nickname;
        level.Text = Texts.Format("LevelShort", player.Level);
        power.Short(player.Power);
        presence.Color = GuildTexts.IsOnline(player) ? Palette.Experience : Palette.Disabled;
        lastLogin.Text = GuildTexts.LastLogin(player.LastLogin);
        contribution.Text = GuildTexts.Number(player.Contribution);
        contributionToday.Text = Texts.Format("GuildContributionToday", GuildTexts.Number(player.ContributionToday));
        role.Text = GuildTexts.Of(player.Role);
        // The role's number is the index into RoleColors. A role added to the enum needs a colour
        // at the same position, or this throws.
        rolePlate.Color = RoleColors[(int)player.Role];
        // Measured by the player's own guild: with 30 of 30 seats taken nobody can be accepted,
        // with 29 the button is on. It stays on too while no own guild is known.
        acceptButton.IsOff = GuildManager.Instance.Own is { } guild && guild.MemberCount >= guild.Capacity;
    }

    public void Open() => open?.Invoke(player);

    public void Answer(bool accepts) => GuildManager.Instance.AnswerApplicant(player.User, accepts);
}
