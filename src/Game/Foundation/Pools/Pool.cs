using Engine;

namespace Game;

/// <summary>The copies of one template: those that wait, the longest waiting first, and those in use.</summary>
sealed class Pool(Template template, SceneObject? home)
{
    private readonly Queue<PoolObjSet> free = new();

    public HashSet<PoolObjSet> InUse { get; } = [];

    /// <summary>In real time.</summary>
    public double LastUse { get; private set; } = Time.RealNow;

    /// <summary>Given up: what comes back is destroyed.</summary>
    public bool IsClosed { get; set; }

    /// <summary>How many copies the template wants to have at hand.</summary>
    public int Size { get; } = template.Sample<PoolObjSet>()?.InitialSize ?? PoolObjSet.UsualSize;
    public int Waiting => free.Count;

    public void Fill(int count, SceneObject? parent)
    {
        while (free.Count < count)
            free.Enqueue(Make(parent ?? home));
    }

    /// <summary>Hands out a copy that is still switched off.</summary>
    public SceneObject Take(SceneObject? parent)
    {
        LastUse = Time.RealNow;
        var taken = Next() ?? Make(parent ?? home);
        if (parent != null)
            taken.Object.SetParent(parent);
        taken.IsInPool = false;
        taken.Use++;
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

    /// <summary>Destroys the copy that has waited longest. False when none is left.</summary>
    public bool DestroyOne()
    {
        if (Next() is not { } oldest)
            return false;
        oldest.Object.Destroy();
        return true;
    }

    // Others may have destroyed a waiting copy, or switched it on again because they still use it.
    private PoolObjSet? Next()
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
