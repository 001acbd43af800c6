/*
 * Checks what skills do to the three monsters of the arena: whom they hit and how often, which
 * status effects they leave, and what follows an upgrade, a kill or a restart. Most cases cast a
 * skill at a given level, let game time pass and compare damage as multiples of one hit. Levels 20
 * and 35 are where the tables expect upgrades, so several cases stand on both sides of them.
 * Expected damage is worked out from the skill data, so a new base value does not break these
 * tests.
 */
using Engine;
using Game.Battle;
using Xunit;
using static Game.Define.StatusEffectType;

namespace Game.Tests.Battle;

public sealed class SkillTests : SkillArena
{
    // The hits on the target, its neighbour and the far monster. A debuff makes a hit count for more, and the
    // sure criticals of skills 30 and 46 count 1.2.
    // csharpier-ignore
    public static TheoryData<int, int, double, double, double> Strikes => new()
    {
        { 2, 0, 1, 0, 0 },        { 2, 20, 1, 1, 0 },
        { 3, 0, 1, 1, 0 },        { 3, 35, 2, 2, 0 },
        { 5, 0, 1, 1, 0 },
        { 6, 0, 1, 0, 0 },        { 6, 20, 2, 0, 0 },
        { 8, 0, 1.5, 1, 0 },      { 8, 20, 2, 1.5, 0 },     { 8, 35, 4, 3, 0 },
        { 10, 0, 1.1, 0, 0 },     { 10, 35, 1.2, 0, 0 },
        { 11, 0, 1, 0, 0 },       { 12, 0, 1, 0, 0 },       { 13, 0, 1, 1, 0 },
        { 16, 0, 1, 1, 0 },       { 16, 35, 3, 3, 0 },
        { 17, 0, 1, 1, 0 },       { 17, 35, 2, 2, 0 },
        { 18, 35, 25, 25, 0 },
        { 19, 0, 1, 0, 0 },       { 19, 35, 1, 1, 0 },
        { 24, 0, 3, 3, 0 },       { 24, 35, 6, 6, 0 },
        { 25, 0, 1, 1, 0 },
        { 26, 0, 1, 1, 0 },       { 26, 20, 1.1, 1, 0 },
        { 28, 0, 5, 0, 0 },       { 28, 20, 7, 0, 0 },
        { 29, 0, 1, 1, 0 },       { 29, 35, 2, 2, 0 },
        { 30, 0, 1.2, 1.2, 1.2 }, { 30, 35, 2.4, 2.4, 2.4 },
        { 35, 0, 1, 1, 0 },
        { 36, 0, 1, 1, 0 },       { 36, 35, 2, 2, 0 },
        { 37, 0, 4, 4, 0 },       { 37, 35, 7, 7, 0 },
        { 38, 0, 5, 5, 0 },
        { 39, 0, 1, 1, 0 },
        { 41, 0, 4, 4, 0 },       { 41, 20, 12, 12, 0 },    { 41, 35, 13.8, 13.8, 0 },
        { 43, 0, 1.15, 1.15, 0 },
        { 44, 0, 1, 0, 0 },
        { 46, 0, 1.2, 0, 0 },     { 46, 35, 3.6, 0, 0 },
        { 48, 0, 6, 6, 0 },
        { 49, 0, 1, 1, 0 },
        { 50, 0, 1, 1, 1 },       { 50, 35, 2, 2, 2 },
    };

    [Theory, MemberData(nameof(Strikes))]
    public void A_skill_hits_whom_it_should(int skill, int level, double target, double neighbour, double far)
    {
        // Ticks of poison or burning would otherwise add to the damage and spoil the multiples.
        MakeImmune();
        CastSkill(skill, level);
        Game.Seconds(5);

        var perLevel = SkillLevels.CalSkillStarCon(skill - 1);
        // One hit is the base value plus the growth per level times the level. At level 35 skill 3
        // must deal twice that to the target and its neighbour and nothing to the far monster.
        Assert.Equal([target, neighbour, far], HitsOf(SkillData.Of(skill).effects[0].baseValue + perLevel * level));
        // The meter has to credit this skill with the whole loss of the three monsters, so no
        // damage is lost or booked elsewhere.
        Assert.Equal(Three.Sum(Arena.DamageOf), Dealt(DamageSource.Skill, skill), 0.1);
    }

    [Theory]
    [InlineData(2, 0, 0, Stun)]
    [InlineData(3, 20, 0, Slow)]
    [InlineData(19, 35, 1, Rupture)]
    [InlineData(25, 0, 1, Slow)]
    [InlineData(25, 20, 1, Bind)]
    [InlineData(26, 20, 1, Poison)]
    [InlineData(26, 35, 1, Toxic)]
    [InlineData(29, 20, 1, Slow)]
    [InlineData(35, 0, 1, Frostbite)]
    [InlineData(36, 0, 1, Stun)]
    [InlineData(37, 20, 1, Bleed)]
    [InlineData(38, 35, 1, Coma)]
    [InlineData(39, 0, 1, Burn)]
    [InlineData(49, 0, 1, Bleed, Poison, Burn, Frostbite, Stun)]
    [InlineData(49, 20, 1, Rupture, Toxic, Ignite, Freeze, Coma)]
    public void A_skill_leaves_its_status_effects(int skill, int level, int monster, params StatusEffectType[] types)
    {
        // A monster is slowed on landing only while it marches.
        Three[monster].StartAttack();
        CastSkill(skill, level);
        // The effects must be present at the same moment, within four seconds. The monsters are
        // not made immune here, as that would keep the effects away.
        Game.Until(() => types.All(Three[monster].monsterEntity.statusEffectController.HasEffect), 4);
    }

    // The neighbour is hit by the explosion alone, or by the skill's own zone as well.
    [Theory]
    [InlineData(26, 19, Poison, 1)]
    [InlineData(26, 20, Poison, 2)]
    [InlineData(39, 20, Burn, 2)]
    [InlineData(39, 20, Poison, 1)]
    [InlineData(44, 19, Stun, 0)]
    [InlineData(44, 20, Stun, 1)]
    public void An_upgraded_skill_explodes_on_a_monster_with_its_ailment(
        int skill,
        int level,
        StatusEffectType ailment,
        int neighbourHits
    )
    {
        // The ailment has to come before the immunity, because an immune monster would not take
        // it.
        Three[0].monsterEntity.statusEffectController.ApplyEffect(ailment, 3);
        MakeImmune();
        CastSkill(skill, level);
        Game.Seconds(2);
        // Rounding up counts a weaker explosion as one hit, so a zone hit of 1 with an explosion
        // of 0.2 gives 2. Index 1 is the neighbour.
        Assert.Equal(neighbourHits, Math.Ceiling(HitsOf(SkillInstance.Of(skill).GetEffectValue("DamageP", true))[1]));
    }

    [Theory, InlineData(19, false), InlineData(20, true)]
    public void Shards_of_ice_reach_a_monster_outside_the_zone(int level, bool isHit)
    {
        // Stands at 1.5, away from the target at -1 but nearer than the far monster at 4.5, which
        // must stay unharmed at both levels.
        var outside = Arena.Place(1.5f);
        CastSkill(35, level);
        Game.Seconds(1);
        Assert.Equal((isHit, 0), (Arena.DamageOf(outside) > 0, Arena.DamageOf(Three[2])));
    }

    [Theory, InlineData(0, false), InlineData(35, false), InlineData(35, true)]
    public void Nothing_is_left_of_any_skill_after_its_time_or_a_restart(int level, bool restarts)
    {
        var attack = Stats.AttackPower;
        for (var skill = 1; skill <= DB_PlayerGameData.skillCount; skill++)
        {
            // Remembers both signs that a skill has taken effect, damage on the target or a change
            // in the buffs. Either one ends the wait below.
            var before = (Damage: Arena.DamageOf(Three[0]), Buffs: BuffManager.Instance.SkillsWithBuffs);
            CastSkill(skill, level);
            // With a restart there is no wait, so the whole series is cast without a frame in
            // between and the restart meets skills that are still at work.
            if (!restarts && skill != SkillNumber.MendingWalls)
                Game.Until(() => before != (Arena.DamageOf(Three[0]), BuffManager.Instance.SkillsWithBuffs), 3);
        }
        if (restarts)
            GlobalEventModule.EmitEvent(StageEvent.Restarted);
        else
            Game.Seconds(26);

        List<FieldEffect> effects = [];
        Scenes.FindAll(effects);
        // Effect objects may stay in the scene, but none of them may still be live.
        Assert.DoesNotContain(effects, effect => effect.IsLive);
        Assert.Empty(AttackSystem.Instance.arrow_list);
        Assert.Empty(BuffManager.Instance.ActiveBuffs);
        Assert.False(SkillCaster.Instance.IsBusy);
        // The attack power must be back at its value before the first cast, so no buff may leave a
        // remainder.
        Assert.Equal(attack, Stats.AttackPower, 1e-6);
    }

    [Fact]
    public void Zones_share_their_hits_over_frames_and_lose_none()
    {
        // Makes 60 monsters near the target: 58 new ones and the first two of the arena.
        var crowd = Enumerable.Range(0, 58).Select(_ => Arena.Place(-1)).Concat(Three[..2]).ToList();
        CastSkill(43, 0);
        // The first share of hits lands within the cast itself, before a frame has passed. The
        // rest must follow in the next two frames.
        Assert.Equal(AreaHits.HitsPerFrame, crowd.Count(enemy => Arena.DamageOf(enemy) > 0));
        Game.Frames(2);
        Assert.All(crowd, enemy => Assert.True(Arena.DamageOf(enemy) > 0));
    }

    [Fact]
    public void The_black_hole_draws_in_all_but_the_armoured()
    {
        var armoured = Arena.Place(2);
        var light = Arena.Place(2);
        armoured.monsterEntity.superArmor = true;
        Game.Seconds(0.6f);
        CastSkill(38, 0);
        Game.Seconds(1.1f);
        // The light monster is drawn from 2 to beyond -0.5, towards the target at -1, while the
        // armoured one must not move at all.
        Assert.Equal((true, 2), (light.Object.Position.X < -0.5f, armoured.Object.Position.X));
    }

    [Theory, InlineData(35, 0.2), InlineData(39, 0.2), InlineData(44, 0)]
    public void A_kill_at_the_top_level_has_its_follow_up(int skill, double blastShare)
    {
        // One point of health makes the first hit a kill, which sets off the follow-up.
        Three[0].monsterEntity.Stats.hp = 1;
        MakeImmune();
        Equip(0, skill, 35);
        Archer.StartAttack();
        Assert.True(Archer.Skills.TryUse(0));
        // Stops the archer as soon as the skill is used, so that he does not go on shooting at the
        // target.
        Archer.ForceStopAttack();
        Game.Until(() => Three[0].monsterEntity.IsDeath);

        var (percent, bonus) = (SkillData.Of(skill).effects[0].baseValue, SkillLevels.CalSkillStarCon(skill - 1) * 35);
        var hit = percent + bonus;
        // With a share of 0.2 the total is two full hits and one blast. For a percentage of 100
        // and a bonus of 50 that is 2 * 150 + 20 + 50 = 370. A share of 0 stands for a single hit
        // without a blast.
        Assert.Equal(
            blastShare == 0 ? hit : 2 * hit + percent * blastShare + bonus,
            Dealt(DamageSource.Skill, skill),
            1
        );
        // The kill leaves skill 44 with a cooldown of at most 2, while the other two must still
        // have more.
        Assert.Equal(skill == 44, Archer.Skills.Cooldown(0) <= 2);
    }

    [Theory, InlineData(34, false), InlineData(35, true)]
    public void The_guard_saves_the_castle_once_at_its_top_level(int level, bool saves)
    {
        Equip(0, 15, level);
        CastSkill(15, level);
        Arena.Castle.TakeDamage(1e30, DamageKind.Castle);
        // At level 34 the blow destroys the castle. At level 35 it survives with a tenth of its
        // health.
        Assert.Equal((!saves, saves ? 0.1f : 0), (Arena.Castle.IsDeath, Arena.Castle.HealthShare));
        if (!saves)
            return;
        // The same blow 3.1 seconds later must destroy the castle, which shows that the rescue is
        // used up.
        Game.Seconds(3.1f);
        Arena.Castle.TakeDamage(1e30, DamageKind.Castle);
        Assert.True(Arena.Castle.IsDeath);
    }
}
