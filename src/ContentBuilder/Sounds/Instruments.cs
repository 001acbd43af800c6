namespace ContentBuilder.Sounds;

/// <summary>The patches that others play, read when first asked for.</summary>
internal sealed class Instruments(IEnumerable<SourceFile> files)
{
    private readonly Dictionary<string, SourceFile> files = files.ToDictionary(file => file.ShortName);
    private readonly Dictionary<string, Patch> patches = [];

    /// <summary>Notes in <paramref name="used"/> which files a sound is made from.</summary>
    public Patch Find(Line line, string name, List<SourceFile> used)
    {
        if (!files.TryGetValue(name, out var file))
            throw line.Mistake($"there is no instrument '{name}'");
        if (!used.Contains(file))
            used.Add(file);
        if (!patches.TryGetValue(name, out var patch))
            patches[name] = patch = new Patch(
                file,
                (inner, _) => throw inner.Mistake("an instrument has layers of its own and plays no other")
            );
        return patch;
    }
}
