using System.Xml.Linq;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>A sprite that is to be baked: one drawing, or several on top of each other.</summary>
internal sealed record SpriteSource(string Name, AtlasRule AtlasRule, string Page, IReadOnlyList<Layer> Layers)
{
    /// <summary>The part of the canvas to show; null for all that is drawn.</summary>
    public SKRect? Box { get; init; }

    /// <summary>The width that the box gets in the game; null for its own.</summary>
    public float? Width { get; init; }

    /// <summary>The recipe that asks for it; null for a plain drawing.</summary>
    public (SourceFile File, XElement Line)? Origin { get; init; }

    /// <summary>A key of the pixels: sprites with the same key share them.</summary>
    public string Picture => $"{string.Join(' ', Layers)} {Box} {Width} {AtlasRule.Pixels} {AtlasRule.Crop}";

    /// <summary>All that the baked sprite depends on besides its drawings.</summary>
    public string Settings => $"{AtlasRule.Set}/{Name} {Picture}";

    /// <summary>Reports something about the sprite as a whole, where it is asked for.</summary>
    public void Report(Mistakes mistakes, string text)
    {
        if (Origin is var (file, line))
            mistakes.Add(file, line, text);
        else
            mistakes.Add(Layers[0].File, 1, text);
    }
}

/// <summary>A drawing in its own colours, or with some of them exchanged for others.</summary>
internal sealed record Layer(SourceFile File, IReadOnlyDictionary<string, string> Exchange)
{
    /// <summary>The place of its pivot on the canvas; null for where it was drawn.</summary>
    public SKPoint? At { get; init; }

    /// <summary>A cache key that is equal for all layers that look alike.</summary>
    public string Look => File.Name + string.Concat(Exchange.Select(e => e.Key + e.Value));

    public override string ToString() => $"{Look}{At}";
}
