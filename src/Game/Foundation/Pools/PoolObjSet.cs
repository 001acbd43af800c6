using Engine;

namespace Game;

/// <summary>
/// What a pooled object knows of its pool. Templates carry one to say how many copies are made ahead and beneath which
/// of the pool manager's parents they stand.
/// </summary>
public sealed class PoolObjSet : Component
{
    public const int UsualSize = 10;

    [Wired]
    private int initialSize = UsualSize;

    [Wired]
    private int parentNum;

    public int InitialSize => initialSize;
    public int ParentNum => parentNum;

    /// <summary>It waits for its next use. Nobody may hold on to it now.</summary>
    public bool IsInPool { get; internal set; }

    internal Pool? Pool { get; set; }

    /// <summary>Counts how often it was handed out, so that a late return doesn't take it from its next user.</summary>
    internal int Use { get; set; }

    public void ReturnToPool() => ObjectPoolManager.Instance.ReturnObject(Object);

    public override void OnDestroy()
    {
        Pool?.InUse.Remove(this);
        base.OnDestroy();
    }
}
