using Engine;

namespace Game;

/// <summary>What the server is told about the device, in short.</summary>
public static class DeviceEnvInfo
{
    private const int Longest = 60;

    public static string DeviceModel => Trim(App.Current.Device.Model);
    public static string OperatingSystem => Trim(App.Current.Device.Os);

    private static string Trim(string text)
    {
        text = text.Trim();
        return text.Length > Longest ? text[..Longest] : text;
    }
}
