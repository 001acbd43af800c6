using System.Text.Json.Nodes;
using Protocol;
using static GameServer.GuildRequest;

namespace GameServer;

/// <summary>
/// The guild actions that cost something. They come with the cloud save that holds their payment, and each is answered
/// once: a copy gets the same answer. A refused one leaves the save as it is, and the game refunds it.
/// </summary>
internal static class PaidGuildActions
{
    private const string Refusal = "GACTERR";

    public static void Answer(Guilds guilds, Request request, Reply reply)
    {
        if (request.Text("guildAct") is not { Length: > 0 } act)
            return;
        var save = request.Int("saveVer");
        var paidIn = request.Int("gdSave") is > 0 and var first ? Math.Min(first, save) : save;
        var isRepeat = true;
        var result = guilds.WriteOnce(
            request,
            reply,
            $"guild {request.Player.Device} ",
            // Every device counts its own numbers, and from 1 again when it has lost its files: hence the time.
            $"{act} {request.Int("gdSeq")} {request.Long("gdTime")}",
            paidIn,
            ask =>
            {
                if (save - paidIn >= SaveVersions.Gap)
                    return []; // the progress that has paid was replaced by another device's
                isRepeat = false;
                return RunOrRefuse(act, ask);
            }
        );
        if (result[Refusal] is { } refusal)
        {
            reply[Refusal] = refusal.DeepClone();
            return;
        }
        if (result.Count > 0)
            reply["GACT"] = result;
        if (isRepeat)
            reply["GACTDUP"] = 1;
    }

    private static JsonObject RunOrRefuse(string act, GuildRequest ask)
    {
        try
        {
            return ask.Db.Step(() => Run(act, ask));
        }
        catch (RefusedException refusal)
        {
            return new() { [Refusal] = refusal.Message };
        }
    }

    private static JsonObject Run(string act, GuildRequest ask) =>
        act switch
        {
            "create" => Found(ask),
            "donate" => Donate(ask),
            "research" => new Research(ask).Start(),
            "raccel" => new Research(ask).Accelerate(
                GuildDeed.DiamondAcceleration,
                GuildRules.DiamondAccelerationSeconds
            ),
            "skillreset" => new Research(ask).Reset(),
            _ => throw RefusedException.WrongData(),
        };

    private static JsonObject Found(GuildRequest ask)
    {
        ask.RequireFreeToJoin();
        var name = ask.PublicText("gName", GuildRules.MaxNameLength);
        Require(name != "", "guild_create_no_name");
        Require(GuildRules.AllowsName(name), "guild_create_name_letters");
        Require(ask.Store.Found(name, ask.Info(), ask.User) != 0, "guild_create_name_taken");
        return ask.OwnGuildWith();
    }

    private static JsonObject Donate(GuildRequest ask) =>
        (
            (GuildDonation)ask.Fields.Int("dType") == GuildDonation.Diamonds
                ? CheckIn.Contribute(ask, GuildDeed.DiamondDonation, GuildRules.DiamondDonationsPerDay)
                : CheckIn.Contribute(ask, GuildDeed.GoldDonation, GuildRules.GoldDonationsPerDay)
        ).With(
            ("DCNT", ask.Today(GuildDeed.DiamondDonation)),
            ("DMAX", GuildRules.DiamondDonationsPerDay),
            ("DGCNT", ask.Today(GuildDeed.GoldDonation)),
            ("DGMAX", GuildRules.GoldDonationsPerDay)
        );
}
