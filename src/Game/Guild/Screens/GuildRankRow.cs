/*
 * One place in a ranking, for a guild or a member. Both public Show methods first call the private
 * one, which sets what they share and swaps banner and portrait, and then fill in the rest. A row
 * can therefore change from one kind to the other.
 */
using Engine;

namespace Game.Screens;

public sealed class GuildRankRow : Component
{
    private const int Medals = 3;

    [Wired]
    private Label rank = null!,
        title = null!,
        subtitle = null!,
        level = null!,
        amount = null!,
        score = null!;

    [Wired]
    private Image medal = null!,
        amountIcon = null!;

    [Wired]
    private GuildBanner banner = null!;

    [Wired]
    private ProfilePortrait portrait = null!;

    public void Show(GuildInfo guild)
    {
        Show(guild.Rank, guild.Level, guild.Power, isGuild: true);
        banner.Show(guild);
        (title.Text, subtitle.Text, amount.Text) = (guild.Name, guild.Leader, GuildTexts.Seats(guild));
    }

    public void Show(GuildMember member, int place)
    {
        // Members are scored by raid damage, and their amount is the contribution. For guilds the
        // score is power in either ranking, and the amount is the seats.
        Show(place, member.Level, member.RaidDamage, isGuild: false);
        portrait.Show(member.Portrait, member.Gender);
        (title.Text, subtitle.Text) = (member.Nickname, GuildTexts.Of(member.Role));
        amount.Text = NumberText.Full(member.Contribution);
    }

    private void Show(int place, int reached, double result, bool isGuild)
    {
        // Places 1 to 3 show a medal and no number. Place 4 shows its number, and so would 0.
        var hasMedal = place is >= 1 and <= Medals;
        medal.Show(hasMedal ? Sprites.Get($"medal_{place}") : null);
        rank.Text = hasMedal ? "" : NumberText.Full(place);
        banner.Object.SetActive(isGuild);
        portrait.Object.SetActive(!isGuild);
        level.Text = LevelText.Of(reached);
        amountIcon.Sprite = Sprites.Get(isGuild ? "item_profile_frame" : "item_guild_contribution");
        score.Short(result);
    }
}
