using Engine;
using Libraries;

namespace Game;

/// <summary>
/// Everything that the game saves on this device, in the data folder. Device-wide values are accessed here, the
/// player's through <see cref="DB_Pref"/>.
/// </summary>
public sealed class SaveFile : IDisposable
{
    private const string Tag = "SaveFile";

    private readonly App app = App.Current;
    private readonly SettingsStore values;
    private bool wasFailing;

    public SaveFile()
    {
        values = new SettingsStore(new FolderDisk(app.Device.DataFolder), Report) { AutoCommit = false };
        app.On(Phase.End, values.Commit); // a crash never parts a price from its goods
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

    /// <summary>Raised with true when writing to the disk starts to fail, and with false when it works again.</summary>
    public Signal<bool> Failing { get; } = new();

    public static SettingsStore Values => App.Current.Shared<SaveFile>().values;

    /// <summary>
    /// Puts all changes so far on the disk. For what the server or the player learns in this very frame: a game killed
    /// a moment later must not forget it.
    /// </summary>
    public static void WriteAtOnce() => Values.WriteJournal();

    /// <summary>Puts all changes so far on the disk, and none that follow.</summary>
    public static void Close() => Values.Dispose();

    public void Dispose() => values.Dispose();

    private void OnFocus(bool on)
    {
        values.HasFocus = on;
        values.Commit();
        if (!on)
            values.SaveNow();
    }

    // Most reports come from the worker thread; the last ones come from the game's thread as it quits.
    private void Report(string text)
    {
        if (App.CurrentOrNull == app)
            Tell(text);
        else
            app.Post(() => Tell(text));
    }

    private void Tell(string text)
    {
        Log.Warn(Tag, text);
        // The first reports come while the constructor still loads the values.
        if (values != null && !app.IsQuitting && values.IsFailing != wasFailing)
            Failing.Raise(wasFailing = values.IsFailing);
    }
}
