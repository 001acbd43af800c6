using ContentBuilder;

/// <summary>A temporary content folder, and the folder that it is baked into.</summary>
public abstract class ContentFixture : IDisposable
{
    protected string Folder { get; } = Directory.CreateTempSubdirectory("content-").FullName;
    protected string Content => Path.Combine(Folder, "in");
    protected string Baked => Path.Combine(Folder, "out");

    public virtual void Dispose()
    {
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void Write(string path, string text)
    {
        var full = Path.Combine(Content, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }

    protected IReadOnlyList<Mistake> Build(params IReadOnlyList<IContentKind> kinds) =>
        Builder.Run(Content, Baked, kinds);

    /// <summary>What a build prints, with paths beneath the content folder.</summary>
    protected IEnumerable<string> Messages(params IReadOnlyList<IContentKind> kinds) =>
        Build(kinds).Select(mistake => mistake.ToString()[(Content.Length + 1)..]);
}
