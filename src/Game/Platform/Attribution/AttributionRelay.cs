using System.Collections.Specialized;
using System.Text.Json.Nodes;
using Engine;
using Protocol;
using static Game.InstallMarkers;

namespace Game;

/// <summary>
/// Tells the game server which campaign brought this installation, its id and its kind of device. Each of the three is
/// sent again at every login until the server has acknowledged it.
/// </summary>
public static class AttributionRelay
{
    /// <summary>Takes the campaign from a link's query, if it names one.</summary>
    public static void ReportAttribution(NameValueCollection query)
    {
        var lines = string.Concat(
            from field in AttributionFields.Campaign
            let value = query[field.LinkKey]
            where !string.IsNullOrEmpty(value)
            select $"{field.Key}\t{value.Replace('\t', ' ').Replace('\n', ' ')}\n"
        );
        if (lines.Length == 0)
            return;
        Store(CachedAttribution, lines);
        TrySendPending();
    }

    public static void TrySendPending()
    {
        if (!QVServerAction.IsOnline)
            return;
        if (Prefs.Get(AttributionDelivered, 0) != 0)
            SaveFile.Values.Delete(CachedAttribution);
        var payload = LoadCachedAttribution();
        var hasCampaign = payload.Count > 0;
        if (Prefs.Get(UuidDelivered, 0) == 0)
            payload[AttributionFields.DeviceUuid] = EnsureDeviceUuid();
        var device = DeviceInfo();
        var signature = string.Concat(device.Select(field => $"{field.Key}={field.Value};"));
        if (signature != Text(DeliveredDeviceInfo))
        {
            foreach (var (key, value) in device)
                payload[key] = value;
        }
        QVServerAction.Ins.funnel_attr_put(payload, () => MarkDelivered(hasCampaign, signature));
    }

    extension(QVServerAction server)
    {
        /// <summary>Sends the fields, cut to the server's limit. The player never hears of a failure.</summary>
        public void funnel_attr_put(IReadOnlyDictionary<string, string> attributes, Action accepted)
        {
            if (attributes.Count == 0 || !server.bLogined)
                return;
            var fields = new JsonObject();
            foreach (var (key, value) in attributes)
                fields[key] = value[..Math.Min(value.Length, AttributionFields.MaxLength)];
            server.Run(async ct =>
            {
                var answer = await server.Send("funnel_attr_put", "", fields, ct);
                if (answer.Outcome == Outcome.Done)
                    accepted();
            });
        }
    }

    // The id and the device's signature were either in the acknowledged request or delivered before it.
    private static void MarkDelivered(bool hadCampaign, string deviceSignature)
    {
        if (hadCampaign)
        {
            Prefs.Set(AttributionDelivered, 1);
            SaveFile.Values.Delete(CachedAttribution);
        }
        Prefs.Set(UuidDelivered, 1);
        Prefs.Save();
        Store(DeliveredDeviceInfo, deviceSignature);
    }

    private static Dictionary<string, string> LoadCachedAttribution()
    {
        var fields = new Dictionary<string, string>();
        foreach (var line in Text(CachedAttribution).Split('\n'))
        {
            if (line.Split('\t', 2) is [{ Length: > 0 } key, var value])
                fields[key] = value;
        }
        return fields;
    }

    private static string EnsureDeviceUuid()
    {
        if (Text(DeviceUuid).Length == 0)
            Store(DeviceUuid, Guid.NewGuid().ToString());
        return Text(DeviceUuid);
    }

    // A desktop has no advertising id, which counts as limited tracking, and names no manufacturer.
    private static (string Key, string Value)[] DeviceInfo() =>
        [
            (AttributionFields.OsVersion, DeviceEnvInfo.OperatingSystem),
            (AttributionFields.AdvertisingId, ""),
            (AttributionFields.LimitsTracking, "1"),
            (AttributionFields.AppSetId, ""),
            (AttributionFields.Model, DeviceEnvInfo.DeviceModel),
            (AttributionFields.Manufacturer, ""),
        ];
}
