/*
 * Counts check-ins and guild raids against their daily limits and credits what they bring. Each
 * Run gets a GuildRequest whose checks and changes belong to one transaction opened by Guilds. A
 * raid result is limited by the raids started on the same day, so guild_raid_start has to come
 * before guild_raid_result.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>A game that has missed the answer asks again with the same number, and gets it, whatever other devices do.</summary>
[Action("guild_checkin")]
internal sealed class CheckIn(Guilds guilds) : IAction
{
    /// <summary>
    /// The positive number is both the id of the request and its order within the device's series.
    /// Without one, a repeat simply runs again and meets the daily limit.
    /// </summary>
    public void Answer(Request request, Reply reply) =>
        reply.Lists.Insert(
            0,
            request.Int("saveVer") is > 0 and var number
                ? guilds.WriteOnce(request, reply, $"check-in {request.Player.Device} ", $"{number}", number, Run)
                : guilds.Write(request, reply, Run)
        );

    /// <summary>Counts a check-in or a donation, and returns what it has brought.</summary>
    public static JsonObject Contribute(GuildRequest ask, GuildDeed deed, int perDay)
    {
        // Read before the credit, since LVUP is the difference: level 3 before and 4 after gives
        // 1.
        var before = ask.OwnGuild();
        var gain = GuildGain.Of(deed, ask.Config);
        // Throws once the limit is reached, so it has to precede the credit.
        ask.CountDaily(deed, perDay);
        ask.Store.Credit(ask.User, before.Number, gain);
        ask.Store.AddToday(ask.User, GuildDeed.Contribution, gain.Contribution);
        return ask.OwnGuildWith(
            ("LVUP", ask.OwnGuild().Level - before.Level),
            ("GCOIN", gain.Coins),
            ("CONTR", ask.Own().Contribution),
            ("CONTRD", ask.Today(GuildDeed.Contribution))
        );
    }

    private static JsonObject Run(GuildRequest ask) => Contribute(ask, GuildDeed.CheckIn, perDay: 1);
}

[Action("guild_raid_start")]
internal sealed class StartGuildRaid(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask)
    {
        // Called only for its refusal of players without a guild.
        ask.Own();
        ask.CountDaily(GuildDeed.Raid, GuildRules.RaidsPerDay);
        return new JsonObject { ["RMAX"] = GuildRules.RaidsPerDay, ["RTRY"] = ask.Today(GuildDeed.Raid) };
    }
}

/// <summary>Adds the damage of a raid, once for each that was started.</summary>
[Action("guild_raid_result")]
internal sealed class ReportGuildRaid(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask)
    {
        var (before, reported) = (ask.Own().RaidDamage, ask.Fields.Long("dmg"));
        // With two raids started today, a third report is refused.
        ask.CountDaily(GuildDeed.RaidReport, limit: ask.Today(GuildDeed.Raid));
        // Keeps the stored sum within a long. With 5 left below the maximum, a report of 10 adds 5
        // and sets CLAMP; a negative report adds 0 and does not.
        var damage = Math.Clamp(reported, 0, long.MaxValue - before);
        ask.Db.Do($"UPDATE guild_members SET raid_damage = {before + damage} WHERE user = {ask.User}");
        return new JsonObject
        {
            ["DMG"] = damage.ToString(CultureInfo.InvariantCulture),
            ["CLAMP"] = damage < reported ? 1 : 0,
            ["RD"] = (before + damage).ToString(CultureInfo.InvariantCulture),
        };
    }
}
