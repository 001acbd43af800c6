namespace ContentBuilder;

/// <summary>The drawings: baked into atlas pages, one file for each group of what is seen together.</summary>
public sealed class Art : IContentKind
{
    public string Name => "art";

    public IEnumerable<Product> Plan(Bakery bakery)
    {
        var sketches = Sketchbook.Read(bakery);
        bakery.Names("sprite").UnionWith(sketches.Select(s => s.Name));
        return sketches.GroupBy(s => s.Page).Select(group =>
        {
            var sprites = group.ToList();
            return new Product($"{group.Key}.atlas", [.. sprites.Select(s => s.File).Distinct()],
                (file, mistakes) => Bake(sprites, file, mistakes), string.Join('\n', sprites.Select(s => s.Settings)));
        });
    }

    private static void Bake(List<Sketch> sprites, Stream file, Mistakes mistakes)
    {
        var pictures = sprites.GroupBy(s => s.File).AsParallel().SelectMany(ofOneFile =>
            Drawing.Read(ofOneFile.Key, mistakes) is { } drawing ? ofOneFile.DistinctBy(s => s.Picture).Select(s => (s.Picture, Baked: Make(s, drawing, mistakes))) : [])
            .ToDictionary(p => p.Picture, p => p.Baked);
        if (!mistakes.Any) AtlasFile.Write(file, [.. sprites.Select(s => (s, pictures[s.Picture]))], new Atlas(pictures.Values));
    }

    private static Baked Make(Sketch sketch, Drawing drawing, Mistakes mistakes)
    {
        var baked = Baked.From(drawing, sketch.Place, sketch.Exchange);
        if (!Atlas.Holds(baked.Pixels))
            mistakes.Add(sketch.File, 1, $"with {baked.Pixels.Width} x {baked.Pixels.Height} pixels the drawing is too large for a page of {Atlas.Largest}");
        return baked;
    }
}
