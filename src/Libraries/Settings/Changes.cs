namespace Libraries;

/// <summary>A batch of changes: an optional clearing of the table, then the latest state of each changed key.</summary>
internal sealed class Changes
{
    /// <summary>A batch is made on the worker thread, so that the game's thread seldom has to grow it.</summary>
    private const int UsualCount = 64;

    private readonly Dictionary<string, Entry?> keys = new(UsualCount);

    public bool Cleared { get; private set; }
    public IReadOnlyDictionary<string, Entry?> Keys => keys;
    public bool IsEmpty => !Cleared && keys.Count == 0;

    public void Set(string key, Entry entry) => keys[key] = entry;

    public void Delete(string key) => keys[key] = null;

    public void Clear()
    {
        keys.Clear();
        Cleared = true;
    }

    /// <summary>Applies the batch to the entries, and leaves it empty.</summary>
    public void MoveInto(Dictionary<string, Entry> entries)
    {
        if (Cleared)
            entries.Clear();
        foreach (var (key, entry) in keys)
        {
            if (entry is { } value)
                entries[key] = value;
            else
                entries.Remove(key);
        }
        keys.Clear();
        Cleared = false;
    }

    public void Add(Changes newer)
    {
        if (newer.Cleared)
            Clear();
        foreach (var (key, entry) in newer.keys)
            keys[key] = entry;
    }
}
