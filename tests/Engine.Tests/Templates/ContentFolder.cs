using Engine;

/// <summary>
/// A temporary content folder made from one string, with "== path" above each file. Scenes go where the build puts
/// them.
/// </summary>
public sealed class ContentFolder : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("content-").FullName;

    public ContentFolder(string files)
    {
        foreach (var file in files.Split("== ", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var name = file[..file.IndexOf('\n')].Trim();
            var text = file[(file.IndexOf('\n') + 1)..];
            var path = Path.Combine(
                folder,
                name.StartsWith("scenes/", StringComparison.Ordinal) ? "templates/" + name : name
            );
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        Store = new ContentStore(folder);
    }

    public ContentStore Store { get; }

    public TestGame Start(string? scene = null) => new(o => (o.Content, o.FirstScene) = (Store, scene));

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
