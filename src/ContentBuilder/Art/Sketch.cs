namespace ContentBuilder;

/// <summary>A sprite that is to be baked: a drawing, in its own colours or with some of them exchanged.</summary>
internal sealed record Sketch(string Name, SourceFile File, Place Place, string Page, IReadOnlyDictionary<string, string> Exchange)
{
    /// <summary>Two sprites with one picture share its pixels.</summary>
    public string Picture => $"{File.Name} {Place.Pixels} {Place.Crop} {string.Join(' ', Exchange.Select(e => e.Key + e.Value))}";

    /// <summary>All that the baked sprite depends on besides its drawing.</summary>
    public string Settings => $"{Place.Set}/{Name} {Picture}";
}
