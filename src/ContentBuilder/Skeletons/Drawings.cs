using System.Collections.Concurrent;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>All drawings by name, with where they lie on their canvas.</summary>
internal sealed class Drawings(BuildContext context)
{
    private readonly Dictionary<string, SourceFile> files = context
        .Files("art", "*.svg")
        .DistinctBy(f => f.ShortName)
        .ToDictionary(f => f.ShortName);
    private readonly HashSet<string> sprites = context.Names("sprite");
    private readonly ConcurrentDictionary<string, Frame?> frames = [];

    /// <summary>In how many directions the outermost point of a drawing is known.</summary>
    private const int Directions = 32;

    /// <summary>
    /// On the canvas, whose y goes down: the box of a drawing, its hinge, and the outermost points of its paper.
    /// </summary>
    internal readonly record struct Frame(Vector2 Min, Vector2 Size, Vector2 Hinge, Vector2[] Outline);

    /// <summary>Finds a drawing, also one that a recipe makes of another.</summary>
    public bool Has(string name) => files.ContainsKey(name) || sprites.Contains(name);

    public SourceFile? File(string name) => files.GetValueOrDefault(name);

    public Frame? FrameOf(string name) => frames.GetOrAdd(name, Read);

    // Other mistakes of a drawing are reported when it is baked.
    private Frame? Read(string name)
    {
        if (
            File(name)?.Xml(new Mistakes()) is not { } root
            || Drawing.Numbers(root, "viewBox") is not [var x, var y, var width, var height]
        )
            return null;
        var (min, size) = (new Vector2(x, y), new Vector2(width, height));
        return new Frame(
            min,
            size,
            Drawing.Numbers(root, "data-pivot") is [var left, var top] ? new Vector2(left, top) : min + size / 2,
            Outline(root, min, min + size)
        );
    }

    // Shapes with a gradient fill are glows, and do not count for the outline.
    private static Vector2[] Outline(XElement root, Vector2 min, Vector2 max)
    {
        var edge = root.Descendants()
            .Where(p => ((string?)p.Attribute("fill"))?.StartsWith("url", StringComparison.Ordinal) != true)
            .SelectMany(p => Edge((string?)p.Attribute("d") ?? ""))
            .Select(p => Vector2.Clamp(p, min, max))
            .ToList();
        return edge.Count == 0
            ? []
            :
            [
                .. Enumerable
                    .Range(0, Directions)
                    .Select(d => MathF.Tau * d / Directions)
                    .Select(angle => edge.MaxBy(p => Vector2.Dot(p, new Vector2(MathF.Cos(angle), MathF.Sin(angle)))))
                    .Distinct(),
            ];
    }

    private static List<Vector2> Edge(string path)
    {
        const float step = 4;
        var points = new List<Vector2>();
        using var shape = SKPath.ParseSvgPathData(path);
        if (shape == null)
            return points;
        using var measure = new SKPathMeasure(shape);
        do
        {
            for (var way = 0f; way < measure.Length; way += step)
            {
                var point = measure.GetPosition(way);
                points.Add(new Vector2(point.X, point.Y));
            }
        } while (measure.NextContour());
        return points;
    }
}
