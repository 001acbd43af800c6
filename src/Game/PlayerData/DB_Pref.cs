using Engine;

namespace Game;

/// <summary>
/// The signed-in player's values in the save file. Keys are prefixed with region and user id, so players do not share
/// them.
/// </summary>
public static class DB_Pref
{
    /// <summary>
    /// While set, writes don't count toward the next save: for bulk writes that ask for one at their end.
    /// </summary>
    public static bool BLOCK_INTERVAL_SAVE
    {
        get => Saves.IsBlocked;
        set => Saves.IsBlocked = value;
    }

    private static PendingSaves Saves => App.Current.Shared<PendingSaves>();

    public static T GetPref<T>(string key, T other)
        where T : IParsable<T> => SaveFile.Values.Get(FullKey(key), other);

    public static void SetPref<T>(string key, T value)
        where T : IParsable<T> => SetByFullKey(FullKey(key), value);

    internal static void SetByFullKey<T>(string fullKey, T value)
        where T : IParsable<T>
    {
        SaveFile.Values.Set(fullKey, value);
        if (value is string)
            FlushPrefs();
        else
            Saves.Count();
    }

    public static int AddPrefInt(string key, int add)
    {
        var sum = GetPref(key, 0) + add;
        SaveFile.Values.Set(FullKey(key), sum);
        FlushPrefs();
        return sum;
    }

    public static void FlushPrefs() => SaveFile.Values.Save();

    internal static string FullKey(string key)
    {
        var player = Identity.Ins;
        return $"{player.Region}{player.UserId}{key}";
    }

    /// <summary>Asks for a save after every few writes.</summary>
    private sealed class PendingSaves
    {
        private int writes;

        public bool IsBlocked { get; set; }

        public void Count()
        {
            if (!IsBlocked && ++writes > QVGameSetting.Ins.i_pref_save_interval_count)
            {
                writes = 0;
                FlushPrefs();
            }
        }
    }
}
