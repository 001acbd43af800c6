/*
 * Builds the small battle that the skill tests share and offers them ways to cast and to measure.
 * The constructor places three monsters and fixes the archer's stats, so that damage can be read
 * as multiples of a skill's own value. CastSkill goes straight to the caster, while Equip fills a
 * slot that the archer then uses. HitsOf reads the harm from the monsters and Dealt reads it from
 * the damage meter.
 */
using System.Numerics;
using Engine;
using Game.Battle;

namespace Game.Tests.Battle;

/// <summary>An archer of 100 attack power without criticals; its target, a neighbour and a far monster.</summary>
public abstract class SkillArena : IDisposable
{
    /// <summary>
    /// The initializer runs before the constructor body, which already needs the running battle.
    /// </summary>
    private readonly Arena arena = new();

    protected SkillArena()
    {
        Three = [Arena.Place(-1), Arena.Place(-0.1f), Arena.Place(4.5f)];
        Three[2].Object.Position = new Vector2(4.5f, -0.75f);
        AttackSystem.Instance.SearchCloseMonster();
        Archer.powerAttackTimes = 0;
        Stats.ResetAll();
        // With 100 attack power a skill's percentage equals its damage in points, which HitsOf
        // relies on.
        Stats.GetStat(StatString.AttackPower).Value = 100;
        Stats.GetStat(StatString.CriticalP).Value = 0;
        DamageMeterManager.Instance.ResetAndStart();
    }

    protected static PlayerStats Stats => StatManager.Instance.Stats;
    protected static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    protected static Player Archer => Arena.Archer;
    protected TestGame Game => arena.Game;
    protected Enemy[] Three { get; }

    public void Dispose()
    {
        arena.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static void Equip(int slot, int skill, int level = 0)
    {
        // Skills are numbered from 1 and the array from 0.
        Data.skillLevel[skill - 1].Value = level;
        SkillSlots.Current[slot].Value = skill;
        Archer.Skills.ResetCooldowns();
    }

    protected static double Dealt(DamageSource source, int id) =>
        TrainingGround.Dealt(counted => counted == new MeterSource(source, id));

    protected void CastSkill(int skill, int level)
    {
        Data.skillLevel[skill - 1].Value = level;
        SkillCaster.Instance.CastSkill(skill, Three[0]);
    }

    /// <summary>The monsters take no status effects, whose ticks would blur the count. Debuffs still work.</summary>
    protected void MakeImmune() => Array.ForEach(Three, enemy => enemy.monsterEntity.effectImmun = true);

    /// <summary>
    /// If the damage is 150, a monster that lost 360 counts 2.4 hits. Rounding to two places hides
    /// floating point noise.
    /// </summary>
    protected double[] HitsOf(double damage) =>
        [.. Three.Select(enemy => Math.Round(Arena.DamageOf(enemy) / damage, 2))];
}
