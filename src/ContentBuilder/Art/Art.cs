namespace ContentBuilder;

/// <summary>The drawings: baked into atlas pages, one file for each group of what is seen together.</summary>
public sealed class Art : IContentKind
{
    /// <summary>Another version of the packages that draw may draw other pixels.</summary>
    private static readonly string RendererVersion =
        $"{typeof(SkiaSharp.SKCanvas).Module.ModuleVersionId} {typeof(Svg.Skia.SKSvg).Module.ModuleVersionId}";

    public string Name => "art";

    public IEnumerable<Product> Plan(BuildContext context)
    {
        var sources = SpriteSources.Read(context);
        context.Names("sprite").UnionWith(sources.Select(s => s.Name));
        return sources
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

    private static void Bake(List<SpriteSource> sprites, Stream file, Mistakes mistakes)
    {
        using var cache = new DrawingCache(sprites, mistakes);
        if (mistakes.Any)
            return;
        var pictures = sprites
            .DistinctBy(s => s.Picture)
            .AsParallel()
            .AsOrdered() // families stay together on a page, and every build packs alike
            .Select(s => (s.Picture, BakedSprite: Make(s, cache, mistakes)))
            .AsSequential() // a parallel query fills a dictionary in any order
            .ToDictionary(p => p.Picture, p => p.BakedSprite);
        if (!mistakes.Any)
            AtlasFile.Write(file, [.. sprites.Select(s => (s, pictures[s.Picture]))], new Atlas(pictures.Values));
        foreach (var picture in pictures.Values)
            picture.Pixels.Dispose();
    }

    private static BakedSprite Make(SpriteSource source, DrawingCache cache, Mistakes mistakes)
    {
        var baked = BakedSprite.From(source, cache);
        if (!Atlas.Holds(baked.Pixels))
            source.Report(
                mistakes,
                $"with {baked.Pixels.Width} x {baked.Pixels.Height} pixels "
                    + $"this is too large for a page of {Atlas.Largest}"
            );
        return baked;
    }
}
