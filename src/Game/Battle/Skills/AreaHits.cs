/*
 * Spreads area damage over frames through one queue. Both ways in, HitAround and the Hit for a
 * single monster, enqueue and then call Deal at once; OnUpdate calls it again for what the budget
 * left over. A hit that sets off further hits comes back here while isDealing is set, so they join
 * the end of the queue and the running loop takes them.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// Deals the hits of all zones in order, a few in each frame, so that a large explosion stalls no frame and a chain of
/// explosions needs no recursion.
/// </summary>
public sealed class AreaHits : Singleton<AreaHits>
{
    public const int HitsPerFrame = 25;

    private const int MaxTargets = 90;

    private readonly Queue<PendingHit> pending = [];
    private readonly List<(float Distance, Enemy Enemy)> inside = [];
    private double budgetTime;
    private int budget = HitsPerFrame;
    private bool isDealing;

    /// <summary>
    /// Measured to the monster's edge: a radius of 2 with a HitRadius of 0.5 reaches a centre 2.5
    /// away.
    /// </summary>
    public static bool Touches(Enemy enemy, Vector2 place, float radius) =>
        enemy.CanBeHit && Vector2.Distance(enemy.Object.Position, place) <= radius + enemy.HitRadius;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Restarted, pending.Clear, this);
    }

    /// <summary>Deals the damage of a shot to all monsters around a place on the ground.</summary>
    public void Hit(Vector2 place, float radius, in Shot shot) =>
        HitAround(place, radius, MaxTargets, new PendingHit { Shot = shot });

    public override void OnUpdate()
    {
        base.OnUpdate();
        Deal();
    }

    internal void Hit(Vector2 place, in Cast cast, HitKind kind) =>
        HitAround(place, cast.Radius, cast.At(cast.Recipe.maxTargets), new PendingHit { Cast = cast, Kind = kind });

    internal void Hit(EnemyRef monster, in Cast cast, HitKind kind)
    {
        pending.Enqueue(new PendingHit(monster, default, cast, kind));
        Deal();
    }

    private void HitAround(Vector2 place, float radius, int maxTargets, in PendingHit hit)
    {
        inside.Clear();
        foreach (var enemy in Monsters.Living)
        {
            if (Touches(enemy, place, radius))
                inside.Add((Vector2.DistanceSquared(enemy.Object.Position, place), enemy));
        }
        // Distance matters just when some must be left out: with 120 inside and a limit of 90, the
        // nearest 90 are hit.
        if (inside.Count > maxTargets)
            inside.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        for (var i = 0; i < Math.Min(inside.Count, maxTargets); i++)
            pending.Enqueue(hit with { Monster = new EnemyRef(inside[i].Enemy) });
        // Called after the last use of inside, because a hit may lead back here and clear that
        // shared list.
        Deal();
    }

    private void Deal()
    {
        if (isDealing)
            return;
        // Calls at the same game time share one budget.
        if (budgetTime != Time.Now)
            budget = HitsPerFrame;
        budgetTime = Time.Now;
        isDealing = true;
        try
        {
            while (budget > 0 && pending.TryDequeue(out var hit))
            {
                // It may have died since it was queued; skipping it costs no budget.
                if (hit.Monster.Living is not { } enemy)
                    continue;
                budget--;
                if (hit.Cast is { } cast)
                    SkillCaster.Instance.Hit(cast, enemy, hit.Kind);
                else
                    PlayerHits.Instance.DamageAttack(enemy.monsterEntity, hit.Shot);
            }
        }
        finally
        {
            // Without the finally, an exception in a hit would leave every later Deal returning at
            // once.
            isDealing = false;
        }
    }

    private readonly record struct PendingHit(EnemyRef Monster, Shot Shot, Cast? Cast, HitKind Kind);
}
