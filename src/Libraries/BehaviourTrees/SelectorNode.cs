namespace Libraries;

/// <summary>
/// Runs the first child that does not fail. Every evaluation starts at the first child, so an earlier child preempts a
/// later one that is still running.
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
