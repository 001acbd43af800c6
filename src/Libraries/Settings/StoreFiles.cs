using System.Buffers;
using System.Globalization;

namespace Libraries;

/// <summary>
/// The files of a store: the newest snapshot, the previous one as a backup, and journals numbered after the snapshot
/// that they follow. The journals reach back to the backup, so nothing is lost while one snapshot is readable.
/// </summary>
internal sealed class StoreFiles(IDisk disk, Action<string> report)
{
    private const string Main = "QVFilePrefs.json";
    private const string Backup = Main + ".bak";
    private const string Temporary = Main + ".tmp";
    private const string JournalPrefix = Main + ".journal.";

    // The sequence numbers of the intact snapshots. The backup's is not read while the main file is intact.
    private long? main;
    private long? backup;
    private long generation; // the number of the newest snapshot and of the current journal
    private readonly ArrayBufferWriter<byte> json = new(); // reused, as garbage this large causes a pause

    /// <summary>
    /// Fills the table. Returns true when journals changed it, so that a new snapshot is worth writing.
    /// </summary>
    public bool Load(Dictionary<string, Entry> table)
    {
        generation = ReadSnapshot(table);
        var first = generation;
        var isChanged = false;
        foreach (var (number, name) in Journals().Where(journal => journal.Number >= first))
        {
            // A journal's end may be torn, so each run starts a new one instead of appending.
            generation = number + 1;
            isChanged |= Replay(name, table);
        }
        return isChanged;
    }

    public void AppendToJournal(Changes batch) => disk.Append(JournalName(generation), Journal.Encode(batch));

    public void SyncJournal() => disk.Sync(JournalName(generation));

    public void WriteSnapshot(ReadOnlySpan<KeyValuePair<string, Entry>> entries)
    {
        generation++; // even if this fails, later changes need a new journal
        json.ResetWrittenCount();
        Snapshot.Encode(generation, entries, json);
        try
        {
            disk.Write(Temporary, json.WrittenSpan);
            disk.Sync(Temporary);
        }
        catch
        {
            disk.Delete(Temporary); // frees the space for the journal
            throw;
        }
        if (main != null) // a damaged file must not replace a good backup
        {
            disk.Move(Main, Backup);
            (main, backup) = (null, main);
        }
        disk.Move(Temporary, Main);
        main = generation;
        disk.Sync(Main);
        foreach (var (number, name) in Journals().Where(journal => journal.Number < backup))
            disk.Delete(name);
    }

    private long ReadSnapshot(Dictionary<string, Entry> table)
    {
        main = TryRead(Main, table);
        if (main != null)
            return main.Value;
        var rest = table.ToArray(); // what could be read of a damaged file
        table.Clear();
        backup = TryRead(Backup, table);
        if (backup != null)
        {
            report("The main file is missing or damaged: restored from the backup and the journals.");
            return backup.Value;
        }
        foreach (var (key, entry) in rest)
            table[key] = entry;
        if (table.Count > 0)
        {
            report(
                $"Neither the main file nor the backup is whole: {table.Count} values could be read, "
                    + "the journals add theirs."
            );
        }
        return 0;
    }

    private long? TryRead(string snapshot, Dictionary<string, Entry> table) =>
        TryRead(snapshot) is { } file ? Snapshot.Read(file, table) : null;

    private bool Replay(string name, Dictionary<string, Entry> table)
    {
        if (TryRead(name) is not { } journal)
            return false;
        var (applied, damaged) = Journal.Replay(journal, table);
        if (damaged > 0 || applied == 0) // an empty journal has lost its content
            report($"{name}: {applied} changes taken over, {damaged} damaged or unfinished lines left out.");
        return applied > 0;
    }

    private byte[]? TryRead(string name)
    {
        try
        {
            return disk.Read(name);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            report($"{name} can't be read: {failure.Message}");
            return null;
        }
    }

    private List<(long Number, string Name)> Journals()
    {
        var journals = new List<(long, string)>();
        foreach (var name in disk.Names)
        {
            if (
                name.StartsWith(JournalPrefix, StringComparison.Ordinal)
                && long.TryParse(
                    name.AsSpan(JournalPrefix.Length),
                    NumberStyles.AllowLeadingSign,
                    CultureInfo.InvariantCulture,
                    out var number
                )
            )
                journals.Add((number, name));
        }
        journals.Sort();
        return journals;
    }

    private static string JournalName(long number) => JournalPrefix + number.ToString(CultureInfo.InvariantCulture);
}
