using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>All drawings by name, with where they lie on their canvas.</summary>
internal sealed class Drawings(Bakery bakery)
{
    private readonly Dictionary<string, SourceFile> files = bakery.Files("art", "*.svg").DistinctBy(f => f.ShortName).ToDictionary(f => f.ShortName);
    private readonly HashSet<string> sprites = bakery.Names("sprite");
    private readonly ConcurrentDictionary<string, Frame?> frames = [];

    /// <summary>On the canvas, whose y goes down: the box of a drawing and its hinge.</summary>
    internal readonly record struct Frame(Vector2 Min, Vector2 Size, Vector2 Hinge);

    /// <summary>Also those that recipes make of others.</summary>
    public bool Has(string name) => files.ContainsKey(name) || sprites.Contains(name);

    public SourceFile? File(string name) => files.GetValueOrDefault(name);

    public Frame? FrameOf(string name) => frames.GetOrAdd(name, Read);

    // Whatever else is wrong with a drawing is told where it is baked.
    private Frame? Read(string name)
    {
        if (File(name)?.Xml(new Mistakes()) is not { } root || Numbers(root, "viewBox") is not [var x, var y, var width, var height]) return null;
        var (min, size) = (new Vector2(x, y), new Vector2(width, height));
        return new Frame(min, size, Numbers(root, "data-pivot") is [var left, var top] ? new Vector2(left, top) : min + size / 2);
    }

    private static float[] Numbers(XElement root, string attribute) =>
        [.. ((string?)root.Attribute(attribute) ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
            .Select(n => float.TryParse(n, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0)];
}
