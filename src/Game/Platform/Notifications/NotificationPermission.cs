using Engine;

namespace Game;

public enum Permission
{
    NotAsked,
    Allowed,
    Denied,
}

/// <summary>A desktop lets any program post notifications, so the game itself asks and keeps the answer.</summary>
public static class NotificationPermission
{
    private const string StateKey = "NOTIFICATION_PERMISSION";
    private const string AnswersKey = "PERMISSION_POST_NOTIFICATIONS_TRY_COUNT";

    public static Permission State
    {
        get => (Permission)Prefs.Get(StateKey, 0);
        set
        {
            Prefs.Set(StateKey, (int)value);
            Prefs.Save();
        }
    }

    public static bool WasRefusedRepeatedly => State == Permission.Denied && Prefs.Get(AnswersKey, 0) > 1;

    public static void Ask(Action<bool> answered)
    {
        var (title, question) = (Texts.Get("AppName"), Texts.Get("NotificationPermissionQuestion"));
        UI_PopUp.MakePopUp_OK_CANCEL(title, question, () => Answer(true), () => Answer(false));

        void Answer(bool isAllowed)
        {
            Prefs.Set(AnswersKey, Prefs.Get(AnswersKey, 0) + 1);
            State = isAllowed ? Permission.Allowed : Permission.Denied;
            answered(isAllowed);
        }
    }
}
