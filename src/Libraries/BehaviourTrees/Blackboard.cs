namespace Libraries;

/// <summary>The state shared by the nodes of one tree: its unit, target and timers.</summary>
public abstract class Blackboard : IDisposable
{
    public virtual void ResetBlackboard() { }

    /// <summary>Called when the unit is disabled and again when it is destroyed, so it must be idempotent.</summary>
    public abstract void Dispose();
}
