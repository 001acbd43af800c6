namespace Libraries;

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
            if (state != NodeState.Failure)
                return state;
        }
        return NodeState.Failure;
    }
}
