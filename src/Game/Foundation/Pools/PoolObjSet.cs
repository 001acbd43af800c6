using Engine;

namespace Game;

/// <summary>
/// Links a pooled object to its pool. On a template it sets the pool's initial size and the index of the parent for new
/// copies.
/// </summary>
public sealed class PoolObjSet : Component
{
    public const int DefaultSize = 10;

    [Wired]
    private int initialSize = DefaultSize;

    [Wired]
    private int parentNum;

    public int InitialSize => initialSize;
    public int ParentNum => parentNum;

    /// <summary>True while it is idle in its pool, when nothing may keep using it.</summary>
    public bool IsInPool { get; internal set; }

    internal Pool? Pool { get; set; }

    /// <summary>Counts the takes, so that a delayed return cannot take it from its next user.</summary>
    internal int TakeCount { get; set; }

    public void ReturnToPool() => ObjectPoolManager.Instance.ReturnObject(Object);

    public override void OnDestroy()
    {
        Pool?.InUse.Remove(this);
        base.OnDestroy();
    }
}
