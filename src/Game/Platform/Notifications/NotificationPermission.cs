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

    public static Permission State
    {
        get => (Permission)Prefs.Get(StateKey, 0);
        set
        {
            Prefs.Set(StateKey, (int)value);
            Prefs.Save();
        }
    }
}
