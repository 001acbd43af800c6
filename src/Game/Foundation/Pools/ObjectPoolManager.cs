using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Pools arrows, monsters, damage texts and other short-lived objects, so that battles neither create nor destroy them.
/// Each template has its own pool, created at first use.
/// </summary>
public sealed class ObjectPoolManager : Singleton<ObjectPoolManager>
{
    private const float TrimIntervalSeconds = 60;
    private const float IdleAfterSeconds = 180;
    private const float ClearIntervalSeconds = 0.2f;
    private const int IdleKeep = 5;
    private const int ActiveKeep = 50;
    private const int ActiveKeepSizes = 5;
    private const int MaxTrimmedPerPass = 20;

    private readonly Dictionary<Template, Pool> pools = [];
    private readonly List<Pool> clearing = [];
    private readonly List<(PoolObjSet Set, int Use, double Due)> returns = [];

    [Wired]
    private SceneObject[]? poolParent;
    private double nextTrim;
    private double nextClear;

    public override void OnWake()
    {
        base.OnWake();
        nextTrim = Time.RealNow + TrimIntervalSeconds;
    }

    /// <summary>
    /// Takes and activates a copy. Without a parent, a reused copy keeps its last one; a new copy goes under the
    /// template's <see cref="PoolObjSet.ParentNum"/>, else under the scene's first world.
    /// </summary>
    public SceneObject GetObject(Template template, SceneObject? parent = null) =>
        Activate(PoolOf(template).Take(parent));

    /// <summary>Takes a copy, positions it and activates it. An omitted angle or scale keeps its last value.</summary>
    public SceneObject GetObject(Template template, Vector2 at, float? angle = null, Vector2? scale = null)
    {
        var taken = PoolOf(template).Take(null);
        taken.Position = at;
        taken.Angle = angle ?? taken.Angle;
        taken.LocalScale = scale ?? taken.LocalScale;
        return Activate(taken);
    }

    public T Get<T>(Template template, SceneObject? parent = null)
        where T : class => Part<T>(GetObject(template, parent));

    public T Get<T>(Template template, Vector2 at)
        where T : class => Part<T>(GetObject(template, at));

    /// <summary>Takes a copy and leaves it inactive, for callers that must set it up first.</summary>
    public T GetInActiveObj<T>(Template template, SceneObject? parent = null)
        where T : class => Part<T>(PoolOf(template).Take(parent));

    /// <summary>
    /// Returns an object to its pool. A second return is ignored; an object without a pool is destroyed.
    /// </summary>
    public void ReturnObject(SceneObject obj)
    {
        if (obj.Get<PoolObjSet>() is { Pool: { } pool } set)
            pool.Return(set);
        else
            obj.Destroy();
    }

    /// <summary>Returns an object after a delay in game time, unless its current user returns it first.</summary>
    public void AutoReturn(SceneObject obj, float duration)
    {
        if (obj.GetOrAdd<PoolObjSet>() is { IsInPool: false } set)
            returns.Add((set, set.TakeCount, Time.Now + duration));
    }

    /// <summary>Pre-fills a pool, unless the template already has one.</summary>
    public void CreatePool(Template template, int initialSize, SceneObject? parent = null)
    {
        if (!pools.ContainsKey(template))
            PoolOf(template).Fill(initialSize, parent);
    }

    /// <summary>Removes a pool. Copies in use are destroyed at once, idle ones gradually.</summary>
    public void ClearPool(Template template)
    {
        if (!pools.Remove(template, out var pool))
            return;
        pool.IsClosed = true;
        foreach (var used in pool.InUse.ToArray())
            used.Object.Destroy();
        clearing.Add(pool);
    }

    /// <summary>Removes all pools. Idle copies are destroyed at once, those in use when they are returned.</summary>
    public void ClearAllPools()
    {
        foreach (var pool in pools.Values)
        {
            pool.IsClosed = true;
            while (pool.DestroyOne()) { }
        }
        pools.Clear();
    }

    /// <summary>How many copies are in use.</summary>
    public int GetActiveCount(params ReadOnlySpan<Template> templates)
    {
        var count = 0;
        foreach (var template in templates)
            count += pools.GetValueOrDefault(template)?.InUse.Count ?? 0;
        return count;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        ReturnDue();
        if (clearing.Count > 0 && Time.Now >= nextClear)
        {
            nextClear = Time.Now + ClearIntervalSeconds;
            clearing.RemoveAll(static pool => !pool.DestroyOne());
        }
        if (Time.RealNow >= nextTrim)
        {
            nextTrim = Time.RealNow + TrimIntervalSeconds;
            Trim();
        }
    }

    private static SceneObject Activate(SceneObject taken)
    {
        taken.SetActive(true);
        return taken;
    }

    private static T Part<T>(SceneObject taken)
        where T : class =>
        taken.InChildren<T>() ?? throw new InvalidOperationException($"{taken} has no {typeof(T).Name}.");

    private Pool PoolOf(Template template)
    {
        if (!pools.TryGetValue(template, out var pool))
            pools.Add(template, pool = new Pool(template, DefaultParentOf(template)));
        return pool;
    }

    private SceneObject? DefaultParentOf(Template template) =>
        poolParent?.ElementAtOrDefault(template.Sample<PoolObjSet>()?.ParentNum ?? 0) ?? Scenes.Find<World>()?.Object;

    private void ReturnDue()
    {
        var left = 0;
        for (var i = 0; i < returns.Count; i++)
        {
            var (set, takeCount, due) = returns[i];
            if (!set.IsAlive() || set.IsInPool || set.TakeCount != takeCount)
                continue;
            if (Time.Now >= due)
                ReturnObject(set.Object);
            else
                returns[left++] = returns[i];
        }
        returns.RemoveRange(left, returns.Count - left);
    }

    // Destroys only a few copies per pass, to avoid a long frame.
    private void Trim()
    {
        var left = MaxTrimmedPerPass;
        foreach (var pool in pools.Values)
        {
            var keep =
                Time.RealNow - pool.LastUse > IdleAfterSeconds
                    ? IdleKeep
                    : Math.Max(ActiveKeep, ActiveKeepSizes * pool.Size);
            while (pool.IdleCount > keep && pool.DestroyOne())
            {
                if (--left == 0)
                    return;
            }
        }
    }
}
