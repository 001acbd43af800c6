/*
 * Adds two chat requests to the server action. A report runs on its own through server.Run and
 * ends with a notice to the player, while the log of a watched line is awaited by its caller, who
 * learns from the ChatLogResult how the line may be shown.
 */
using System.Text.Json.Nodes;
using Engine;
using Protocol;

namespace Game;

public enum ChatLogResult
{
    /// <summary>
    /// The request did not end with Outcome.Done, so the server has given no decision about the
    /// line.
    /// </summary>
    Failed,
    Publish,

    /// <summary>The line is shown only to its sender.</summary>
    Silent,
}

/// <summary>Reports of other players' lines, and the log of watched players' lines.</summary>
public static class ChatActions
{
    extension(QVServerAction server)
    {
        public void chat_report_doing(int userNoOpp, string nicknameOpp, string chatMsg) =>
            server.Run(async ct =>
            {
                // Read once before the wait, so the report and the notice carry the same name even
                // if it changes meanwhile.
                var nickname = DB_PlayerGameData.Ins.nickname.Value;
                var fields = new JsonObject
                {
                    ["nickname"] = nickname,
                    ["userNoOpp"] = userNoOpp,
                    ["nicknameOpp"] = nicknameOpp,
                    ["chatMsg"] = chatMsg,
                };
                var answer = await server.Ask("chat_report", "chat", fields, ct);
                // The thanks appear only for a report that went through; any other outcome ends
                // here without a notice.
                if (answer.Outcome != Outcome.Done)
                    return;
                Notices.Popup(
                    Texts.Get("AppName"),
                    $"{Texts.Format("REPORT_END_1", Marked(nickname), Marked(nicknameOpp))}\n{Texts.Get("REPORT_END_2")}",
                    window: answer.Window
                );

                static string Marked(string name) => $"[ <color=#55ff55>{Label.Plain(name)} </color>]";
            });

        // Sends the line with its channel's type as a number and the channel's name, as a
        // background request under the caller's cancellation token.
        public async Task<ChatLogResult> log_chat_focus_doing(
            ChatChannelType type,
            string channelName,
            ChatPacket packet,
            CancellationToken ct
        )
        {
            var fields = new JsonObject
            {
                ["cht"] = (int)type,
                ["cch"] = channelName,
                ["nick"] = packet.NickName,
                ["cmsg"] = packet.Message,
            };
            var answer = await server.Ask("log_chat_focus", "log", fields, ct, isBackground: true);
            // Only an explicit PUB of 0 silences the line. If the field is missing, the comparison
            // of null with 0 is false and the line counts as Publish.
            return answer.Outcome != Outcome.Done ? ChatLogResult.Failed
                : answer.Fields["PUB"]?.Int() == 0 ? ChatLogResult.Silent
                : ChatLogResult.Publish;
        }
    }
}
