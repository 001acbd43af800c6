using System.Text.Json;

namespace ContentBuilder;

/// <summary>
/// What figures of one build share: the parts they may have, how those hang together, and how they move.
/// </summary>
internal sealed class Rig
{
    private readonly Dictionary<string, Clip> clips = [];

    /// <summary>The files that it is written in: its own and those of the rigs that it is like.</summary>
    public List<SourceFile> Files { get; } = [];

    /// <summary>The parts from back to front, and what each hangs on.</summary>
    public List<(string Name, string Parent)> Parts { get; private set; } = [];

    /// <summary>Parts that wait for an animation to show them.</summary>
    public HashSet<string> Hidden { get; } = [];

    /// <summary>Parts that lag behind.</summary>
    public Dictionary<string, SecondaryMotion> Follows { get; } = [];

    /// <summary>Named places, each with the parts that it may be on; the first one there counts.</summary>
    public Dictionary<string, string> Points { get; } = [];
    public IReadOnlyDictionary<string, Clip> Clips => clips;

    /// <summary>Reads one rig, or several that add to each other: "beast boss".</summary>
    public static Rig? Read(string names, IReadOnlyDictionary<string, SourceFile> files, Mistakes mistakes)
    {
        var rig = new Rig();
        return Array.TrueForAll(names.Split(' '), name => rig.Add(name, files, mistakes)) ? rig : null;
    }

    private bool Add(string name, IReadOnlyDictionary<string, SourceFile> files, Mistakes mistakes)
    {
        if (
            !files.TryGetValue(name, out var file)
            || Files.Contains(file)
            || JsonSource.Read(file, mistakes) is not { } notes
        )
            return false;
        Files.Add(file);
        foreach (var like in notes.Words("like"))
        {
            if (!Add(like, files, mistakes))
                notes.Wrong($"there is no rig \"{like}\"");
        }
        Add(notes);
        return true;
    }

    private void Add(JsonSource notes)
    {
        foreach (var (name, part) in notes.Each("parts"))
        {
            Parts.RemoveAll(p => p.Name == name);
            Parts.Add((name, part.Value()));
        }
        Hidden.UnionWith(notes.Words("hidden"));
        foreach (var (name, follow) in notes.Each("follow"))
            Follows[name] = SecondaryMotion.Read(follow);
        foreach (var (names, point) in notes.Each("points"))
            Points[names] = point.Value();
        foreach (var (name, clip) in notes.Each("animations"))
            clips[name] = ReadClip(clip);
    }

    private Clip ReadClip(JsonSource notes)
    {
        if (notes.Kind == JsonValueKind.String)
            return Other(notes, notes.Value());
        var clip = notes.Text("like") is { } like ? Other(notes, like).Copy() : new Clip();
        clip.Add(notes);
        return clip;
    }

    private Clip Other(JsonSource notes, string name)
    {
        if (clips.TryGetValue(name, out var clip))
            return clip;
        notes.Wrong($"there is no animation \"{name}\" above this one");
        return new Clip();
    }
}
