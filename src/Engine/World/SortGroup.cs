namespace Engine;

/// <summary>Its subtree is drawn as one, in its own inner order.</summary>
public sealed class SortGroup : Component
{
    public int Order { get; set; }

    internal DrawList Things { get; } = new();
}
