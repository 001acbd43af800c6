namespace ContentBuilder;

/// <summary>
/// The figures: <c>skeletons/rigs</c> holds how things are built and move, every other file the figures of one kind,
/// a line each. Under "usual" stands what all figures of a file have in common.
/// </summary>
public sealed class SkeletonKind : IContentKind
{
    public string Name => "skeletons";

    public IEnumerable<Product> Plan(BuildContext context)
    {
        var drawings = new Drawings(context);
        var files = context.Files("skeletons/rigs", "*.json").ToDictionary(f => f.ShortName);
        var rigs = new Dictionary<string, Rig?>();
        Rig? RigOf(string names) =>
            rigs.TryGetValue(names, out var rig) ? rig : rigs[names] = Rig.Read(names, files, context.Mistakes);
        foreach (var file in context.Files("skeletons", "*.json").Except(files.Values))
        {
            if (JsonSource.Read(file, context.Mistakes) is not { } family)
                continue;
            var usual = family.Get("usual") ?? family.Nothing;
            foreach (var (name, notes) in family.Each())
            {
                if (
                    name == "usual"
                    || Figure.Read(name, notes, usual, RigOf, drawings) is not { Parts.Count: > 0 } figure
                )
                    continue;
                context.Names("skeleton").Add(name);
                yield return new Product(
                    $"{name}.skeleton",
                    [.. figure.Files],
                    (to, _) => SkeletonFile.Write(to, figure),
                    figure.Settings
                );
            }
        }
    }
}
