using System.Collections.Concurrent;

namespace Engine;

/// <summary>The built content folder. Files are read once and cached for all games of the process.</summary>
public sealed class ContentStore(string folder)
{
    private static readonly Lazy<ContentStore> DefaultStore = new(Find);

    private readonly ConcurrentDictionary<(Type, string), Lazy<object?>> cache = new();

    public string Folder => folder;

    /// <summary>
    /// Opens the folder <c>content</c> beside the program or, in a checkout, <c>artifacts/content</c>.
    /// </summary>
    public static ContentStore Open() => DefaultStore.Value;

    private static ContentStore Find()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(beside))
            return new ContentStore(beside);
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            var baked = Path.Combine(at.FullName, "artifacts", "content");
            if (Directory.Exists(baked))
                return new ContentStore(baked);
        }
        return new ContentStore(beside);
    }

    /// <summary>Full paths of the files in a folder, in order of their names.</summary>
    public IEnumerable<string> Files(string path, string pattern)
    {
        var full = Path.Combine(folder, path);
        return Directory.Exists(full) ? Directory.GetFiles(full, pattern).Order(StringComparer.Ordinal) : [];
    }

    public bool Has(string path) => File.Exists(Path.Combine(folder, path));

    /// <summary>The size in bytes of a file, or of all files in a folder.</summary>
    public long Size(string path)
    {
        var full = Path.Combine(folder, path);
        if (File.Exists(full))
            return new FileInfo(full).Length;
        return Directory.Exists(full)
            ? new DirectoryInfo(full).EnumerateFiles("*", SearchOption.AllDirectories).Sum(f => f.Length)
            : 0;
    }

    /// <summary>The cached value of type <typeparamref name="T"/>; the first caller creates it.</summary>
    public T Shared<T>(Func<T> make)
        where T : class => (T)cache.GetOrAdd((typeof(T), ""), _ => new Lazy<object?>(make)).Value!;

    /// <summary>Parses a file once and caches the result. Null when the file does not exist.</summary>
    public T? Read<T>(string path, Func<Stream, T> read)
        where T : class =>
        (T?)
            cache
                .GetOrAdd(
                    (typeof(T), path),
                    _ => new Lazy<object?>(() =>
                        !Has(path)
                            ? null
                            : ReadOrReportDamage(
                                Path.Combine(folder, path),
                                full =>
                                {
                                    using var file = File.OpenRead(full);
                                    return read(file);
                                }
                            )
                    )
                )
                .Value;

    /// <summary>Reads a built file. Only a damaged installation makes that fail, so the exception says so.</summary>
    internal static T ReadOrReportDamage<T>(string path, Func<string, T> read)
    {
        try
        {
            return read(path);
        }
        catch (Exception failure)
        {
            throw new InvalidDataException($"The file {path} is damaged. Please install the game again.", failure);
        }
    }
}
