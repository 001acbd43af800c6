/*
 * Carries the chat ban that a server answer brings, after login and after a check, into the game
 * settings and the save file, and ties the block list to the account.
 */
using Engine;

namespace Game;

internal sealed class ChatListener : ServerListener
{
    public override void LoggedIn(ServerAnswer answer, bool isNewAccount)
    {
        ApplyBan(answer);
        BlockList.Ins.FollowAccount();
    }

    public override void Removing() => BlockList.Ins.Forget();

    public override void Checked(ServerAnswer answer) => ApplyBan(answer);

    private static void ApplyBan(ServerAnswer answer)
    {
        var seconds = Math.Max(0, answer.Int("chatBanSec"));
        var settings = QVGameSetting.Ins;
        settings.i_chat_banned = seconds > 0 ? 1 : 0;
        settings.i_chat_ban_scope = seconds > 0 ? answer.Int("chatBanScope") : 0;
        // The answer holds a duration, so the end is counted from now: 90 seconds received at
        // 12:00:00 end at 12:01:30.
        settings.dt_chat_ban_end = seconds > 0 ? Time.Wall.AddSeconds(seconds) : DateTimeOffset.MinValue;
        SaveFile.Values.Set("i_chat_ban", settings.i_chat_banned);
        SaveFile.Values.Set("i_chat_ban_scope", settings.i_chat_ban_scope);
    }
}
