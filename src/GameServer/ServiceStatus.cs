using System.Globalization;

namespace GameServer;

/// <summary>
/// What stops every game: maintenance, and versions that are too old. The settings "server_closed_until" (Korea time),
/// "server_notice" and "server_least_game" (a version code) switch it on.
/// </summary>
internal sealed class ServiceStatus(Config config, Calendar calendar)
{
    public bool Stops(Request request, Reply reply)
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
            request.Text("cvc") != ""
            && int.TryParse(rules.GetValueOrDefault("server_least_game"), out var least)
            && request.Int("cvc") < least
        )
        {
            reply["RESULT"] = "NEW_VERSION_GAME";
            return true;
        }
        return false;
    }
}
