namespace Libraries;

/// <summary>
/// The entries in memory and their unwritten changes. The lock is held only briefly, because the game's thread waits
/// for it.
/// </summary>
sealed class Table
{
    private readonly Lock gate = new();
    private readonly Dictionary<string, Entry> entries = [];
    private Changes changes = new(); // not yet written to a journal
    private bool isChanged; // since the last copy
    private KeyValuePair<string, Entry>[] copy = [];

    /// <param name="load">Fills the entries, and returns whether a new snapshot is needed.</param>
    public Table(Func<Dictionary<string, Entry>, bool> load) => isChanged = load(entries);

    public Lock.Scope Hold() => gate.EnterScope();

    public Entry? Find(string key)
    {
        lock (gate)
        {
            return entries.TryGetValue(key, out var entry) ? entry : null;
        }
    }

    public void Set(string key, Entry entry)
    {
        lock (gate)
        {
            entries[key] = entry;
            changes.Set(key, entry);
            isChanged = true;
        }
    }

    public void Delete(string key)
    {
        lock (gate)
        {
            if (entries.Remove(key))
            {
                changes.Delete(key);
                isChanged = true;
            }
        }
    }

    public void Clear()
    {
        lock (gate)
        {
            entries.Clear();
            changes.Clear();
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
}
