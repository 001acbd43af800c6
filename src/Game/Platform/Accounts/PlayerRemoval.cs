using Engine;

namespace Game;

/// <summary>
/// Removes the signed-in player from this device, and with him the options and consents. What belongs to the device or to
/// other players stays.
/// </summary>
internal static class PlayerRemoval
{
    /// <summary>Of the save file and of <see cref="Prefs"/>.</summary>
    private static readonly string[] KeysOfDevice =
    [
        GuestSignIn.DeviceKey,
        Identity.RegionKey,
        TD.LanguageKey,
        Texts.LanguageKey,
        .. InstallMarkers.Keys,
    ];

    /// <param name="hasAccount">Whether somebody can come back by signing in, which the title then offers first.</param>
    public static void Run(bool hasAccount)
    {
        ServerListener.Tell(listener => listener.Removing());
        var values = SaveFile.Values;
        var player = Identity.Ins.UserId;
        // All who play here share the values without a player's id, such as the records of the mini-games.
        var hasOthers = values.Keys.Any(key =>
            key.EndsWith(Identity.SaveVersionKey, StringComparison.Ordinal) && !key.Contains(player)
        );
        foreach (var key in values.Keys)
        {
            var isOwn = key.Contains(player) || values.Get(key, "") == player;
            if (isOwn || !(hasOthers || KeysOfDevice.Contains(key)))
                values.Delete(key);
        }
        values.Set(QVServerAction.LoginTypeKey, (int)LoginType.None);
        if (hasAccount)
            values.Set(QVServerAction.AccountIdKey, "");
        foreach (var key in Prefs.Keys.Except(KeysOfDevice))
            Prefs.Delete(key);
        Prefs.Save();
        CellCache.Ins.InvalidateAll();
    }
}
