namespace ContentBuilder;

/// <summary>
/// One kind of content: drawings, sounds, templates … By its name it reads <c>content/sounds</c>, writes files
/// beneath <c>sounds</c> in the baked folder, and has its code in the builder's folder <c>Sounds</c>: a change there
/// makes all of its products again.
/// </summary>
public interface IContentKind
{
    string Name { get; }

    /// <summary>
    /// Reads the sources just far enough to say what there is to make. It runs at every build and has to be quick;
    /// the work belongs into <see cref="Product.Make"/>. What others refer to goes into <see
    /// cref="BuildContext.Names"/>.
    /// </summary>
    IEnumerable<Product> Plan(BuildContext context);
}

/// <summary>
/// A file of the baked folder. It is made again when an input, the settings or the kind's code changed.
/// </summary>
/// <param name="Path">Where it goes, beneath the folder of its kind.</param>
/// <param name="Inputs">The source files that it is made from.</param>
/// <param name="Make">
/// Writes the file; may run beside others. If it reports a mistake, the file does not count as made.
/// </param>
/// <param name="Settings">Whatever else the result depends on, as text.</param>
/// <param name="IsSlow">Worth keeping in the <see cref="BakeCache"/>.</param>
public sealed record Product(
    string Path,
    IReadOnlyCollection<SourceFile> Inputs,
    Action<Stream, Mistakes> Make,
    string Settings = "",
    bool IsSlow = false
);

/// <summary>What the content kinds share during one build: source files, known names and mistakes.</summary>
public sealed class BuildContext(string contentFolder)
{
    private readonly Dictionary<string, SourceFile> sources = [];
    private readonly Dictionary<string, HashSet<string>> names = [];

    public Mistakes Mistakes { get; } = new();

    /// <summary>
    /// The names that content may refer to, by what they name: "sprite", "sound", "term" … An earlier kind fills them
    /// for the later ones.
    /// </summary>
    public HashSet<string> Names(string what) => names.TryGetValue(what, out var found) ? found : names[what] = [];

    public bool Has(string what, string name) => names.TryGetValue(what, out var found) && found.Contains(name);

    /// <summary>
    /// All names that are known so far, each kind under its heading; also for the settings of products that have to
    /// agree with them.
    /// </summary>
    public string AllNames() =>
        string.Join(
            '\n',
            names
                .OrderBy(n => n.Key, StringComparer.Ordinal)
                .SelectMany(n => n.Value.Order(StringComparer.Ordinal).Prepend("# " + n.Key))
        );

    /// <summary>
    /// The files beneath a folder of the content folder, in order of their names; empty when there is no such folder.
    /// </summary>
    public List<SourceFile> Files(string folder, string pattern)
    {
        var at = Path.GetFullPath(Path.Combine(contentFolder, folder));
        if (!Directory.Exists(at))
            return [];
        return
        [
            .. Directory
                .GetFiles(at, pattern, SearchOption.AllDirectories)
                .Order(StringComparer.Ordinal)
                .Select(Source),
        ];
    }

    private SourceFile Source(string path) =>
        sources.TryGetValue(path, out var known) ? known : sources[path] = new SourceFile(contentFolder, path);
}
