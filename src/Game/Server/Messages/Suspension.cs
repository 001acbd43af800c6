using System.Globalization;
using Engine;

namespace Game;

/// <summary>Why and until when an account is suspended, and the mail with which its player asks for it back.</summary>
internal sealed record Suspension(string Reason, string Start, string End, int Region, string Server, string Nickname)
{
    /// <summary>The suspension that the server reported last.</summary>
    public static Suspension Last
    {
        get => App.Current.Shared<LastReported>().Suspension;
        set => App.Current.Shared<LastReported>().Suspension = value;
    }

    public string Title => Texts.Get("SuspensionTitle");

    public string Text =>
        string.Concat(
            $"{Texts.Get("SuspensionReason")} {ReasonInWords}\n\n{Texts.Format("SUSPENDED_ACCOUNT", SupportMail.Address)}",
            End.Length > 0 ? $"\n●{Texts.Get("SUSPENSION_ENDS_ON")} {End}" : "",
            $"\n\n( UIDGS : {Identity.Ins.UserId} )"
        );

    private string ReasonInWords =>
        Texts.Get(
            Reason switch
            {
                "refund" => "SuspensionRefund",
                "hack" => "SuspensionHack",
                _ => "SuspensionMalicious",
            }
        );

    /// <summary>Parses "reason|start|end|region|server|nickname"; a text without bars is only the end date.</summary>
    public static Suspension Parse(string detail)
    {
        var none = new Suspension("gm", "", "", 0, "", "");
        if (detail is "" or "null")
        {
            return none;
        }
        if (!detail.Contains('|'))
        {
            return none with { End = detail };
        }
        var fields = detail.Split('|');
        _ = int.TryParse(Field(3), CultureInfo.InvariantCulture, out var region);
        return new Suspension(Field(0), Field(1), Field(2), region, Field(4), Field(5));

        string Field(int index) => index < fields.Length ? fields[index] : "";
    }

    /// <summary>The popup comes back after each mail, and ends the game when it is closed.</summary>
    public static void Show(string title, string text) =>
        Notices.Ask(
            title,
            text,
            Texts.Get("SuspensionMail"),
            () =>
            {
                Last.WriteMail();
                Show(title, text);
            },
            Texts.Get("SuspensionClose"),
            GameEnd.FinishGame
        );

    private void WriteMail()
    {
        var client = QVServerAction.Ins;
        var nickname = Nickname.Length > 0 ? Nickname : client.NICKNAME_IN_GAME;
        SupportMail.Write(
            $"{Texts.Get("EscapeTitle")}{nickname})",
            [
                $"{Texts.Get("EscapeTitle2")} {Texts.Get("EscapeTitle3")}{SupportMail.Line}",
                SupportMail.Row("EscapeMsgRegion", ServerRegion.NameOf(Region >= 1 ? Region : client.iServerRegion)),
                SupportMail.Row("EscapeMsgSvNumber", Server.Length > 0 ? Server : client.iServerNo),
                SupportMail.Row("NICKNAME", nickname),
                "uidGS : " + client.UID_GS,
                "uid : " + client.UID,
                SupportMail.Row("EscapeMsgTime", Start.Length > 0 ? Start : "-"),
                SupportMail.Row("EscpaeMsgReason", ReasonInWords),
            ]
        );
    }

    private sealed class LastReported
    {
        public Suspension Suspension { get; set; } = Parse("");
    }
}
