/*
 * Loads JSON data assets by type and name and hands out the same object until it is dropped.
 * Forget drops one object, while ReleaseUnused drops whatever nothing else holds. Text bypasses
 * this store and reads its file anew on each call.
 */
using System.Text;

namespace Engine;

/// <summary>The data assets that the running game has asked for. Each game has its own, since code may change them.</summary>
internal sealed class AssetShelf
{
    private readonly ContentStore content = App.Current.Content;
    /// <summary>
    /// A null entry stands for a file that was missing or broken. ReleaseUnused swaps the whole
    /// dictionary.
    /// </summary>
    private Dictionary<(Type, string?), object?> known = [];

    private string Folder => Path.Combine(content.Folder, "data");
    private DataFiles Files =>
        content.Shared(() =>
            new DataFiles(
                Directory.Exists(Folder)
                    ? Directory
                        .EnumerateFiles(Folder, "*", SearchOption.AllDirectories)
                        .Select(f => Path.GetRelativePath(Folder, f))
                    : []
            )
        );

    public object? Find(Type type, string? name)
    {
        if (known.TryGetValue((type, name), out var asset))
            return asset;
        var file = (name == null ? type.Name : $"{type.Name}/{name}") + ".json";
        if (Files.Find(file) is not { } path)
        {
            Log.Warn("Assets", $"There is no data asset \"{file}\".");
            return known[(type, name)] = null;
        }
        var faults = new List<Fault>();
        var reader = new DataReader(
            path,
            File.ReadAllBytes(Path.Combine(Folder, path)),
            content.Shared(() => new DataTypes()),
            faults
        )
        {
            Made = made => known[(type, name)] = made,
        };
        // Null is kept too, so a broken file is not parsed again until ReleaseUnused clears the
        // entry.
        asset = known[(type, name)] = reader.Read(type);
        foreach (var fault in faults)
            Log.Warn("Assets", $"{fault.At.File}({fault.At.Line}): {fault.Text}");
        return asset;
    }

    /// <summary>
    /// A .csv file wins over a .txt file of the same name; null means that neither exists.
    /// </summary>
    public string? Text(string name) =>
        (Files.Find(name + ".csv") ?? Files.Find(name + ".txt")) is { } path
            ? File.ReadAllText(Path.Combine(Folder, path), Encoding.UTF8)
            : null;

    public void Forget(object asset)
    {
        foreach (var (key, _) in known.Where(k => k.Value == asset).ToList())
            known.Remove(key);
    }

    public void ReleaseUnused()
    {
        // Only weak references may remain before the collection, or each asset would survive
        // through this list.
        var held = known.Select(k => (k.Key, Asset: k.Value == null ? null : new WeakReference(k.Value))).ToList();
        known = [];
        GC.Collect();
        foreach (var (key, asset) in held)
        {
            // Assets still in use return as the same objects. Null entries are left out, so their
            // files are looked up again.
            if (asset?.Target is { } alive)
                known[key] = alive;
        }
    }
}
