/*
 * Decides whether the player may write in a channel, and tells the reason when not. On tests the
 * conditions in a fixed order, Message words the result, and Explain shows it as a popup, a
 * question or a toast. Settings and login are read anew at each call, so a reason can change
 * between two calls.
 */
using Engine;
using Protocol;

namespace Game;

/// <summary>Why the player may not write. The first that holds counts.</summary>
public enum ChatLock
{
    None,
    Banned,
    Quest,
    Guest,
    InitialNickname,
}

public static class ChatLocks
{
    /// <summary>A ban of ten years or more shows no end.</summary>
    private const int EndlessBanSeconds = 3650 * 86400;

    public static bool IsGuestAccount => QVServerAction.IsOnline && QVServerAction.Ins.LoginType == LoginType.Guest;

    private static QVGameSetting Settings => QVGameSetting.Ins;

    /// <summary>
    /// The order decides what the player is told: a guest who has not reached the quest gets Quest,
    /// and Guest only once the quest is done.
    /// </summary>
    public static ChatLock On(ChatChannelType type) =>
        Settings.IsChatBanned && ChatRules.BanCovers(Settings.i_chat_ban_scope, type) ? ChatLock.Banned
        : !Unlocks.HasReached(Settings.i_chat_available_gq) ? ChatLock.Quest
        : Settings.i_chat_available_guest == 0 && IsGuestAccount ? ChatLock.Guest
        : Nickname.IsInitial ? ChatLock.InitialNickname
        : ChatLock.None;

    public static string Message(this ChatLock reason) =>
        reason switch
        {
            ChatLock.Banned => Phrases.Sentences(Texts.Get("ChatLocked"), BanEnd()),
            ChatLock.Quest => Texts.Format("PopupUnlockQuest", Settings.i_chat_available_gq),
            ChatLock.Guest => Texts.Get("GuestChatBlocked"),
            ChatLock.InitialNickname => Texts.Get("ChatInitialNickname"),
            _ => "",
        };

    /// <summary>Tells the player the reason, and offers to choose a name where that is all it takes.</summary>
    public static void Explain(this ChatLock reason)
    {
        if (reason == ChatLock.Guest)
            Notices.Popup(Texts.Get("Warning"), reason.Message());
        else if (reason == ChatLock.InitialNickname)
            Notices.Ask(Texts.Get("PopupGuidance"), reason.Message(), Texts.Get("Done"), Rename, Texts.Get("Cancel"));
        else
            BaseSimpleToastManager.Instance.SetToast(reason.Message(), localize: false);
    }

    private static void Rename() => PopupManager.Instance.ShowPopup(new ProfilePopupArgs(Renames: true));

    private static string BanEnd()
    {
        // Only 1 to 315,359,999 seconds (below 3650 × 86400) give an end; anything else leaves the
        // ban message without one.
        if (Settings.ChatBanRemainSec is not (>= 1 and < EndlessBanSeconds and var seconds))
            return "";
        // The end is converted to the device's time zone, while the time left comes from the
        // remaining seconds.
        var end = $"{Settings.dt_chat_ban_end.ToLocalTime():yyyy-MM-dd HH:mm}";
        return Texts.Format("ChatLockedUntil", end, Durations.Left(seconds));
    }
}
