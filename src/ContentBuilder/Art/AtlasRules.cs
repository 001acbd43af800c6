namespace ContentBuilder;

/// <summary>The table <c>places.xml</c>.</summary>
internal sealed class AtlasRules(BuildContext context)
{
    private readonly List<AtlasRule> lines =
    [
        .. context.Files("art", "places.xml").SelectMany(f => AtlasRule.Read(f, context.Mistakes)),
    ];

    /// <summary>
    /// The place of a drawing, by its path without ending, or of a recipe's picture, by <c>pictures/</c> and its name.
    /// </summary>
    public AtlasRule? Find(string drawing) => lines.Find(l => l.Fits(drawing));
}
