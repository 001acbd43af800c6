namespace Libraries;

public abstract class CompositeNode : Node
{
    protected List<Node> Children { get; } = [];

    public void AddChild(Node child) => Children.Add(child);

    public override void Reset()
    {
        base.Reset();
        foreach (var child in Children) child.Reset();
    }
}

/// <summary>
/// Takes the first child that doesn't fail. Every evaluation asks from the first child on, so a more important one
/// takes over from a later one that is still running.
/// </summary>
public sealed class SelectorNode : CompositeNode
{
    protected override NodeState OnUpdate()
    {
        foreach (var child in Children)
        {
            var state = child.Update();
            if (state != NodeState.Failure) return state;
        }
        return NodeState.Failure;
    }
}

/// <summary>Does its children one after the other, and goes on where it stood when one takes longer than an evaluation.</summary>
public sealed class SequenceNode : CompositeNode
{
    private int current;

    public override void Reset()
    {
        base.Reset();
        current = 0;
    }

    protected override NodeState OnUpdate()
    {
        for (; current < Children.Count; current++)
        {
            var state = Children[current].Update();
            if (state == NodeState.Running) return state;
            if (state == NodeState.Success) continue;
            current = 0;
            return state;
        }
        current = 0;
        return NodeState.Success;
    }
}
