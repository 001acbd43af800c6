namespace Libraries;

/// <summary>The entries in memory, and what is new in them. Its lock is held for moments only: the game's own thread waits for it.</summary>
sealed class Table
{
    private readonly Lock door = new();
    private readonly Dictionary<string, Entry> entries = [];
    private Changes changes = new(); // not yet taken to a journal
    private bool isChanged; // since the last copy
    private KeyValuePair<string, Entry>[] copy = [];

    /// <param name="load">Fills the entries, and tells whether they are worth a new snapshot.</param>
    public Table(Func<Dictionary<string, Entry>, bool> load) => isChanged = load(entries);

    public Entry? Find(string key)
    {
        lock (door)
        {
            return entries.TryGetValue(key, out var entry) ? entry : null;
        }
    }

    public void Set(string key, Entry entry)
    {
        lock (door)
        {
            entries[key] = entry;
            changes.Set(key, entry);
            isChanged = true;
        }
    }

    public void Delete(string key)
    {
        lock (door)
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
        lock (door)
        {
            entries.Clear();
            changes.Clear();
            isChanged = true;
        }
    }

    public Changes TakeChanges()
    {
        lock (door)
        {
            var taken = changes;
            changes = new Changes();
            return taken;
        }
    }

    /// <summary>For changes that could not be written. What came since is newer.</summary>
    public void PutBack(Changes taken)
    {
        lock (door)
        {
            taken.Add(changes);
            changes = taken;
            isChanged = true;
        }
    }

    /// <summary>All entries, good until the next copy; false when nothing has changed since the last one.</summary>
    public bool TryCopy(out ReadOnlySpan<KeyValuePair<string, Entry>> all)
    {
        lock (door)
        {
            if (!isChanged)
            {
                all = [];
                return false;
            }
            isChanged = false;
            if (copy.Length < entries.Count)
            {
                copy = new KeyValuePair<string, Entry>[entries.Count * 2];
            }
            ((ICollection<KeyValuePair<string, Entry>>)entries).CopyTo(copy, 0);
            all = copy.AsSpan(0, entries.Count);
            return true;
        }
    }
}
