using Engine;

namespace Game;

/// <summary>Opens a mail to the support, with what it needs to find the player.</summary>
public static class SupportMail
{
    const string Address = "support@tarnwickello.example";

    internal const string Line = "________________________________";

    internal static string Versions => $"\nVersion-C : {App.Current.Device.Version}\nVersion-P : {App.Current.Device.Version}\n";

    public static void GoTo_SendMail()
    {
        var client = QVServerAction.Ins;
        Write($"{Texts.Get("SendMailTitle")}{client.NICKNAME_IN_GAME})", string.Concat(
        [
            Texts.Get("SendMailTitle2"), Line, "UID-Base : ", client.UID, "\nUID-Service : ", client.UID_GS, "\n",
            Texts.Get("NICKNAME"), client.NICKNAME_IN_GAME, "\n",
            Texts.Get("SendMailDeviceModel"), App.Current.Device.Model, "\n",
            Texts.Get("SendMailDeviceOS"), App.Current.Device.Os, Versions, Line,
        ]));
    }

    internal static void Write(string subject, string body) =>
        QVServerAction.OpenExternalURL($"mailto:{Address}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}");
}
