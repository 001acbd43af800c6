namespace ContentBuilder;

/// <summary>The drawings.</summary>
public sealed class Art : IContentKind
{
    public string Name => "art";

    public IEnumerable<Product> Plan(Bakery bakery) => [];
}
