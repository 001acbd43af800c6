/*
 * Draws one guild in the finder's list, with a button that joins, applies or withdraws. Show keeps
 * the guild and the callback for later clicks and derives the button's text, colour and refusal
 * from the application, the free seats, the player's level and the join type, in that order.
 */
using Engine;
using Protocol;

namespace Game.Screens;

public sealed class GuildListItem : Component
{
    [Wired]
    private SceneObject selection = null!;

    [Wired]
    private GuildBanner banner = null!;

    [Wired]
    private Label guildName = null!,
        description = null!,
        level = null!,
        seats = null!,
        power = null!;

    [Wired]
    private PushButton joinButton = null!;

    private GuildInfo guild = new();
    private Action<GuildInfo>? select;

    private static GuildManager Guilds => GuildManager.Instance;

    public void Show(GuildInfo shown, bool isSelected, Action<GuildInfo> selected)
    {
        (guild, select) = (shown, selected);
        selection.SetActive(isSelected);
        banner.Show(guild);
        guildName.Text = guild.Name;
        description.Text = guild.Description;
        level.Text = LevelText.Of(guild.Level);
        seats.Text = GuildTexts.Seats(guild, "/");
        power.Short(guild.Power);
        var hasApplied = Guilds.HasAppliedTo(guild.Number);
        // A guild that closed after the player applied keeps its button, or the application could
        // not be withdrawn from here. The arms below run from top to bottom: a full guild says so
        // even when the level is too low as well.
        joinButton.Object.SetActive(hasApplied || guild.JoinType != JoinType.Closed);
        (joinButton.Words.Text, joinButton.Kind, var refusalTerm) = guild.JoinType switch
        {
            _ when hasApplied => (Texts.Get("GuildWithdraw"), ButtonKind.Slate, null),
            _ when guild.IsFull => (Texts.Get("GuildFull"), ButtonKind.Slate, "GuildMemberFull"),
            _ when PlayerLevel.Level < guild.JoinLevel => (
                GuildTexts.JoinLevel(guild),
                ButtonKind.Slate,
                "GuildJoinLowLevel"
            ),
            JoinType.Immediate => (Texts.Get("GuildJoin"), ButtonKind.Teal, null),
            _ => (Texts.Get("GuildApply"), ButtonKind.Gold, Guilds.CanApplyMoreGuilds ? null : "GuildMaxApplication"),
        };
        joinButton.RefuseBecause(refusalTerm == null ? null : Texts.Get(refusalTerm));
    }

    public void Select() => select?.Invoke(guild);

    public void Join()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        // Asked again at the press, so it counts what has changed since the row was drawn.
        if (Guilds.HasAppliedTo(guild.Number))
            Guilds.CancelApplication(guild.Number);
        else
            Guilds.JoinGuild(guild);
    }
}
