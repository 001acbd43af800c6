/*
 * Answers the read requests about guilds: one guild with its members, and the ranking. Run returns
 * the main answer, while a second list goes into ask.Reply.Lists: the member rows for ShowGuild,
 * the player's own row for RankGuilds. Roster builds the rows of people, for ShowGuild here and
 * for ListApplicants, and its Player method needs both queries to select the same first seven
 * columns.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>Any guild with its members; 0 asks for the player's own. "GNO" is 0 when there is none.</summary>
[Action("guild_get_info")]
internal sealed class ShowGuild(Guilds guilds) : GuildQuery(guilds)
{
    public override void Answer(Request request, Reply reply)
    {
        // This comes before the answer because the member rows take level and power from
        // guild_profiles.
        Guilds.RefreshProfile(request.Player);
        base.Answer(request, reply);
    }

    protected override JsonNode Run(GuildRequest ask)
    {
        var own = ask.Store.MembershipOf(ask.User);
        // A player without a guild who asks for 0 ends up with number 0, for which Find has no
        // guild, so the reply is "GNO" 0. The same happens for a number that no longer exists.
        var number = ask.Fields.Int("gNo") is not 0 and var asked ? asked : own?.Guild ?? 0;
        if (ask.Store.Find(number) is not { } guild)
            return new JsonObject { ["GNO"] = 0 };
        ask.Reply.Lists.Add(Roster.Members(ask, number));
        // Without a membership the right side is null and differs from any number, so own is not
        // null below this line.
        if (number != own?.Guild)
            return guild.ToJson();
        return guild
            .ToJson()
            .With(
                ("MYATT", ask.Today(GuildDeed.CheckIn)),
                ("MYRTRY", ask.Today(GuildDeed.Raid)),
                ("MYRMAX", GuildRules.RaidsPerDay),
                ("MYDCNT", ask.Today(GuildDeed.DiamondDonation)),
                ("MYDMAX", GuildRules.DiamondDonationsPerDay),
                ("MYDGCNT", ask.Today(GuildDeed.GoldDonation)),
                ("MYDGMAX", GuildRules.GoldDonationsPerDay),
                ("MYNCNT", own.NoticeRead)
            );
    }
}

/// <summary>The best guilds by their members' power or raid damage, and the row of the player's own.</summary>
[Action("guild_ranking_get_list")]
internal sealed class RankGuilds(Guilds guilds) : GuildQuery(guilds)
{
    private const int Listed = 50;

    protected override JsonNode Run(GuildRequest ask)
    {
        var isRaid = (GuildRanking)ask.Fields.Int("rankType", 0, (int)GuildRanking.Raid) == GuildRanking.Raid;
        // All guilds are sorted, not just the listed ones, since the player's own rank may lie far
        // down. For raids the damage replaces Power in a copy, so one sort serves both rankings
        // and the rows carry the figure they were ranked by.
        List<Guild> ranked =
        [
            .. ask
                .Store.Where($"true")
                .Select(guild => isRaid ? guild with { Power = guild.RaidDamage } : guild)
                .OrderByDescending(guild => guild.Power),
        ];
        var own = ask.Store.MembershipOf(ask.User)?.Guild;
        var index = ranked.FindIndex(guild => guild.Number == own);
        // FindIndex gives -1 without a guild, which makes "MyR" 0 in an otherwise empty row. Index
        // 72 gives rank 73, although the list stops at 50.
        ask.Reply.Lists.Add((index < 0 ? [] : ranked[index].ToJson()).With(("MyR", index + 1)));
        return new JsonArray([.. ranked.Take(Listed).Select((guild, i) => guild.ToJson().With(("RO", i + 1)))]);
    }
}

/// <summary>The rows of a guild's members and applicants.</summary>
internal static class Roster
{
    /// <summary>
    /// A member without a profile row is left out, while one without an account stays, as rivals
    /// need. Columns 0 to 6 belong to Player, so new ones go at the end.
    /// </summary>
    public static JsonArray Members(GuildRequest ask, int guild) =>
        [
            .. ask.Db.All(
                $"""
                SELECT user, nickname, last_seen, level, power, gender, portrait,
                    role, contribution, max(raid_damage, raid_record)
                FROM guild_members m JOIN guild_profiles USING (user) LEFT JOIN accounts USING (user)
                WHERE m.guild = {guild}
                """,
                row =>
                    Player(ask, row)
                        .With(
                            ("ROLE", (GuildRole)row.GetInt32(7) == GuildRole.ViceMaster ? 1 : 0),
                            ("CONTR", row.GetInt32(8)),
                            ("CONTRD", ask.Store.CountToday(row.GetInt32(0), GuildDeed.Contribution)),
                            ("ATT", ask.Store.CountToday(row.GetInt32(0), GuildDeed.CheckIn)),
                            ("RD", row.GetString(9))
                        )
            ),
        ];

    /// <summary>
    /// The longest waiting come first, and the user number settles equal times. Column 7 is the
    /// time here, not the role as in Members.
    /// </summary>
    public static JsonArray Applicants(GuildRequest ask, int guild) =>
        [
            .. ask.Db.All(
                $"""
                SELECT user, nickname, last_seen, level, power, gender, portrait, time
                FROM guild_applications a JOIN guild_profiles USING (user) LEFT JOIN accounts USING (user)
                WHERE a.guild = {guild} ORDER BY time, user LIMIT 100
                """,
                row => Player(ask, row).With(("APT", TimeText(row.GetInt64(7))))
            ),
        ];

    private static JsonObject Player(GuildRequest ask, Microsoft.Data.Sqlite.SqliteDataReader row)
    {
        // For a rival, the name and last visit come from the rival itself, so the account columns,
        // which the left join may leave null, are not read.
        var rival = ask.Rivals.Find(row.GetInt32(0));
        return new JsonObject
        {
            ["UN"] = row.GetInt32(0),
            ["NI"] = rival?.Nickname ?? row.GetString(1),
            ["LGD"] = TimeText(rival == null ? row.GetInt64(2) : RivalHabits.LastSeen(rival, ask.Calendar)),
            ["PLV"] = row.GetInt32(3),
            ["PO"] = row.GetDouble(4).ToString(CultureInfo.InvariantCulture),
            ["GD"] = row.GetInt32(5),
            ["PC"] = row.GetInt32(6),
        };
    }

    /// <summary>
    /// A time of 0 becomes empty text instead of a date in 1970.
    /// </summary>
    private static string TimeText(long epoch) =>
        epoch == 0
            ? ""
            : DateTime.UnixEpoch.AddSeconds(epoch).ToString(GuildRules.TimeFormat, CultureInfo.InvariantCulture);
}
