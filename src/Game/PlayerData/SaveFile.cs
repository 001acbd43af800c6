using Engine;
using Libraries;

namespace Game;

/// <summary>Everything the game keeps on this device, in the data folder. Device-wide values are read and set here, the player's through <see cref="DB_Pref"/>.</summary>
public sealed class SaveFile : IDisposable
{
    private const string Tag = "SaveFile";

    private readonly App app = App.Current;
    private readonly SettingsStore values;

    public SaveFile()
    {
        values = new SettingsStore(new FolderDisk(app.Device.DataFolder), Report);
        app.Focused.Add(OnFocus);
        if (!values.IsOwner)
        {
            Log.Error(
                Tag,
                "Another running game keeps its progress in this folder. This one would lose everything, so it ends."
            );
            app.Quit(Texts.Get("AlreadyRunning"));
        }
    }

    /// <summary>The disk has begun to refuse progress.</summary>
    public Signal Refused { get; } = new();

    public static SettingsStore Values => App.Current.Shared<SaveFile>().values;

    /// <summary>For a logout: neither values nor options of the player stay on this device.</summary>
    public static void DeleteAll()
    {
        Values.DeleteAll();
        Prefs.DeleteAll();
        CellCache.Ins.InvalidateAll();
    }

    public void Dispose() => values.Dispose();

    private void OnFocus(bool on)
    {
        values.HasFocus = on;
        if (!on)
        {
            values.SaveNow();
        }
    }

    // Most reports come from the worker thread, the last ones from the game's own when it ends.
    private void Report(string text)
    {
        if (App.CurrentOrNull == app)
        {
            Tell(text);
        }
        else
        {
            app.Post(() => Tell(text));
        }
    }

    private void Tell(string text)
    {
        Log.Warn(Tag, text);
        if (values is { IsFailing: true } && !app.IsQuitting)
        {
            Refused.Raise();
        }
    }
}
