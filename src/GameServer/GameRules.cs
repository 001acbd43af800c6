using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>
/// What stops every game: maintenance, and versions that are too old. The settings "server_closed_until" (Korea time),
/// "server_notice" and "server_least_game" (a version code) switch it on.
/// </summary>
internal sealed class GameRules(Config config, Calendar calendar)
{
    public bool Stops(JsonObject request, Reply reply)
    {
        var rules = config.Of("server_").ToDictionary();
        if (
            DateTime.TryParse(rules.GetValueOrDefault("server_closed_until"), CultureInfo.InvariantCulture, out var end)
            && end > calendar.Now
        )
        {
            reply["RESULT"] = "GM_SERVER_MAINTAINANCE";
            reply["ntmsg"] = rules.GetValueOrDefault("server_notice", "");
            reply["scd"] = (int)(end - calendar.Now).TotalSeconds;
            return true;
        }
        if (
            request["cvc"] is { } version
            && int.TryParse(rules.GetValueOrDefault("server_least_game"), out int least)
            && version.Int() < least
        )
        {
            reply["RESULT"] = "NEW_VERSION_GAME";
            return true;
        }
        return false;
    }
}
