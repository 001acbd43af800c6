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

    /// <summary>The files give no whole state, so nothing was loaded.</summary>
    public bool IsDamaged { get; private set; }

    /// <summary>
    /// Fills the table. Returns true when journals changed it, so that a new snapshot is worth writing.
    /// </summary>
    public bool Load(Dictionary<string, Entry> table)
    {
        if (ReadSnapshot(table) is not { } first)
        {
            IsDamaged = true;
            return false;
        }
        generation = first;
        var isChanged = false;
        foreach (var (number, name) in Journals().Where(journal => journal.Number >= first))
        {
            // A journal's end may be torn, so each run starts a new one instead of appending.
            generation = number + 1;
            isChanged |= Replay(name, table);
        }
        return isChanged;
    }

    /// <summary>Renames all files, so that the store begins anew and nothing is lost to whoever can repair them.</summary>
    public void SetAside()
    {
        try
        {
            foreach (var name in Names().ToList())
                disk.Move(name, name + ".damaged");
            report("Neither the main file nor the backup is whole: they have been set aside.");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            report($"The damaged files can't be set aside: {failure.Message}");
        }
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

    /// <summary>The number of the newest intact snapshot, or null when the files do not give one whole state.</summary>
    private long? ReadSnapshot(Dictionary<string, Entry> table)
    {
        main = TryRead(Main, table);
        if (main != null)
            return main;
        backup = TryRead(Backup, table);
        if (backup != null)
        {
            report("The main file is missing or damaged: restored from the backup and the journals.");
            return backup;
        }
        // Until the second snapshot, the journals reach back to the beginning.
        return !Names().Any() || Journals() is [{ Number: <= 0 }, ..] ? 0 : null;
    }

    private long? TryRead(string snapshot, Dictionary<string, Entry> table)
    {
        var number = TryRead(snapshot) is { } file ? Snapshot.Read(file, table) : null;
        if (number == null)
            table.Clear(); // of what could be read
        return number;
    }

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

    private IEnumerable<string> Names() => disk.Names.Where(name => name is Main or Backup || NumberOf(name) != null);

    private List<(long Number, string Name)> Journals() =>
        [
            .. from name in disk.Names
            let number = NumberOf(name)
            where number != null
            orderby number
            select (number.Value, name),
        ];

    /// <summary>A journal's number; null for any other file.</summary>
    private static long? NumberOf(string name) =>
        name.StartsWith(JournalPrefix, StringComparison.Ordinal)
        && long.TryParse(
            name.AsSpan(JournalPrefix.Length),
            NumberStyles.AllowLeadingSign,
            CultureInfo.InvariantCulture,
            out var number
        )
            ? number
            : null;

    private static string JournalName(long number) => JournalPrefix + number.ToString(CultureInfo.InvariantCulture);
}
