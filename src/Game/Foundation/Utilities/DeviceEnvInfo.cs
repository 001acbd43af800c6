using Engine;

namespace Game;

/// <summary>The device's description for the server, cut to a maximum length.</summary>
public static class DeviceEnvInfo
{
    private const int MaxLength = 60;

    public static string DeviceModel => Trim(App.Current.Device.Model);
    public static string OperatingSystem => Trim(App.Current.Device.Os);

    private static string Trim(string text)
    {
        text = text.Trim();
        return text.Length > MaxLength ? text[..MaxLength] : text;
    }
}
