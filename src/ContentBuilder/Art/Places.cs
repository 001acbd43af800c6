namespace ContentBuilder;

/// <summary>The table <c>places.xml</c>.</summary>
internal sealed class Places(Bakery bakery)
{
    private readonly List<Place> lines =
    [
        .. bakery.Files("art", "places.xml").SelectMany(f => Place.Read(f, bakery.Mistakes)),
    ];

    /// <summary>The place of a drawing, by its path without ending, or of a recipe's picture, by <c>pictures/</c> and its name.</summary>
    public Place? Find(string drawing) => lines.Find(l => l.Fits(drawing));
}
