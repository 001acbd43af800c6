namespace Engine;

/// <summary>Draws its subtree as one unit, sorted internally.</summary>
public sealed class SortGroup : Component
{
    public int Order { get; set; }

    internal DrawList DrawList { get; } = new();
}
