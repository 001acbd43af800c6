namespace Libraries;

/// <summary>What the nodes of one tree share: their unit, its target, its timers.</summary>
public abstract class Blackboard : IDisposable
{
    public virtual void ResetBlackboard() { }

    /// <summary>Comes when the unit is switched off and again when it is destroyed, so it must bear being called twice.</summary>
    public abstract void Dispose();
}
