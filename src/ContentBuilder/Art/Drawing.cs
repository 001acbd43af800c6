using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace ContentBuilder;

/// <summary>One SVG file, parsed and checked.</summary>
internal sealed class Drawing
{
    private static readonly string[] Tones = ["light", "dark", "shade", "rim"];
    private static readonly string[] Colours = ["cut", "fill", "stroke", "stop-color", .. Tones];

    /// <summary>For each attribute that holds numbers, what it looks like.</summary>
    private static readonly Dictionary<string, string[]> Numeric = new()
    {
        ["data-pivot"] = ["240 310"],
        ["data-border"] = ["8", "8 12 8 12"],
        ["data-shade"] = ["4 6"],
        ["data-rim"] = ["-3 -5"],
        ["k"] = ["0.5"],
        ["rk"] = ["0.5"],
        ["v"] = ["0 0 0 1"],
    };

    private readonly XElement root;

    /// <summary>
    /// The part of its canvas that the drawing covers. The parts of a figure share one canvas, so that laid on top of
    /// each other they are the figure.
    /// </summary>
    public SKRect Box { get; }

    /// <summary>
    /// The point of the canvas that the drawing turns around and is placed by; by default its middle.
    /// </summary>
    public SKPoint Pivot { get; }

    /// <summary>Left, top, right and bottom edges that keep their size when the drawing is stretched.</summary>
    public SKRect Border { get; }

    private Drawing(XElement root, SKRect box)
    {
        this.root = root;
        Box = box;
        Pivot = Numbers("data-pivot") is [var x, var y] ? new(x, y) : new(box.MidX, box.MidY);
        Border = Numbers("data-border") switch
        {
            [var all] => new(all, all, all, all),
            [var left, var top, var right, var bottom] => new(left, top, right, bottom),
            _ => default,
        };
    }

    /// <summary>Null when the file has a mistake, which has then been reported.</summary>
    public static Drawing? Read(SourceFile file, Mistakes mistakes)
    {
        var found = new Mistakes();
        if (file.Xml(found) is { } root && Numbers(root, "viewBox") is var box)
        {
            if (root.Name != PaperCut.Svg + "svg")
                found.Add(file, root, $"the drawing does not begin with <svg xmlns=\"{PaperCut.Svg}\"");
            if (box is not [_, _, > 0, > 0])
                found.Add(file, root, "the drawing has no viewBox with four numbers");
            foreach (var attribute in root.DescendantsAndSelf().Attributes())
                Check(file, attribute, found);
            if (!found.Any)
                return new(root, SKRect.Create(box[0], box[1], box[2], box[3]));
        }
        mistakes.Add(found);
        return null;
    }

    /// <summary>
    /// The drawing in its own units, the upper left corner of its box at zero, with some of its colours exchanged.
    /// </summary>
    public SKSvg Picture(IReadOnlyDictionary<string, string> exchange)
    {
        var copy = new XElement(root);
        if (exchange.Count > 0)
            foreach (var piece in copy.Descendants())
                Exchange(piece, exchange);
        PaperCut.Expand(copy);
        using var reader = copy.CreateReader();
        return SKSvg.CreateFromXmlReader(reader);
    }

    private static void Exchange(XElement piece, IReadOnlyDictionary<string, string> exchange)
    {
        // Tones that were picked by hand go with their base colour; the new one gets the usual ones.
        if (exchange.ContainsKey((string?)piece.Attribute("cut") ?? ""))
            piece.Attributes().Where(a => Tones.Contains(a.Name.LocalName)).Remove();
        foreach (var colour in piece.Attributes().Where(a => Colours.Contains(a.Name.LocalName)))
            if (exchange.TryGetValue(colour.Value, out var other))
                colour.Value = other;
    }

    private static void Check(SourceFile file, XAttribute attribute, Mistakes mistakes)
    {
        var (name, value) = (attribute.Name.LocalName, attribute.Value);
        if (name == "d")
        {
            using var path = SKPath.ParseSvgPathData(value);
            if (path == null)
                mistakes.Add(file, attribute, $"the path \"{Short(value)}\" does not parse");
        }
        else if (
            Colours.Contains(name)
            && value != "none"
            && !value.StartsWith("url(#", StringComparison.Ordinal)
            && !Tint.TryParse(value, out _)
        )
            mistakes.Add(file, attribute, $"unknown colour \"{value}\" in {name}: write #rgb or #rrggbb");
        else if (
            Numeric.TryGetValue(name, out var examples)
            && !examples.Any(example => example.Split(' ').Length == Numbers(attribute.Parent!, name).Length)
        )
            mistakes.Add(file, attribute, $"{name} is \"{value}\": write it like {string.Join(" or ", examples)}");
    }

    private static string Short(string text) => text.Length < 40 ? text : text[..40] + "…";

    private float[] Numbers(string attribute) => Numbers(root, attribute);

    /// <summary>The numbers of an attribute; none when it is missing or any of them is malformed.</summary>
    internal static float[] Numbers(XElement root, string attribute)
    {
        var words = ((string?)root.Attribute(attribute) ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                return [];
        return numbers;
    }
}
