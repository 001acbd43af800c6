/*
 * Passes on what the server's answers bring: at login the nickname with its change number goes to
 * Nickname, and at each check the rows go to MailController as mails.
 */
using System.Text.Json.Nodes;
using Protocol;

namespace Game;

internal sealed class SocialListener : ServerListener
{
    public override void LoggedIn(ServerAnswer answer, bool isNewAccount)
    {
        var data = answer.Fields["gameData"] as JsonObject;
        Nickname.Store(data?["nickname"].Text() ?? "", answer.Int("nickVer"));
    }

    public override void Checked(ServerAnswer answer) =>
        MailController.Instance.ReceiveMails(answer.Rows.Select(ReadMail));

    private static ListedMail ReadMail(JsonObject row) =>
        new(row["n"].Number<long>(), row["t"].Int(), row["v"].Number<long>(), row["m"].Text(), row["e"].Text());
}
