using Engine;

namespace Game;

/// <summary>
/// Opens a mail to the support, with what it needs to find the player. The operator sets its address; until then nothing
/// speaks of it.
/// </summary>
public static class SupportMail
{
    internal const string Line = "________________________________";

    internal static bool HasAddress => WebPages.Exists(WebPage.SupportMail);

    private static string Address => WebPages.AddressOf(WebPage.SupportMail);

    /// <summary>A term's text with the address in place of {0}. Without an address, a line that names it is left out.</summary>
    internal static string TextWithAddress(string term) =>
        HasAddress
            ? Texts.Format(term, Address)
            : string.Join('\n', Texts.Get(term).Split('\n').Where(line => !line.Contains("{0}")));

    public static void GoTo_SendMail()
    {
        var (client, nickname) = (QVServerAction.Ins, DB_PlayerGameData.Ins.nickname.Value);
        Write(
            Texts.Format("SendMailTitle", nickname),
            [
                Texts.Get("SendMailTitle2") + Line + "UID-Base : " + client.UID,
                "UID-Service : " + client.UID_GS,
                Texts.Format("NICKNAME", nickname),
                Texts.Format("SendMailDeviceModel", App.Current.Device.Model),
                Texts.Format("SendMailDeviceOS", App.Current.Device.Os),
            ]
        );
    }

    internal static void Write(string subject, IEnumerable<string> rows)
    {
        var version = App.Current.Device.Version;
        var body = string.Join('\n', [.. rows, $"Version-C : {version}", $"Version-P : {version}", Line]);
        QVServerAction.OpenExternalURL(
            $"mailto:{Address}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}"
        );
    }
}
