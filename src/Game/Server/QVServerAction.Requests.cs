using System.Globalization;
using System.Text.Json.Nodes;
using Engine;

namespace Game;

// Builds the common fields of requests and sends them.
public sealed partial class QVServerAction
{
    private const string VersionKey = "BEFORE_GAME_VERSION_FOR_SETTING_VERION";
    private const string SettingVersionKey = "GAME_SETTING_VERSION";

    /// <summary>Sends what the player has asked for, shows that the game waits, and reports a failure or refusal.</summary>
    /// <param name="group">What the action belongs to, if anything.</param>
    /// <param name="isBackground">Nobody has asked for it: the player does not see it wait, nor hear of each failure.</param>
    public async Task<ServerAnswer> Ask(
        string action,
        string group,
        JsonObject fields,
        CancellationToken ct,
        bool isBackground = false
    )
    {
        var sending = Send(action, group, fields, ct);
        var answer = isBackground ? await sending : await Notices.ShowWaiting(sending);
        ReportFailure(answer, isBackground);
        return answer;
    }

    /// <summary>Like <see cref="Ask"/>, but leaves a failure to the caller.</summary>
    internal Task<ServerAnswer> Send(string action, string group, JsonObject fields, CancellationToken ct) =>
        Send(MakeSendingJsonClass(action, group), fields, ct);

    private static Task<ServerAnswer> Send(JsonObject request, JsonObject fields, CancellationToken ct)
    {
        foreach (var (key, value) in fields.ToArray())
        {
            fields.Remove(key);
            request[key] = value;
        }
        return ServerTransport.Ins.Send(request, ordered: false, ct);
    }

    /// <summary>The fields of a player's requests.</summary>
    public JsonObject MakeSendingJsonClass(string ACTION, string EXTRA_ACTION)
    {
        var device = App.Current.Device;
        var request = new JsonObject
        {
            ["sr"] = Text(iServerRegion),
            ["sv"] = Text(iServerNo),
            ["cv"] = device.Version,
            ["cvc"] = VersionCode(device.Version),
        };
        if (bLogined && LK.Length > 0 && UN != -1)
        {
            request["userNo"] = Text(UN);
            request["lk"] = LK;
        }
        request["uidGS"] = UID_GS;
        request["uid"] = UID;
        request["utcOff"] = Text((int)Time.Wall.ToLocalTime().Offset.TotalMinutes);
        request["gsv"] = Text(SettingVersion());
        AddPlatformFields(request);
        request["cl"] = Texts.Language;
        request["clc"] = TD.Current.Code;
        request["dl"] = Texts.DeviceLanguage;
        AddAction(request, ACTION, EXTRA_ACTION);
        request["sum"] = RandomDigit();
        return request;
    }

    /// <summary>The fields of requests that come before any sign-in.</summary>
    private JsonObject MakeSendingJsonClass_WithoutAccountData(string ACTION, string EXTRA_ACTION)
    {
        var request = new JsonObject
        {
            ["cv"] = App.Current.Device.Version,
            ["uid"] = UID,
            ["gsv"] = "1020003000",
        };
        AddPlatformFields(request);
        AddAction(request, ACTION, EXTRA_ACTION);
        request["beforeServerKey"] = "-1";
        request["sum"] = RandomDigit();
        return request;
    }

    private static void AddPlatformFields(JsonObject request)
    {
        request["os"] = OperatingSystem.IsWindows() ? "WINDOWS" : "ETC";
        request["publish"] = "GOOGLE";
        request["lt"] = TD.Current.Type.ToString();
    }

    private static void AddAction(JsonObject request, string action, string group)
    {
        request["action"] = action;
        if (group.Length > 0)
            request["extra"] = group;
    }

    private static string RandomDigit() => Text(Chance.Int(0, 9));

    // After an update of the game all settings are asked for anew.
    private static int SettingVersion()
    {
        var version = App.Current.Device.Version;
        if (SaveFile.Values.Get(VersionKey, "1.1.1") != version)
        {
            SaveFile.Values.Set(SettingVersionKey, 0);
            SaveFile.Values.Set(VersionKey, version);
        }
        return SaveFile.Values.Get(SettingVersionKey, 0);
    }

    /// <summary>1.2.3 as 10203.</summary>
    private static int VersionCode(string version) =>
        version
            .Split('.')
            .Take(3)
            .Aggregate(0, (code, part) => code * 100 + (int.TryParse(part, out var number) ? number : 0));

    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
