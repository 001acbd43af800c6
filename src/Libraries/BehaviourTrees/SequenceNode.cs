namespace Libraries;

/// <summary>Runs its children in order, and resumes at a child that is still running.</summary>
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
            if (state == NodeState.Running)
                return state;
            if (state == NodeState.Success)
                continue;
            current = 0;
            return state;
        }
        current = 0;
        return NodeState.Success;
    }
}
