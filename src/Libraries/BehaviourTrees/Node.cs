namespace Libraries;

public enum NodeState
{
    Success,
    Failure,
    Running,
}

/// <summary>
/// A node of a behaviour tree. Each run gets one <see cref="OnStart"/>, an <see cref="OnUpdate"/> per evaluation, and
/// one <see cref="OnEnd"/> on success or failure.
/// </summary>
public abstract class Node
{
    private bool started;

    public NodeState Update()
    {
        if (!started)
        {
            OnStart();
            started = true;
        }
        var state = OnUpdate();
        if (state == NodeState.Running)
            return state;
        OnEnd();
        started = false;
        return state;
    }

    public virtual void Reset() => started = false;

    protected virtual void OnStart() { }

    protected abstract NodeState OnUpdate();

    protected virtual void OnEnd() { }
}
