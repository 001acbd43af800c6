using System.Collections.Concurrent;
using SkiaSharp;
using Svg.Skia;

namespace ContentBuilder;

/// <summary>The drawings of one group of pages, each read and cut once, however many sprites show it.</summary>
internal sealed class DrawingCache : IDisposable
{
    private readonly Dictionary<SourceFile, Drawing?> drawings;
    private readonly ConcurrentDictionary<string, Lazy<SKSvg>> pictures = [];

    /// <summary>Reads all files that the sources need, so that the mistakes of all of them are found.</summary>
    public DrawingCache(IEnumerable<SpriteSource> sources, Mistakes mistakes) =>
        drawings = sources
            .SelectMany(s => s.Layers)
            .Select(l => l.File)
            .Distinct()
            .AsParallel()
            .Select(f => (File: f, Drawing: ContentBuilder.Drawing.Read(f, mistakes)))
            .ToDictionary(d => d.File, d => d.Drawing);

    public Drawing Drawing(Layer layer) => drawings[layer.File]!;

    public SKPicture Picture(Layer layer) =>
        pictures.GetOrAdd(layer.Look, _ => new(() => Drawing(layer).Picture(layer.Exchange))).Value.Picture!;

    public void Dispose()
    {
        foreach (var picture in pictures.Values)
            picture.Value.Dispose();
    }
}
