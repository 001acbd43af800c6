/*
 * Checks the archer's attacks against the three monsters of the arena, by the damage and the
 * effects they end up with. Attack fires a given number of times and lets the arrows land, and
 * Wear puts on the bow that carries a given skill. HitsOf expresses the damage on each monster as
 * a multiple of one hit's damage, so the expected values read as numbers of hits on the target,
 * its neighbour and the far one. Game time moves only when a test runs it.
 */
using System.Numerics;
using Engine.Tests;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

/// <summary>What buffs, sub-arrows and the skills of bows add to the archer's attacks.</summary>
public sealed class ArcherShotTests : SkillArena
{
    /// <summary>
    /// Speed counts hundredths of an attack per second: 200 gives 2 a second and 40 in 20 seconds.
    /// From 1000 on the rate stays at 10 a second, so 3000 also gives 200.
    /// </summary>
    [Theory, InlineData(30, 200, 40), InlineData(75, 200, 40), InlineData(144, 200, 40)]
    [InlineData(60, 640, 128), InlineData(60, 1000, 200), InlineData(60, 3000, 200)]
    public void The_archer_attacks_as_often_as_its_speed_says_at_any_frame_rate(int rate, int speed, int expected)
    {
        Stats.GetStat(StatString.AttackSpeed).Value = speed;
        var attacks = 0;
        Archer.Attacked.Add(_ => attacks++);
        Archer.StartAttack();
        // Always 20 seconds, cut into more or fewer frames: 600 at a rate of 30, 2880 at 144.
        Game.Frames(20 * rate, 1f / rate);
        // For 40 the range runs from 39.6 to 41, so one attack more is allowed and none fewer.
        Assert.InRange(attacks, expected * 0.99, expected + 1);
    }

    // Five charges of two arrows, nine of three, and five lances through at least one monster each.
    [Theory, InlineData(20, 10, 10), InlineData(21, 27, 27), InlineData(40, 5, 15)]
    public void A_buff_ends_with_its_charges(int skill, double least, double most)
    {
        // The lances are counted in their own base value, the other arrows in the 100 that a plain
        // arrow deals.
        var perHit = skill == SkillNumber.ThroughAndThrough ? SkillData.Of(skill).effects[0].baseValue : 100;
        CastSkill(skill, 0);
        // Nine attacks use up the longest of these buffs, so the buff must be gone for all three.
        Attack(9);
        Assert.Null(BuffManager.Instance.GetSkillBuff(skill));
        Assert.InRange(Dealt(DamageSource.Skill, skill) / perHit, least - 0.01, most + 0.01);
    }

    [Fact]
    public void A_last_burst_that_a_storms_end_cuts_short_still_ends_its_buff()
    {
        CastSkill(47, 0);
        CastSkill(21, 0);
        var buff = BuffManager.Instance.GetSkillBuff(21)!;
        buff.Charges = 1;
        Archer.StartAttack();
        // Stops as soon as the last charge is spent, so that the storm is taken away while the
        // burst of that charge is still going on.
        Game.Until(() => buff.Charges == 0);
        BuffManager.Instance.ForceRemoveBuff(47);
        Assert.Null(BuffManager.Instance.GetSkillBuff(21));
    }

    [Theory, InlineData(20), InlineData(21), InlineData(34)]
    public void At_the_top_level_no_charges_are_spent(int skill)
    {
        CastSkill(skill, 35);
        var buff = BuffManager.Instance.GetSkillBuff(skill)!;
        var charges = buff.Charges;
        Attack(3);
        Assert.Equal(charges, buff.Charges);
    }

    /// <summary>
    /// The same skill carries another status at a higher level, so each skill appears with both.
    /// </summary>
    [Theory]
    [InlineData(7, 0, StatusEffectType.Slow)]
    [InlineData(7, 20, StatusEffectType.Bind)]
    [InlineData(34, 0, StatusEffectType.Poison)]
    [InlineData(34, 20, StatusEffectType.StatChange)]
    public void Arrows_carry_the_status_of_a_buff(int skill, int level, StatusEffectType status)
    {
        CastSkill(skill, level);
        Attack(1);
        Assert.True(Three[0].monsterEntity.statusEffectController.HasEffect(status));
    }

    [Theory, InlineData(34, false), InlineData(35, true)]
    public void At_the_top_level_equipped_skills_go_off_with_attacks(int level, bool goOff)
    {
        Equip(0, 6, level);
        Equip(1, 12, level);
        // Skill 13 has the same level but is not equipped, so it must deal nothing. The array
        // starts at 0 while skills are numbered from 1, hence the subtraction.
        Data.skillLevel[13 - 1].Value = level;
        // So many that a chance of 1 % cannot stay out.
        for (var attack = 0; attack < 2000; attack++)
        {
            BuffShots.RollSkills(Three[0]);
            ArrowProcs.OnBowHit(Three[1]);
        }
        Assert.Equal(goOff, Three[1].monsterEntity.statusEffectController.HasEffect(StatusEffectType.Airborne));
        Game.Seconds(1);
        Assert.Equal((goOff, 0), (Dealt(DamageSource.Skill, 12) > 0, Dealt(DamageSource.Skill, 13)));
    }

    [Theory, InlineData(false, 1), InlineData(true, 30)]
    public void Lightning_locks_its_monster_but_in_a_storm_and_has_a_limit(bool isStorm, int bolts)
    {
        CastSkill(33, 0);
        if (isStorm)
            CastSkill(47, 0);
        // The base value is a percentage of the attack power: 250 would make a bolt of 2.5 times
        // that power.
        var bolt = SkillData.Of(33).effects[0].baseValue / 100 * Stats.AttackPower;
        // Forty calls exceed the limit of 30 that holds in a storm. Without one, the first bolt
        // locks the monster and the other 39 do nothing.
        for (var hit = 0; hit < 40; hit++)
            ArrowProcs.Instance.CallLightning(Three[0], new Shot(AttackType.Normal) { IsReal = true });
        Game.Frames(3);
        Assert.Equal([bolts, bolts, 0], HitsOf(bolt));
    }

    [Fact]
    public void The_ram_replaces_arrows_and_pushes()
    {
        CastSkill(32, 0);
        Stats.GetStat(StatString.AttackSpeed).Value = 1000;
        Archer.StartAttack();
        // Ends with the ram's first damage, so the position is read before further pushes can add
        // up.
        Game.Until(() => Dealt(DamageSource.Skill, 32) > 0);
        Assert.Equal(-0.5f, Three[0].Object.Position.X, 1e-3f);
    }

    [Theory, InlineData(2, 1, 1, 0), InlineData(3, 2, 0, 0), InlineData(4, 1, 1, 0), InlineData(5, 1, 1, 1)]
    public void A_sub_arrow_goes_with_an_attack_after_its_cooldown(int number, int target, int neighbour, int far)
    {
        Data.subArrow.Value = number;
        // The piercing one picks any monster in range.
        if (number == 2)
            Three[2].Object.Position += new Vector2(1.5f, 0);
        // Lets the sub-arrow's cooldown run out before the first attack.
        Game.Seconds(4);
        Attack(2);
        // Gives back what the two plain arrows took, 100 each, so that only the sub-arrow's damage
        // is left to count.
        Three[0].monsterEntity.Stats.hp += 200;
        Assert.Equal([target, neighbour, far], HitsOf(SubArrows.SubArrowDam(number - 1)));
    }

    [Theory, InlineData(0, 1), InlineData(2008, 2.7), InlineData(2029, 1)]
    public void A_heavy_attack_deals_the_factor_of_the_bow_if_it_has_one(int bow, double factor)
    {
        Data.weapon.Value = bow;
        // Set so that the very next attack is the heavy one. A bow with the factor 2.7 must then
        // deal 270 instead of 100.
        Archer.powerAttackTimes = 10;
        Attack(1);
        Assert.Equal(1, HitsOf(100 * factor)[0]);
    }

    [Theory]
    [InlineData(0, 5, 0, 0)]
    [InlineData(1, 1, 1, 0)]
    [InlineData(2, 1, 1, 1)]
    [InlineData(6, 1, 1, 0)]
    [InlineData(7, 1, 0, 0)]
    [InlineData(8, 1, 0, 0)]
    [InlineData(12, 1, 1, 0)]
    [InlineData(13, 1, 1, 0)]
    [InlineData(14, 1, 1, 0)]
    [InlineData(3, 0, 0, 0)]
    public void The_skill_of_a_bow_strikes_once_and_cools(int skill, int target, int neighbour, int far)
    {
        var row = Wear(skill);
        MakeImmune();
        Assert.Equal(target > 0, Archer.BowSkill.TryExecute(Three[0]));
        // The second try must be refused during the cooldown. For a skill without one, && skips
        // the call, which would otherwise strike again and spoil the counts below.
        Assert.False(row.cooltime > 0 && Archer.BowSkill.TryExecute(Three[0]));
        Game.Seconds(2.9f);
        Assert.Equal([target, neighbour, far], HitsOf(row.damagePer));
        // All the damage that the monsters took must be booked under this weapon skill, none under
        // another source.
        Assert.Equal(Three.Sum(Arena.DamageOf), Dealt(DamageSource.Weapon, skill), 0.1);
    }

    [Fact]
    public void Hits_unleash_the_skill_of_the_bow_with_its_status()
    {
        Wear(8);
        Stats.GetStat(StatString.AttackSpeed).Value = 1000;
        // TryExecute is not called here: the skill has to come from the hits themselves.
        Archer.StartAttack();
        Game.Until(() => Three[0].monsterEntity.statusEffectController.HasEffect(StatusEffectType.Burn), 20);
    }

    [Fact]
    public void A_fourth_summon_renews_the_oldest_spirit_and_another_bow_sends_all_away()
    {
        Wear(0);
        var spirits = Enumerable.Range(0, 3).Select(i => Game.Get<SylphidSpirit>($"spirit{i}")).ToList();
        for (var summon = 0; summon < 4; summon++)
        {
            Archer.BowSkill.TryExecute(Three[0]);
            Game.Seconds(0.5f);
        }
        // The summons fall at 0, 0.5, 1 and 1.5 seconds, and this ends at 3.7. The first spirit,
        // renewed at 1.5, is 2.2 seconds old and the third 2.7, so both live; the second, at 3.2,
        // has gone. Without the renewal the first would be gone as well.
        Game.Seconds(1.7f);
        Assert.Equal([true, false, true], spirits.Select(spirit => spirit.IsLive));
        // With zero seconds the spirits get no time to run out, so the change of bow itself must
        // remove them.
        Wear(1, seconds: 0);
        Assert.DoesNotContain(spirits, spirit => spirit.IsLive);
    }

    [Fact]
    public void Plain_attacks_with_a_sub_arrow_leave_no_garbage()
    {
        Data.subArrow.Value = 4;
        Stats.GetStat(StatString.AttackSpeed).Value = 1000;
        Archer.StartAttack();
        // A run beforehand, so that pools and lists have grown before the measuring starts.
        Game.Seconds(10);

        var during = Garbage.Of(() => Game.Seconds(5));
        Archer.ForceStopAttack();
        Game.Seconds(2);
        // The limit is what the same five seconds cost once the archer rests and the last arrows
        // have landed, so garbage from the rest of the game is not held against the attacks.
        Assert.InRange(during, 0, Garbage.Of(() => Game.Seconds(5)));
    }

    private WeaponSkillData Wear(int skill, float seconds = 1.1f)
    {
        // Skills are numbered in sixes, one group per weapon type: 13 is type 2 and the second of
        // its top bows.
        Data.weapon.Value = DB_PlayerGameData.SetWeapon((Weapon_type)(skill / 6), Gear.FirstTopNumber + skill % 6);
        Game.Seconds(seconds);
        return ArrowData.weaponSkillDatas[skill];
    }

    private void Attack(int times)
    {
        var attacks = 0;
        Archer.Attacked.Add(_ => attacks++);
        Archer.StartAttack();
        Game.Until(() => attacks == times);
        // The archer is stopped only after 0.4 seconds, which leaves the last attack time to send
        // its arrows; the second after the stop lets them land.
        Game.Seconds(0.4f);
        Archer.ForceStopAttack();
        Game.Seconds(1);
    }
}
