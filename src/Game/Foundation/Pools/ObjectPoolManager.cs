using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Lends out arrows, monsters, damage texts and other short-lived objects and takes them back, so that battles neither
/// make nor destroy them. Every template has its own pool, made when it is first asked for.
/// </summary>
public sealed class ObjectPoolManager : Singleton<ObjectPoolManager>
{
    private const float TrimInterval = 60,
        IdleAfter = 180,
        ClearStep = 0.2f;
    private const int IdleKeep = 5,
        ActiveKeep = 50,
        ActiveKeepSizes = 5,
        MostTrimmed = 20;

    private readonly Dictionary<Template, Pool> pools = [];
    private readonly List<Pool> clearing = [];
    private readonly List<(PoolObjSet Set, int Use, double Due)> returns = [];

    [Wired]
    private SceneObject[]? poolParent;
    private double nextTrim,
        nextClear;

    public override void OnWake()
    {
        base.OnWake();
        nextTrim = Time.RealNow + TrimInterval;
    }

    /// <summary>Without a parent it stands where the template's <see cref="PoolObjSet.ParentNum"/> says, else in the scene's first world.</summary>
    public SceneObject GetObject(Template template, SceneObject? parent = null) =>
        Activate(PoolOf(template).Take(parent));

    /// <summary>It stands there before it is switched on. What isn't given stays as its last user left it.</summary>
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

    /// <summary>For callers that have more to set before they switch it on.</summary>
    public T GetInActiveObj<T>(Template template, SceneObject? parent = null)
        where T : class => Part<T>(PoolOf(template).Take(parent));

    /// <summary>Takes an object back. One that is back already is left alone, one that has no pool any more is destroyed.</summary>
    public void ReturnObject(SceneObject obj)
    {
        if (obj.Get<PoolObjSet>() is { Pool: { } pool } set)
            pool.Return(set);
        else
            obj.Destroy();
    }

    /// <summary>Takes it back after so many seconds of game time, unless its present user has returned it by then.</summary>
    public void AutoReturn(SceneObject obj, float duration)
    {
        if (obj.GetOrAdd<PoolObjSet>() is { IsInPool: false } set)
            returns.Add((set, set.Use, Time.Now + duration));
    }

    /// <summary>Makes copies ahead, unless the template has a pool already.</summary>
    public void CreatePool(Template template, int initialSize, SceneObject? parent = null)
    {
        if (!pools.ContainsKey(template))
            PoolOf(template).Fill(initialSize, parent);
    }

    /// <summary>Gives up a pool: what is in use goes at once, what waits little by little.</summary>
    public void ClearPool(Template template)
    {
        if (!pools.Remove(template, out var pool))
            return;
        pool.IsClosed = true;
        foreach (var used in pool.InUse.ToArray())
            used.Object.Destroy();
        clearing.Add(pool);
    }

    /// <summary>Destroys all that waits, and what is in use when it comes back.</summary>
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
            nextClear = Time.Now + ClearStep;
            clearing.RemoveAll(static pool => !pool.DestroyOne());
        }
        if (Time.RealNow >= nextTrim)
        {
            nextTrim = Time.RealNow + TrimInterval;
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
            pools.Add(template, pool = new Pool(template, HomeOf(template)));
        return pool;
    }

    private SceneObject? HomeOf(Template template) =>
        poolParent?.ElementAtOrDefault(template.Sample<PoolObjSet>()?.ParentNum ?? 0) ?? Scenes.Find<World>()?.Object;

    private void ReturnDue()
    {
        var left = 0;
        for (var i = 0; i < returns.Count; i++)
        {
            var (set, use, due) = returns[i];
            if (!set.IsAlive() || set.IsInPool || set.Use != use)
                continue;
            if (Time.Now >= due)
                ReturnObject(set.Object);
            else
                returns[left++] = returns[i];
        }
        returns.RemoveRange(left, returns.Count - left);
    }

    // A little at a time, so that nobody sees a long frame.
    private void Trim()
    {
        var left = MostTrimmed;
        foreach (var pool in pools.Values)
        {
            var keep =
                Time.RealNow - pool.LastUse > IdleAfter ? IdleKeep : Math.Max(ActiveKeep, ActiveKeepSizes * pool.Size);
            while (pool.Waiting > keep && pool.DestroyOne())
            {
                if (--left == 0)
                    return;
            }
        }
    }
}
