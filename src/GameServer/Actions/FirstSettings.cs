using Protocol;

namespace GameServer;

/// <summary>What the title needs before anybody has signed in.</summary>
[Action("game_first_setting_version", AllowsAnonymous = true)]
internal sealed class FirstSettings(GameSettings settings, Config config, Calendar calendar) : IAction
{
    private const string NotificationAsks = "s_alarm_agree_popup_process";

    public void Answer(Request request, Reply reply)
    {
        var pages = config.Of("url").ToDictionary();
        foreach (var name in LinkPages.Names)
            reply[name] = pages.GetValueOrDefault(name, "");
        reply["baseNickSet"] = "";
        reply["iTarnwickelloAvailableV3"] = 1;
        reply["DEV_ENABLE"] = 0;
        reply["i_firebase_analytics_log_on"] = 1;
        reply["i_language_select"] = 1;
        reply["i_region_select"] = 1;
        reply["i_cloud_save_all"] = settings.Values["i_cloud_save_all"].Int();
        reply["titleType"] = config.Of("title_companion").Any(row => row.Value == "1") ? 2 : 1;
        reply["titleTypeIdx"] = calendar.Weeks.Number % Wire.Species;
        reply["loginTypeIOSOpen"] = 0;
        reply["loginTypeAND"] = config.Text("server_logins", "1101");
        reply["epoTime"] = calendar.Epoch;
        reply[NotificationAsks] = config.Text(NotificationAsks, "0000000");
    }
}
