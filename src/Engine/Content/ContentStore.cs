using System.Collections.Concurrent;

namespace Engine;

/// <summary>The baked content folder. Whatever is read from it is read once and shared by all games of the process.</summary>
public sealed class ContentStore(string folder)
{
    private static readonly Lazy<ContentStore> usual = new(Find);

    private readonly ConcurrentDictionary<(Type, string), Lazy<object?>> parts = new();

    public string Folder => folder;

    /// <summary>The folder <c>content</c> beside the program or, in a checkout, the one that the build bakes.</summary>
    public static ContentStore Open() => usual.Value;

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

    /// <summary>The bytes of a file, or of all files in a folder.</summary>
    public long Size(string path)
    {
        var full = Path.Combine(folder, path);
        if (File.Exists(full))
            return new FileInfo(full).Length;
        return Directory.Exists(full)
            ? new DirectoryInfo(full).EnumerateFiles("*", SearchOption.AllDirectories).Sum(f => f.Length)
            : 0;
    }

    /// <summary>What is made of many files, made by its first reader.</summary>
    public T Shared<T>(Func<T> make)
        where T : class => (T)parts.GetOrAdd((typeof(T), ""), _ => new Lazy<object?>(make)).Value!;

    /// <summary>What a file holds, made by its first reader; none when there is no such file.</summary>
    public T? Read<T>(string path, Func<Stream, T> read)
        where T : class =>
        (T?)
            parts
                .GetOrAdd(
                    (typeof(T), path),
                    _ => new Lazy<object?>(() =>
                        !Has(path)
                            ? null
                            : Whole(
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

    /// <summary>Reads a file that only a damaged disk or installation can have spoilt, and says so.</summary>
    internal static T Whole<T>(string path, Func<string, T> read)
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
