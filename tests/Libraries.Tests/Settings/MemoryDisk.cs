/*
 * Keeps two views of the disk: what the running program reads, and what is certain to outlast a
 * power cut. Write, Append, Move and Delete change the first and note changes of names as pending;
 * Sync brings one file's content and all pending names over to the second. AfterPowerCut mixes the
 * second view with a random part of the unsynced changes and returns that as a new disk.
 */
namespace Libraries.Tests.Settings;

/// <summary>
/// A worst-case disk: the power can fail at any call, after which any unsynced data may be missing or reordered. It can
/// also run full.
/// </summary>
internal sealed class MemoryDisk : IDisk
{
    public const long Enough = 1L << 40;
    private const int Page = 64;

    private sealed class Content
    {
        public byte[] Now = [];
        public byte[] Synced = [];
    }

    private readonly Dictionary<string, Content> names = [];
    private readonly Dictionary<string, Content> syncedNames = [];
    /// <summary>
    /// Replayed in order on syncedNames, by Sync in full or by AfterPowerCut in part.
    /// </summary>
    private readonly List<Action<Dictionary<string, Content>>> unsyncedNames = [];

    /// <summary>The number of writing calls until the power fails; all later calls throw.</summary>
    public int CallsLeft { get; set; } = int.MaxValue;

    /// <summary>The free space in bytes.</summary>
    public long FreeBytes { get; set; } = Enough;

    public IEnumerable<string> Names => [.. names.Keys];

    public byte[] this[string name]
    {
        get => names[name].Now;
        // One Content in both dictionaries makes the file durable at once, without a counted call.
        set => names[name] = syncedNames[name] = new Content { Now = value, Synced = value };
    }

    public bool TryOwn() => true;

    public byte[]? Read(string name) => names.TryGetValue(name, out var file) ? file.Now : null;

    public void Write(string name, ReadOnlySpan<byte> content)
    {
        Call();
        var file = Named(name);
        // Only Now is emptied; Synced still holds the old bytes for a power cut.
        file.Now = [];
        Add(file, content);
    }

    public void Append(string name, ReadOnlySpan<byte> content)
    {
        Call();
        Add(Named(name), content);
    }

    public void Move(string name, string newName)
    {
        Call();
        Rename(names);
        unsyncedNames.Add(Rename);

        void Rename(Dictionary<string, Content> names)
        {
            if (names.Remove(name, out var file))
                names[newName] = file;
        }
    }

    public void Delete(string name)
    {
        Call();
        FreeBytes += names.Remove(name, out var file) ? file.Now.Length : 0;
        unsyncedNames.Add(names => names.Remove(name));
    }

    public void Sync(string name)
    {
        Call();
        // Sharing the array is possible because writes replace Now and never change it in place.
        names[name].Synced = names[name].Now;
        unsyncedNames.ForEach(change => change(syncedNames));
        unsyncedNames.Clear();
    }

    public void Dispose() { }

    /// <summary>The disk's state after a restart.</summary>
    public MemoryDisk AfterPowerCut(Random chance)
    {
        // Each pending change has an even chance, so a creation can be lost while a later Move
        // survives, which then finds nothing to rename.
        foreach (var change in unsyncedNames.Where(_ => chance.Next(2) == 0))
            change(syncedNames);
        var disk = new MemoryDisk();
        foreach (var (name, file) in syncedNames)
        {
            disk.names[name] = disk.syncedNames[name] = new Content { Now = Survivor(file, chance) };
            disk.names[name].Synced = disk.names[name].Now;
        }
        return disk;
    }

    private static byte[] Survivor(Content file, Random chance)
    {
        if (!file.Now.AsSpan().StartsWith(file.Synced))
            return chance.Next(2) == 0 ? file.Synced : []; // was being written anew
        // With 100 synced bytes and 300 in all, 100 to 300 survive, and each 64-byte page from 100
        // on may have become zeros.
        var content = file.Now[..chance.Next(file.Synced.Length, file.Now.Length + 1)];
        for (var page = file.Synced.Length; page < content.Length; page += Page)
        {
            if (chance.Next(4) == 0)
                content.AsSpan(page, Math.Min(Page, content.Length - page)).Clear();
        }
        return content;
    }

    private void Add(Content file, ReadOnlySpan<byte> content)
    {
        // With 10 bytes free, a write of 30 keeps its first 10 and then throws.
        var fitting = (int)Math.Min(FreeBytes, content.Length);
        file.Now = [.. file.Now, .. content[..fitting]];
        FreeBytes -= fitting;
        if (fitting < content.Length)
            throw new IOException("No space left on device");
    }

    private Content Named(string name)
    {
        if (!names.TryGetValue(name, out var file))
        {
            names[name] = file = new Content();
            unsyncedNames.Add(names => names[name] = file);
        }
        return file;
    }

    private void Call()
    {
        // A value of 1 lets one call through; the next one throws before it changes anything.
        if (CallsLeft-- <= 0)
        {
            CallsLeft = 0;
            throw new IOException("The power is gone");
        }
    }
}
