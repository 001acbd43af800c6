/*
 * Draws the portrait, name, level, power and presence of a player, then lets the subclass add its
 * part. Show stores the player and the click callback, so Open and the subclasses work on the
 * player last shown.
 */
using Engine;

namespace Game.Screens;

/// <summary>What the rows of members and of applicants have in common.</summary>
public abstract class GuildPlayerRow : Component
{
    [Wired]
    private ProfilePortrait portrait = null!;

    [Wired]
    private Label nickname = null!,
        level = null!,
        power = null!,
        lastLogin = null!;

    [Wired]
    private Panel presence = null!;

    private Action<GuildMember>? open;

    protected GuildMember Player { get; private set; } = new();

    public void Show(GuildMember shown, Action<GuildMember> opened)
    {
        (Player, open) = (shown, opened);
        portrait.Show(Player.Portrait, Player.Gender);
        nickname.Text = Player.Nickname;
        level.Text = LevelText.Of(Player.Level);
        power.Short(Player.Power);
        presence.Color = GuildTexts.IsOnline(Player) ? Palette.Experience : Palette.Disabled;
        lastLogin.Text = GuildTexts.LastLogin(Player.LastLogin);
        // Comes last because Redraw takes no argument and reads Player.
        Redraw();
    }

    public void Open() => open?.Invoke(Player);

    protected abstract void Redraw();
}
