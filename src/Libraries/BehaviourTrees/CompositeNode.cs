/*
 * Keeps child nodes in the order they were added, and resets them with itself.
 */
namespace Libraries;

public abstract class CompositeNode : Node
{
    protected List<Node> Children { get; } = [];

    public void AddChild(Node child) => Children.Add(child);

    public override void Reset()
    {
        base.Reset();
        foreach (var child in Children)
            child.Reset();
    }
}
