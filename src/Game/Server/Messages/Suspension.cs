using System.Globalization;
using Engine;

namespace Game;

/// <summary>Why and until when an account is suspended, and the mail with which its player asks for it back.</summary>
internal sealed record Suspension(string Reason, string Start, string End, int Region, string Server, string Name)
{
    public const string ErrorName = "account_login_check_validation_ban";

    public string Text =>
        string.Concat(
            $"{Texts.Format("SuspensionReason", ReasonInWords)}\n\n{SupportMail.TextWithAddress("SUSPENDED_ACCOUNT")}",
            End.Length > 0 ? $"\n●{Texts.Format("SUSPENSION_ENDS_ON", End)}" : "",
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
            return none;
        if (!detail.Contains('|'))
            return none with { End = detail };
        var fields = detail.Split('|');
        _ = int.TryParse(Field(3), CultureInfo.InvariantCulture, out var region);
        return new Suspension(Field(0), Field(1), Field(2), region, Field(4), Field(5));

        string Field(int index) => index < fields.Length ? fields[index] : "";
    }

    /// <summary>The popup comes back after each mail, and ends the game when it is closed.</summary>
    public void Show()
    {
        if (!SupportMail.HasAddress)
        {
            Notices.Popup(Texts.Get("TITLE_ACCOUNT"), Text, GameEnd.FinishGame);
            return;
        }
        Notices.Ask(
            Texts.Get("SuspensionTitle"),
            Text,
            Texts.Get("SuspensionMail"),
            () =>
            {
                WriteMail();
                Show();
            },
            Texts.Get("SuspensionClose"),
            GameEnd.FinishGame
        );
    }

    private void WriteMail()
    {
        var client = QVServerAction.Ins;
        var nickname = Name.Length > 0 ? Name : DB_PlayerGameData.Ins.nickname.Value;
        SupportMail.Write(
            Texts.Format("EscapeTitle", nickname),
            [
                Texts.Get("EscapeTitle2"),
                Texts.Get("EscapeTitle3"),
                SupportMail.Line,
                Texts.Format(
                    "EscapeMsgRegion",
                    ServerRegion.GetServerRegionName(Region >= 1 ? Region : client.iServerRegion)
                ),
                Texts.Format("EscapeMsgSvNumber", Server.Length > 0 ? Server : client.iServerNo),
                Texts.Format("NICKNAME", nickname),
                "uidGS : " + client.UID_GS,
                "uid : " + client.UID,
                Texts.Format("EscapeMsgTime", Start.Length > 0 ? Start : "-"),
                Texts.Format("EscpaeMsgReason", ReasonInWords),
            ]
        );
    }
}
