using Engine;

namespace Game;

/// <summary>The copies of one template: a queue of idle ones, and the set in use.</summary>
internal sealed class Pool(Template template, SceneObject? defaultParent)
{
    private readonly Queue<PoolObjSet> free = new();

    public HashSet<PoolObjSet> InUse { get; } = [];

    /// <summary>The real time of the last take.</summary>
    public double LastUse { get; private set; } = Time.RealNow;

    /// <summary>Whether the pool was removed; returned copies are then destroyed.</summary>
    public bool IsClosed { get; set; }

    /// <summary>The template's initial pool size.</summary>
    public int Size { get; } = template.Sample<PoolObjSet>()?.InitialSize ?? PoolObjSet.DefaultSize;
    public int IdleCount => free.Count;

    public void Fill(int count, SceneObject? parent)
    {
        while (free.Count < count)
            free.Enqueue(Make(parent ?? defaultParent));
    }

    /// <summary>Takes an inactive copy, and reparents it if a parent is given.</summary>
    public SceneObject Take(SceneObject? parent)
    {
        LastUse = Time.RealNow;
        var taken = DequeueIdle() ?? Make(parent ?? defaultParent);
        if (parent != null)
            taken.Object.SetParent(parent);
        taken.IsInPool = false;
        taken.TakeCount++;
        InUse.Add(taken);
        return taken.Object;
    }

    public void Return(PoolObjSet used)
    {
        if (used.IsInPool)
            return;
        InUse.Remove(used);
        if (IsClosed)
        {
            used.Object.Destroy();
            return;
        }
        used.IsInPool = true;
        used.Object.SetActive(false);
        used.Object.StopAll();
        free.Enqueue(used);
    }

    /// <summary>Destroys the copy that has been idle longest. Returns false when there is none.</summary>
    public bool DestroyOne()
    {
        if (DequeueIdle() is not { } oldest)
            return false;
        oldest.Object.Destroy();
        return true;
    }

    // Other code may have destroyed an idle copy, or reactivated one that it still uses.
    private PoolObjSet? DequeueIdle()
    {
        while (free.TryDequeue(out var next))
        {
            if (!next.IsAlive())
                continue;
            if (!next.Object.ActiveSelf)
                return next;
            next.IsInPool = false;
            InUse.Add(next);
        }
        return null;
    }

    private PoolObjSet Make(SceneObject? parent)
    {
        var made = template.Create(parent, active: false).GetOrAdd<PoolObjSet>();
        made.Pool = this;
        made.IsInPool = true;
        return made;
    }
}
