/*
 * Turns a type and an optional name into objects read from the content's data folder. Find goes
 * through Load and DataReader for JSON, Table through CsvTable for rows, and both locate their
 * file in the index Files. Results stay in one dictionary until Evict removes them.
 */
namespace Engine;

/// <summary>
/// Caches the data assets that the game has loaded. Each game has its own cache, because code may change assets.
/// </summary>
internal sealed class AssetCache
{
    private readonly ContentStore content = App.Current.Content;
    /// <summary>
    /// A null value records a missing or unreadable file, so it is neither read nor reported again.
    /// Tables are keyed by the array type, apart from a single asset of the same class.
    /// </summary>
    private readonly Dictionary<(Type, string?), object?> cache = [];

    private string Folder => Path.Combine(content.Folder, "data");
    /// <summary>
    /// The index is built once per content store, so files added later are not found.
    /// </summary>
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

    public object? Find(Type type, string? name) =>
        cache.TryGetValue((type, name), out var asset) ? asset : Load(type, name);

    // A method of its own: its closure is allocated on entry, which a hit in the cache must not pay for.
    private object? Load(Type type, string? name)
    {
        var file = (name == null ? type.Name : $"{type.Name}/{name}") + ".json";
        if (Files.Find(file) is not { } path)
        {
            Log.Warn("Assets", $"There is no data asset \"{file}\".");
            return cache[(type, name)] = null;
        }
        var faults = new List<Fault>();
        var reader = new DataReader(
            path,
            File.ReadAllBytes(Path.Combine(Folder, path)),
            content.Shared(() => new DataTypes()),
            faults
        )
        {
            // A lookup of the same key during the read finds this unfinished object instead of
            // starting another read.
            OnRootCreated = made => cache[(type, name)] = made,
        };
        // With broken JSON this null replaces the half-filled root stored above.
        var asset = cache[(type, name)] = reader.Read(type);
        Report(faults);
        return asset;
    }

    public T[] Table<T>(string? name)
    {
        if (cache.TryGetValue((typeof(T[]), name), out var cached))
            return (T[])cached!;
        var file = (name == null ? typeof(T).Name : $"{typeof(T).Name}/{name}") + ".csv";
        // Unlike Find, a missing table throws and leaves no entry.
        var path = Files.Find(file) ?? throw new InvalidOperationException($"There is no table \"{file}\".");
        var faults = new List<Fault>();
        var table = new CsvTable(path, File.ReadAllText(Path.Combine(Folder, path)), faults);
        var rows = (T[])table.ReadObjects(typeof(T), static (value, _) => value.Get());
        Report(faults);
        cache[(typeof(T[]), name)] = rows;
        return rows;
    }

    private static void Report(List<Fault> faults)
    {
        foreach (var fault in faults)
            Log.Warn("Assets", $"{fault.At.File}({fault.At.Line}): {fault.Text}");
    }

    public void Evict(object asset)
    {
        // Compares references, so an equal but separate object keeps its entry.
        foreach (var (key, _) in cache.Where(k => k.Value == asset).ToList())
            cache.Remove(key);
    }
}
