namespace ContentBuilder;

/// <summary>The drawings: baked into atlas pages, one file for each group of what is seen together.</summary>
public sealed class Art : IContentKind
{
    /// <summary>Another version of the packages that draw may draw other pixels.</summary>
    private static readonly string RendererVersion =
        $"{typeof(SkiaSharp.SKCanvas).Module.ModuleVersionId} {typeof(Svg.Skia.SKSvg).Module.ModuleVersionId}";

    public string Name => "art";

    public IEnumerable<Product> Plan(Bakery bakery)
    {
        var sketches = Sketchbook.Read(bakery);
        bakery.Names("sprite").UnionWith(sketches.Select(s => s.Name));
        return sketches
            .GroupBy(s => s.Page)
            .Select(group =>
            {
                var sprites = group.ToList();
                return new Product(
                    $"{group.Key}.atlas",
                    [.. sprites.SelectMany(s => s.Layers).Select(l => l.File).Distinct()],
                    (file, mistakes) => Bake(sprites, file, mistakes),
                    string.Join('\n', sprites.Select(s => s.Settings).Prepend(RendererVersion)),
                    IsSlow: true
                );
            });
    }

    private static void Bake(List<Sketch> sprites, Stream file, Mistakes mistakes)
    {
        using var studio = new Studio(sprites, mistakes);
        if (mistakes.Any)
            return;
        var pictures = sprites
            .DistinctBy(s => s.Picture)
            .AsParallel()
            .Select(s => (s.Picture, Baked: Make(s, studio, mistakes)))
            .ToDictionary(p => p.Picture, p => p.Baked);
        if (!mistakes.Any)
            AtlasFile.Write(file, [.. sprites.Select(s => (s, pictures[s.Picture]))], new Atlas(pictures.Values));
        foreach (var picture in pictures.Values)
            picture.Pixels.Dispose();
    }

    private static Baked Make(Sketch sketch, Studio studio, Mistakes mistakes)
    {
        var baked = Baked.From(sketch, studio);
        if (!Atlas.Holds(baked.Pixels))
            sketch.Report(
                mistakes,
                $"with {baked.Pixels.Width} x {baked.Pixels.Height} pixels this is too large for a page of {Atlas.Largest}"
            );
        return baked;
    }
}
