/*
 * Carries a cast from its landing through the steps of its recipe. Land opens a zone when the cast
 * has a radius, repeats hits on one monster when it has several, and else hits once. Zones send
 * their hits through AreaHits, which hands them back to Hit one by one; those on a single monster
 * reach Hit by way of HitDirectly. Continue starts the next step with the same skill. Work that
 * waits keeps an EnemyRef and looks at Living again afterwards.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <content>What happens where a shot lands: hits on one monster, or a zone.</content>
public sealed partial class SkillCaster
{
    private static readonly Vector2 ChestOffset = new(0, 0.4f);

    /// <param name="target">Null when the shot has met no monster.</param>
    /// <param name="place">On the ground.</param>
    public void Land(in Cast cast, Enemy? target, Vector2 place)
    {
        var mark = new Mark(new EnemyRef(target), place);
        var effect = FieldEffect.Play(cast.Recipe.effect, place, cast.Radius);
        if (target != null)
            ArrowProcs.Instance.CallLightning(target, cast.Shot);
        // Recipe.then follows a zone or a single hit, even one that met nobody; RunHits does not
        // start it.
        if (cast.Radius > 0)
            OpenZone(cast, mark, effect);
        else if (cast.Hits > 1)
            RunHits(cast, mark);
        else
        {
            HitDirectly(cast, mark.Monster.Living);
            Continue(cast, cast.Recipe.then, mark);
        }
    }

    /// <summary>One hit of a skill: the recipe's status effects, the damage, and what follows from it.</summary>
    internal void Hit(in Cast cast, Enemy enemy, HitKind kind)
    {
        // Judged before SkillStatuses.Apply, so that an ailment which this very hit brings does
        // not deepen it.
        var isEnhanced = cast.Number == SkillNumber.LastHarvest && Harvest.Cut(cast, enemy);
        var shot = (cast with { IsEnhanced = isEnhanced }).Shot;
        // Noted before the damage, so that the next steps still have the place if the monster
        // dies.
        var mark = new Mark(new EnemyRef(enemy), enemy.Object.Position);
        // Runs ahead of the targetable check, so a monster that can be hit but not targeted still
        // gets these statuses.
        if (kind is HitKind.Direct or HitKind.Burst)
            SkillStatuses.Apply(cast, enemy);
        if (!enemy.IsTargetable)
            return;

        var result = kind is HitKind.Direct or HitKind.Tick
            ? PlayerHits.Instance.Attack(enemy.monsterEntity, shot)
            : PlayerHits.Instance.DamageAttack(enemy.monsterEntity, shot);
        if (isEnhanced)
            SkillStatuses.Weaken(cast.Number, enemy);
        if (result.FollowUp.HasFlag(FollowUp.CutCooldown))
            Archer.Skills.CutCooldown(cast.Number);
        if (result.FollowUp.HasFlag(FollowUp.EndEffect))
            Continue(cast, cast.Recipe.then, mark);
        // Tested apart from EndEffect, so one hit may start both then and followUp.
        if ((result.FollowUp & (FollowUp.EndEffectA | FollowUp.EndEffectB)) != 0)
            Continue(cast, cast.Recipe.followUp, mark);
    }

    private void Continue(in Cast cast, SkillRecipe? step, in Mark mark)
    {
        // Just the recipe changes; the skill and the flags carry over. A null step ends the chain.
        if (step != null)
            Start(cast with { Recipe = step }, mark, mark.Place + ChestOffset);
    }

    private void HitDirectly(in Cast cast, Enemy? enemy, HitKind kind = HitKind.Direct)
    {
        if (enemy == null)
            return;
        FieldEffect.Play(cast.Recipe.hitEffect, enemy.Object.Position);
        Hit(cast, enemy, kind);
    }

    private void RunHits(Cast cast, Mark mark) =>
        Track(async ct =>
        {
            HitDirectly(cast, mark.Monster.Living);
            // Three hits 0.2 seconds apart fall at 0, 0.2 and 0.4. A monster that dies during a
            // wait is caught by HitDirectly, which ignores null.
            for (var hit = 1; hit < cast.Hits && mark.Monster.Living != null; hit++)
            {
                await Frames.Delay(Clock.Game, cast.At(cast.Recipe.hitSeconds), ct);
                HitDirectly(cast, mark.Monster.Living, HitKind.Tick);
            }
        });

    private void OpenZone(in Cast cast, in Mark mark, FieldEffect? effect)
    {
        Pull(cast, mark.Place, effect);
        if (cast.Hits > 1)
        {
            RunZone(cast, mark, effect);
            return;
        }
        HitZone(cast, mark.Place, HitKind.Burst);
        // Does not wait for hits that AreaHits still holds in its queue.
        Continue(cast, cast.Recipe.then, mark);
    }

    private void RunZone(Cast cast, Mark mark, FieldEffect? effect) =>
        Track(async ct =>
        {
            var zone = cast.Recipe.zone;
            List<EnemyRef> collected = [];
            var start = Time.Now;
            // The body runs once a frame, but tick rises just when a hit was due, so the loop
            // lasts as long as the zone does.
            for (var tick = 0; tick < cast.Hits; await Frames.Next(ct))
            {
                // Due times count from start, so late frames add no drift: from 10 with 0.5
                // seconds between hits they are 10, 10.5 and 11. After a long frame the missed
                // ones follow, one a frame.
                if (Time.Now >= start + tick * cast.At(cast.Recipe.hitSeconds))
                {
                    if (zone == ZoneKind.Collecting)
                        HitCollected(cast, mark.Place, collected);
                    else if (zone == ZoneKind.Ticking)
                        HitZone(cast, mark.Place, HitKind.Tick);
                    else
                        HitZone(cast, mark.Place, tick == 0 ? HitKind.Burst : HitKind.Echo);
                    tick++;
                }
                // Comes after the tick, so a newcomer takes its Burst now and its first Tick with
                // the next one. The tick at the start finds the list still empty.
                if (zone == ZoneKind.Collecting)
                    Collect(cast, mark.Place, collected);
                Pull(cast, mark.Place, effect);
            }
            // The next step belongs to the zone's place, not to the monster that once stood there.
            Continue(cast, cast.Recipe.then, mark with { Monster = default });
        });

    private static void HitZone(in Cast cast, Vector2 place, HitKind kind)
    {
        FieldEffect.Play(cast.Recipe.hitEffect, place, cast.Radius);
        AreaHits.Instance.Hit(place, cast, kind);
    }

    private static void HitCollected(in Cast cast, Vector2 place, List<EnemyRef> collected)
    {
        FieldEffect.Play(cast.Recipe.hitEffect, place, cast.Radius);
        // Once collected, a monster is hit wherever it has gone since.
        foreach (var monster in collected)
            AreaHits.Instance.Hit(monster, cast, HitKind.Tick);
    }

    private static void Collect(in Cast cast, Vector2 place, List<EnemyRef> collected)
    {
        // Newcomers are appended from this index on and hit after the walk, which keeps damage and
        // the deaths it may cause out of the loop over Monsters.Living.
        var earlier = collected.Count;
        foreach (var enemy in Monsters.Living)
        {
            if (AreaHits.Touches(enemy, place, cast.Radius) && !collected.Exists(known => known.Living == enemy))
                collected.Add(new EnemyRef(enemy));
        }
        for (var i = earlier; i < collected.Count; i++)
            AreaHits.Instance.Hit(collected[i], cast, HitKind.Burst);
    }

    private static void Pull(in Cast cast, Vector2 place, FieldEffect? effect)
    {
        var seconds = cast.At(cast.Recipe.pullSeconds);
        // Monsters are drawn to the effect's object, so without one there is no pull.
        if (seconds == 0 || effect == null)
            return;
        var radius = cast.PullRadius;
        foreach (var enemy in Monsters.Living)
        {
            if (!enemy.monsterEntity.ResistsDisplacement && AreaHits.Touches(enemy, place, radius))
                enemy.StartPull(effect.Object, seconds);
        }
    }
}

/// <summary>Which status effects a hit leaves: those of its recipe, those of <see cref="SkillHitEffects"/>.</summary>
internal enum HitKind
{
    /// <summary>Both.</summary>
    Direct,

    /// <summary>Those of the recipe.</summary>
    Burst,

    /// <summary>Those of the skill.</summary>
    Tick,

    /// <summary>Neither.</summary>
    Echo,
}
