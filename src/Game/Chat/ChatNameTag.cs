/*
 * Builds the bracketed tag before a sender's name and picks its colour. Of takes the first case
 * that fits: an operator's bare name, the role for the guild channel, and otherwise the rank and
 * server.
 */
using Engine;
using Protocol;

namespace Game;

/// <summary>A sender's name as a channel shows it: with the rank, the server, or the role in the guild.</summary>
/// <param name="IsLight">The colour needs a dark background.</param>
public readonly record struct ChatNameTag(string Text, Color Color, bool IsLight)
{
    private const string PlainColor = "#505050";
    private const int LightRanks = 3;

    /// <summary>
    /// Rows must stay in ascending order, as the first whose LastRank is not below the rank wins:
    /// rank 7 passes 0, 1, 2 and 3 and takes the row of 10. Zero and negative ranks stop at the
    /// first row, and the last row catches the rest, so a row is found for any rank.
    /// </summary>
    private static readonly (int LastRank, string Color)[] RankColors =
    [
        (0, PlainColor),
        (1, "#08D1F1"),
        (2, "#FF6E40"),
        (3, "#FFAD00"),
        (10, "#B04FAC"),
        (30, "#763E53"),
        (100, "#614CB0"),
        (1000, "#3E4476"),
        (int.MaxValue, PlainColor),
    ];

    public static ChatNameTag Of(ChatPacket sender, ChatChannelType channel)
    {
        var (name, rank, server) = (sender.NickName, sender.RankingOrder, sender.ServerNum);
        if (sender.IsOperator)
            return new(name, Color.Parse("#FF118F"), IsLight: false);
        if (channel == ChatChannelType.Guild)
            return OfRole(GuildManager.Instance.GetMemberRoleGrade(sender.UserNum), name);
        var rankText = Texts.Format("RankCount", rank >= 1 ? rank : "-");
        // On server 3, rank 5 gives "S3-" and the rank text, and no rank gives "S3".
        var tag =
            channel == ChatChannelType.Region ? $" {rankText} "
            : server <= 0 ? rankText
            : rank >= 1 ? $"S{server}-{rankText}"
            : $"S{server}";
        var color = RankColors.First(row => rank <= row.LastRank).Color;
        return new($"[{tag}] {name}", Color.Parse(color), IsLight: rank is >= 1 and <= LightRanks);
    }

    private static ChatNameTag OfRole(GuildRole role, string name)
    {
        var color = role switch
        {
            GuildRole.Master => "#FFAD00",
            GuildRole.ViceMaster => "#08D1F1",
            _ => PlainColor,
        };
        return new($"[{GuildTexts.Of(role)}] {name}", Color.Parse(color), IsLight: role != GuildRole.Member);
    }
}
