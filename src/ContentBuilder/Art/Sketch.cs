using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>A sprite that is to be baked: a drawing, in its own colours or with some of them exchanged.</summary>
internal sealed record Sketch(string Name, SourceFile File, Place Place, string Page)
{
    /// <summary>The drawing's colours that become others.</summary>
    public IReadOnlyDictionary<string, string> Exchange { get; init; } = new Dictionary<string, string>();

    /// <summary>The recipe that asks for it; none for a plain drawing.</summary>
    public (SourceFile File, XElement Line)? Origin { get; init; }

    /// <summary>Two sprites with one picture share its pixels.</summary>
    public string Picture => $"{File.Name} {Place.Pixels} {Place.Crop} {string.Join(' ', Exchange.Select(e => e.Key + e.Value))}";

    /// <summary>All that the baked sprite depends on besides its drawing.</summary>
    public string Settings => $"{Place.Set}/{Name} {Picture}";
}
