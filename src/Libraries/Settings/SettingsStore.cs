using System.Globalization;

namespace Libraries;

/// <summary>
/// Values under text keys that outlast crashes, power cuts, damaged files and full disks. Reading and writing is
/// memory work. A timer on a worker thread brings changes to the journal a quarter of a second later and, when asked
/// to save, writes the whole table anew. A killed process loses that quarter second, a power cut a few seconds.
/// </summary>
public sealed class SettingsStore : IDisposable
{
    private static readonly TimeSpan Tick = TimeSpan.FromMilliseconds(250),
        SyncEvery = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan SaveEvery = TimeSpan.FromSeconds(30),
        SaveEveryInBackground = TimeSpan.FromSeconds(5);

    private readonly Table table;
    private readonly IDisk disk;
    private readonly Action<string> report;
    private readonly TimeProvider time;
    private readonly ITimer timer;

    private readonly Lock writing = new(); // held as long as the disk needs; guards the files and what is known of them
    private readonly StoreFiles files;
    private Changes unsynced = new(); // given to the disk, which may still lose it
    private long lastSave,
        lastSync;
    private volatile bool isFailing,
        isSaveAsked,
        isClosed;

    /// <param name="report">Hears what was found damaged and what can't be written, on any thread.</param>
    public SettingsStore(IDisk disk, Action<string> report, TimeProvider? time = null)
    {
        (this.disk, this.report, this.time) = (disk, report, time ?? TimeProvider.System);
        IsOwner = disk.TryOwn();
        isClosed = !IsOwner;
        files = new StoreFiles(disk, report);
        table = new Table(files.Load);
        lastSync = this.time.GetTimestamp();
        lastSave = lastSync - (long)(SaveEvery.TotalSeconds * this.time.TimestampFrequency); // the first one needn't wait
        timer = this.time.CreateTimer(_ => OnTick(), null, Tick, Tick);
    }

    /// <summary>False when another running game has the folder: this one can read what it found, but keeps nothing.</summary>
    public bool IsOwner { get; }

    /// <summary>The disk refuses at present: what was set since is lost if the process ends.</summary>
    public bool IsFailing => isFailing;

    /// <summary>Tells how often to save: whoever looks elsewhere may be gone any moment.</summary>
    public bool HasFocus { get; set; } = true;

    public bool Has(string key) => table.Find(key) is not null;

    /// <summary>The value, or the other one when there is none or it isn't a T. Numbers can be read as any type that holds them.</summary>
    public T Get<T>(string key, T other)
        where T : IParsable<T> =>
        table.Find(key) is { } entry && T.TryParse(entry.Value, CultureInfo.InvariantCulture, out var value)
            ? value
            : other;

    public void Set<T>(string key, T value)
        where T : IParsable<T> => table.Set(key, new Entry(string.Create(CultureInfo.InvariantCulture, $"{value}")));

    public void Delete(string key) => table.Delete(key);

    public void DeleteAll() => table.Clear();

    /// <summary>Asks for the whole table to be written soon, unless that was done just before: the journal has it all anyway.</summary>
    public void Save()
    {
        if (time.GetElapsedTime(Volatile.Read(ref lastSave)) >= (HasFocus ? SaveEvery : SaveEveryInBackground))
        {
            SaveNow();
        }
    }

    /// <summary>The same without a limit, for moments after which the process may end.</summary>
    public void SaveNow()
    {
        isSaveAsked = true;
        timer.Change(TimeSpan.Zero, Tick);
    }

    /// <summary>Returns when everything set so far will outlast a power cut, or false when the disk refuses.</summary>
    public bool Flush()
    {
        lock (writing)
        {
            return !isClosed && WriteChanges(sync: true) & WriteTable();
        }
    }

    public void Dispose()
    {
        Flush();
        lock (writing)
        {
            isClosed = true;
            timer.Dispose();
            disk.Dispose();
        }
    }

    private void OnTick()
    {
        if (!writing.TryEnter())
        {
            return; // a slow disk: the running pass or the next one has it all
        }
        try
        {
            if (isClosed)
            {
                return;
            }
            if (isSaveAsked)
            {
                Flush();
            }
            else
            {
                WriteChanges(sync: time.GetElapsedTime(lastSync) >= SyncEvery);
            }
        }
        finally
        {
            writing.Exit();
        }
    }

    private bool WriteChanges(bool sync) =>
        Try(() =>
        {
            var changes = table.TakeChanges();
            unsynced.Add(changes);
            if (!changes.IsEmpty)
            {
                files.AppendToJournal(changes);
            }
            if (sync && !unsynced.IsEmpty)
            {
                files.SyncJournal();
                unsynced = new Changes();
                lastSync = time.GetTimestamp();
            }
            return !changes.IsEmpty;
        });

    // Only after the journal was synced: the next changes go to a new one.
    private bool WriteTable() =>
        Try(() =>
        {
            isSaveAsked = false;
            if (!table.TryCopy(out var all))
            {
                return false;
            }
            Volatile.Write(ref lastSave, time.GetTimestamp());
            files.WriteSnapshot(all);
            return true;
        });

    /// <summary>False when the disk refuses; <paramref name="write"/> itself tells whether it had anything to write.</summary>
    private bool Try(Func<bool> write)
    {
        try
        {
            if (write() && isFailing)
            {
                isFailing = false;
                report("The disk takes changes again.");
            }
            return true;
        }
        catch (Exception failure) // on this thread, whatever gets out ends the game
        {
            if (!isFailing)
            {
                isFailing = true;
                report($"Changes can't be written; they are kept in memory and tried again: {failure.Message}");
            }
            table.PutBack(unsynced);
            unsynced = new Changes();
            return false;
        }
    }
}
