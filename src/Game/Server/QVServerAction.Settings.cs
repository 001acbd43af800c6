using System.Text.Json.Nodes;
using Engine;

namespace Game;

// Fields that several answers share: game settings and the chat ban.
public sealed partial class QVServerAction
{
    /// <param name="always">Reloads the stored settings even when the server sent none.</param>
    private static void ApplySettings(ServerAnswer answer, bool always)
    {
        var localVersion = SaveFile.Values.Get(SettingVersionKey, 0);
        var serverVersion = answer.Int("gsv");
        var isNew =
            answer.Int("fgsvnew") == 1
            || (localVersion != serverVersion && answer.Int("gsvnew") == 1 && serverVersion > 0);
        if (isNew && answer.Fields["gameSettingData"] is JsonObject sent)
        {
            QVGameSetting.Ins.SaveGameSettingAtClient(sent);
            SaveFile.Values.Set(SettingVersionKey, serverVersion);
        }
        else if (!always)
        {
            return;
        }
        QVGameSetting.Ins.InitGameSettingAtClient();
        DB_PlayerGameData.Ins.AddStageCells();
        QVGameSetting.Ins.InitGameSettingForVisible();
    }

    private static void ApplyChatBan(ServerAnswer answer)
    {
        var seconds = Math.Max(0, answer.Int("chatBanSec"));
        var settings = QVGameSetting.Ins;
        settings.i_chat_banned = seconds > 0 ? 1 : 0;
        settings.i_chat_ban_scope = seconds > 0 ? answer.Int("chatBanScope") : 0;
        settings.dt_chat_ban_end = seconds > 0 ? Time.Wall.AddSeconds(seconds) : DateTimeOffset.MinValue;
        SaveFile.Values.Set("i_chat_ban", settings.i_chat_banned);
        SaveFile.Values.Set("i_chat_ban_scope", settings.i_chat_ban_scope);
    }
}
