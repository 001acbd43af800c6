namespace Libraries;

/// <summary>
/// The entries in memory and their unwritten changes. The lock is held only briefly, because the game's thread waits
/// for it.
/// </summary>
internal sealed class Table
{
    private readonly Lock gate = new();
    private readonly Dictionary<string, Entry> entries = []; // as of the last commit: what the disk may have
    private readonly Dictionary<string, Entry> latest;
    private readonly Changes uncommitted = new();
    private Changes changes = new(); // committed, but not yet written to a journal
    private bool isChanged; // since the last copy
    private KeyValuePair<string, Entry>[] copy = [];

    /// <param name="load">Fills the entries, and returns whether a new snapshot is needed.</param>
    public Table(Func<Dictionary<string, Entry>, bool> load)
    {
        isChanged = load(entries);
        latest = new(entries);
    }

    public bool AutoCommit { get; set; } = true;

    public string[] Keys
    {
        get
        {
            lock (gate)
            {
                return [.. latest.Keys];
            }
        }
    }

    public Entry? Find(string key)
    {
        lock (gate)
        {
            return latest.TryGetValue(key, out var entry) ? entry : null;
        }
    }

    public void Set(string key, Entry entry)
    {
        lock (gate)
        {
            latest[key] = entry;
            uncommitted.Set(key, entry);
            CommitIfAutomatic();
        }
    }

    public void Delete(string key)
    {
        lock (gate)
        {
            if (latest.Remove(key))
                uncommitted.Delete(key);
            CommitIfAutomatic();
        }
    }

    public void Clear()
    {
        lock (gate)
        {
            latest.Clear();
            uncommitted.Clear();
            CommitIfAutomatic();
        }
    }

    public void Commit()
    {
        lock (gate)
        {
            if (uncommitted.IsEmpty)
                return;
            changes.Add(uncommitted);
            uncommitted.MoveInto(entries);
            isChanged = true;
        }
    }

    public Changes TakeChanges()
    {
        lock (gate)
        {
            var taken = changes;
            changes = new Changes();
            return taken;
        }
    }

    /// <summary>Requeues changes that could not be written, before any newer ones.</summary>
    public void PutBack(Changes taken)
    {
        lock (gate)
        {
            taken.Add(changes);
            changes = taken;
            isChanged = true;
        }
    }

    /// <summary>The last copy was not written, so the next one is needed even if nothing changes.</summary>
    public void NoteChange()
    {
        lock (gate)
        {
            isChanged = true;
        }
    }

    /// <summary>
    /// Copies all entries to a buffer that is valid until the next call. Returns false when nothing has changed.
    /// </summary>
    public bool TryCopy(out ReadOnlySpan<KeyValuePair<string, Entry>> all)
    {
        lock (gate)
        {
            if (!isChanged)
            {
                all = [];
                return false;
            }
            isChanged = false;
            if (copy.Length < entries.Count)
                copy = new KeyValuePair<string, Entry>[entries.Count * 2];
            ((ICollection<KeyValuePair<string, Entry>>)entries).CopyTo(copy, 0);
            all = copy.AsSpan(0, entries.Count);
            return true;
        }
    }

    private void CommitIfAutomatic()
    {
        if (AutoCommit)
            Commit();
    }
}
