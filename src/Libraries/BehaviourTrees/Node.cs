namespace Libraries;

public enum NodeState
{
    Success,
    Failure,
    Running,
}

/// <summary>
/// A step of a behaviour tree. Each time it is taken up it gets one <see cref="OnStart"/>, an <see cref="OnUpdate"/>
/// for every evaluation while it is running, and one <see cref="OnEnd"/> when it has succeeded or failed.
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
