/*
 * Turns a skill number or a prepared cast into shots, and decides for each shot which monster or
 * place it goes to. CastSkill and the public Start both end in the private Start, which either
 * shoots at once or runs a timed volley; Shoot then picks the target by the recipe's aim, and Send
 * fires an arrow or lands the hit directly. Timed work goes through Track into one shared list,
 * which IsBusy reads and StopAll empties. Targets are held as a Mark, because a monster may die
 * between the cast and a later shot.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Plays the recipes of skills. This part sends their shots; a restart of the stage ends them all.</summary>
public sealed partial class SkillCaster : Singleton<SkillCaster>
{
    /// <summary>
    /// Counted from the end of the aiming, and it bounds every volley, not only scattered ones: a
    /// recipe whose shots need more than 6 seconds loses the rest.
    /// </summary>
    private const float ScatterPatienceSeconds = 6;

    /// <summary>
    /// Half the width and half the height around the target, before the skill range is added.
    /// </summary>
    private static readonly Vector2 ScatterArea = new(2, 1);

    /// <summary>
    /// May still hold finished tasks, since they are removed only when Track adds another; hence
    /// IsBusy asks each one.
    /// </summary>
    private readonly List<Running> running = [];

    /// <summary>Some skill has shots or ticks to come.</summary>
    public bool IsBusy => running.Exists(static task => task.IsRunning);

    /// <summary>
    /// Looked up on each use and not kept, so it follows the player that the battlefield has now.
    /// </summary>
    private static Player Archer => Battlefield.Instance.player;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Restarted, StopAll, this);
    }

    /// <summary>Uses a skill, whatever its cooldown: starts its buffs, and strikes unless it is a buff alone.</summary>
    public void CastSkill(int skill, Enemy target)
    {
        // Skill numbers start at 1, so the item table below is read at skill - 1. A skill that
        // only starts buffs has no recipe, which is why the effects are read with a null check.
        BuffManager.Instance.StartSkillBuffs(skill);
        var recipe = SkillRecipes.OfSkill(skill);
        FieldEffect.Play(recipe?.bowEffect, Archer.View.BowPoint);
        FieldEffect.Play(recipe?.castleEffect, Battlefield.Instance.castle.Object.Position);
        if (ArrowData.skillArrowItemDatas[skill - 1].skillType == Skill_info_type.Buff)
            Archer.Buffs.Announce(skill);
        else
            Start(Cast.OfSkill(skill), target);
    }

    /// <summary>A companion's gift of a skill: it renews the buff, or else casts at the nearest monster.</summary>
    public void ZirerPassiveSkillBuff(int skill)
    {
        // The order matters: a renewed buff ends the matter without a cast, and with no living
        // monster nothing is cast either.
        if (!BuffManager.Instance.RefreshBuffDuration(skill) && AttackSystem.Instance.FirstLiving() is { } target)
            CastSkill(skill, target);
    }

    /// <param name="from">Where its arrows leave; null for the bow.</param>
    public void Start(in Cast cast, Enemy target, Vector2? from = null) =>
        Start(cast, new Mark(new EnemyRef(target), target.Object.Position), from);

    private void Start(in Cast cast, in Mark mark, Vector2? from)
    {
        // Checked before anything is shown, so a step that is left out plays no start effect and
        // no great bow.
        if (cast.Upgrade < cast.Recipe.fromUpgrade)
            return;
        // Comes before the shot because Send starts the beam at the great bow's point.
        if (cast.HasGreatBow)
            Archer.View.ShowGreatBow();
        FieldEffect.Play(cast.Recipe.startEffect, mark.Place);
        // A single shot without aiming is sent within this call and adds no volley to the running
        // list; anything else needs time and becomes a tracked task.
        if (cast.Shots == 1 && cast.At(cast.Recipe.aimSeconds) == 0)
            Shoot(cast, mark, from, isFirst: true);
        else
            RunVolley(cast, mark, from);
    }

    /// <summary>
    /// The cast and the mark are taken by value, because a lambda cannot capture in parameters.
    /// </summary>
    private void RunVolley(Cast cast, Mark mark, Vector2? from) =>
        Track(async ct =>
        {
            if (cast.At(cast.Recipe.aimSeconds) is > 0 and var seconds)
            {
                Archer.StopAttack(seconds);
                Archer.View.PlayAiming();
                await Frames.Delay(Clock.Game, seconds, ct);
                Archer.View.PlayAttack();
            }
            var end = Time.Now + ScatterPatienceSeconds;
            // The wait stands in the loop's last clause, so the first shot leaves at once and no
            // wait follows the last. A shot that returns false is not counted and is tried again
            // after shotSeconds.
            for (var sent = 0; ; await Frames.Delay(Clock.Game, cast.Recipe.shotSeconds, ct))
            {
                sent += Shoot(cast, mark, from, isFirst: sent == 0) ? 1 : 0;
                if (sent == cast.Shots || Time.Now >= end)
                    return;
            }
        });

    /// <returns>False when the shot waits for a monster.</returns>
    private bool Shoot(in Cast cast, in Mark mark, Vector2? from, bool isFirst)
    {
        var system = AttackSystem.Instance;
        var first = mark.Monster.Living;
        switch (cast.Recipe.aim)
        {
            case SkillAim.Each:
                ShootAtEach(cast, from);
                return true;
            case SkillAim.Scattered:
                return Scatter(cast, mark.Place);
            // Only later shots come here; the first one falls through to the target below. Without
            // another monster nothing is sent, yet the shot counts as done.
            case SkillAim.Other when !isFirst:
                if (system.FirstLiving(except: first) is { } other)
                    Send(cast, other, mark.Place, from);
                return true;
        }
        // With OtherOrTarget and three shots, the first goes to the target and the next two to the
        // nearest other monster, or back to the target if it stands alone.
        var target = (isFirst ? SkillAim.Target : cast.Recipe.aim) switch
        {
            SkillAim.Nearest => system.FirstLiving(),
            SkillAim.OtherOrTarget => system.FirstLiving(except: first) ?? first,
            // A shot from the bow is not wasted on a target that died while the archer aimed.
            _ => first ?? (from == null ? system.FirstLiving() : null),
        };
        // The target may be null here, for example when a follow-up's monster has died; Send then
        // has only the last place to go by.
        Send(cast, target, mark.Place, from);
        return true;
    }

    private void ShootAtEach(in Cast cast, Vector2? from)
    {
        List<Enemy> targets = [];
        var reach = cast.Recipe.reach > 0 ? cast.Recipe.reach : Archer.attack_range;
        AttackSystem.Instance.GetMonstersInRangeSorted(reach, targets, cast.At(cast.Recipe.maxTargets), from);
        foreach (var target in targets)
        {
            // Asked again at its turn, since an earlier shot of this loop may have landed at once
            // and changed who can be hit.
            if (target.IsTargetable)
                Send(cast, target, target.Object.Position, from);
        }
    }

    /// <summary>
    /// With a range bonus of 0.5 the area grows from (2, 1) to (3, 1.5). Below the second upgrade
    /// the shot lands up to that far from the middle, with no target; from then on it needs a
    /// monster within area.X, here 3, and returns false without one.
    /// </summary>
    private bool Scatter(in Cast cast, Vector2 middle)
    {
        var area = ScatterArea * (1 + AttackSystem.GetSkillRangeMul());
        if (cast.Upgrade < 2)
        {
            var offset = area * new Vector2(Chance.Float(-1, 1), Chance.Float(-1, 1));
            Land(cast, null, AttackSystem.ClampToArea(middle + offset));
            return true;
        }
        var near = Monsters.Living.FindAll(enemy => AreaHits.Touches(enemy, middle, area.X));
        if (near.Count > 0)
            Send(cast, near[Chance.Int(0, near.Count)], middle, from: null);
        return near.Count > 0;
    }

    private void Send(in Cast cast, Enemy? target, Vector2 lastPlace, Vector2? from)
    {
        if (cast.Recipe.arrow is { } arrow)
        {
            var launch = new Launch
            {
                Cast = cast,
                Bounces = cast.Bounces,
                Scale = cast.ArrowScale,
            };
            AttackSystem.Instance.Fire(arrow, from ?? Archer.View.BowPoint, target, launch);
            return;
        }
        var beamStart = cast.HasGreatBow ? Archer.View.GreatBowPoint : Archer.View.BowPoint;
        if (target != null)
            FieldEffect.Play(cast.Recipe.beam, beamStart)?.StretchTo(target.AimPoint);
        // Without a target the hit still lands, at the place where the monster was last known.
        Land(cast, target, target?.Object.Position ?? lastPlace);
    }

    private void Track(Func<CancellationToken, Task> work)
    {
        // Finished tasks are dropped here, or the list would grow with every volley.
        running.RemoveAll(static task => !task.IsRunning);
        running.Add(Run(work));
    }

    private void StopAll()
    {
        // List.ForEach throws if the list changes meanwhile, so stopping a task must not start
        // another through Track.
        running.ForEach(static task => task.Stop());
        running.Clear();
    }

    /// <summary>A target, and where it stood, for shots that come after its death.</summary>
    private readonly record struct Mark(EnemyRef Monster, Vector2 Place);
}
