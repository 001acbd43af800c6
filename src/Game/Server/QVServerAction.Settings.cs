using System.Text.Json.Nodes;

namespace Game;

// The game settings, which several answers bring.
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
}
