using Engine;

namespace Game;

/// <summary>Removes the signed-in player from this device. What belongs to the device or to other players stays.</summary>
internal static class PlayerRemoval
{
    /// <param name="hasAccount">Whether somebody can come back by signing in, which the title then offers first.</param>
    public static void Run(bool hasAccount)
    {
        var values = SaveFile.Values;
        var kept = values.Keys.Where(Stays).ToDictionary(key => key, key => values.Get(key, ""));
        var markers = InstallMarkers.PrefsKeys.Where(Prefs.Has).ToDictionary(key => key, key => Prefs.Get(key, 0));
        var language = values.Get(TD.LanguageKey, -1);
        SaveFile.DeleteAll();
        foreach (var (key, text) in kept)
            values.Set(key, text);
        foreach (var (key, number) in markers)
            Prefs.Set(key, number);
        if (language >= 0)
            TD.ChangeLanguage((TD.LANGUAGE_TYPE)language);
        if (hasAccount)
            values.Set(QVServerAction.AccountIdKey, "");
        values.Save();
        Prefs.Save();
    }

    private static bool Stays(string key) =>
        key is GuestSignIn.DeviceKey or Identity.RegionKey
        || InstallMarkers.Keys.Contains(key)
        || (key == GuestSignIn.IdKey ? GuestSignIn.GuestId != Identity.Ins.UserId : DB_Pref.IsOtherPlayers(key));
}
