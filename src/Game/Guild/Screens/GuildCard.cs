/*
 * Fills a card with one guild's figures, or hides the details when there is none. The rank comes
 * from the manager's power board and not from the guild itself, so RefreshRank only asks for that
 * board, and the number appears with a later Show.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>A guild's banner, level and numbers.</summary>
public sealed class GuildCard : Component
{
    [Wired]
    private SceneObject details = null!;

    [Wired]
    private GuildBanner banner = null!;

    [Wired]
    private Slider exp = null!;

    [Wired]
    private Label guildName = null!,
        level = null!,
        leader = null!,
        seats = null!,
        rank = null!,
        power = null!;

    public void Show(GuildInfo? guild)
    {
        details.SetActive(guild != null);
        if (guild == null)
            return;
        banner.Show(guild);
        guildName.Text = guild.Name;
        level.Text = LevelText.Of(guild.Level);
        var needed = GuildRules.ExpToNextLevel(guild.Level);
        // No experience needed means the top level: the bar is full and nothing is divided by 0.
        // Otherwise 150 of 600 fills a quarter.
        exp.Value = needed > 0 ? (float)guild.Exp / needed : 1;
        exp.Object.InChildren<Label>()!.Text =
            needed > 0 ? Texts.Format("GuildExpProgress", guild.Exp, needed) : Texts.Get("GuildMaxLevel");
        leader.Text = guild.Leader;
        seats.Text = GuildTexts.Seats(guild);
        // Without a board, or without a row for this guild on it, the rank is a dash.
        var ranked = GuildManager.Instance.BoardOf(GuildRanking.Power)?.RowOf(guild.Number);
        rank.Text = ranked == null ? "-" : NumberText.Full(ranked.Rank);
        power.Short(guild.Power);
    }

    public void RefreshRank() => GuildManager.Instance.RequestRanking(GuildRanking.Power);
}
