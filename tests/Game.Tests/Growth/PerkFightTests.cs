/*
 * Measures each perk as a ratio: FactorOf takes a reading with an empty slot, puts the perk on and
 * takes the same reading again. The readings are damage dealt, attack intervals or gold dropped,
 * produced in the arena that SkillArena provides. Since critical hits and drops are random, the
 * tests either fix the chance through Stats or average over hundreds of events, and compare with a
 * tolerance. Wear must be used for changing a perk, because the stats follow only after the event
 * that it sends.
 */
using Engine;
using Game.Battle;
using Game.Tests.Battle;
using Xunit;
using static Game.Define.StatString;

namespace Game.Tests.Growth;

/// <summary>Each perk, by what changes on the field when it is put into a slot.</summary>
public sealed class PerkFightTests : SkillArena
{
    /// <summary>
    /// The number of the companion that is recruited into slot 0 and whose damage is looked up.
    /// </summary>
    private const int Companion = 2;

    public enum Blow
    {
        Arrow,
        Skill,
        Companion,
    }

    private MonsterEntity Monster => Three[0].monsterEntity;

    // The row's stat is set so that the perk's condition holds, or that the critical it changes is sure.
    [Theory]
    [InlineData(1, Blow.Arrow, AttackSpeed, 300, 2), InlineData(1, Blow.Arrow, AttackSpeed, 250, 1)]
    [InlineData(4, Blow.Skill, SCriticalP, 1, 1.7 / 1.2), InlineData(5, Blow.Skill, SCriticalP, 0.7, 1.2 / 1.14)]
    [InlineData(6, Blow.Skill, SkillD, 0, 1.2), InlineData(7, Blow.Skill, SkillD, 0, 3)]
    [InlineData(8, Blow.Companion, ECriticalP, 0.7, 1.7 / 1.14), InlineData(16, Blow.Skill, SCriticalP, 1, 1.1)]
    [InlineData(17, Blow.Companion, ECriticalP, 1, 1.1), InlineData(18, Blow.Arrow, GoldAmount, 3, 2.05 / 1.05)]
    [InlineData(19, Blow.Companion, ExpAmount, 3, 2.05 / 1.05)] // a new player's armor adds 5 % to attack
    public void A_perk_multiplies_the_damage(int perk, Blow blow, StatString stat, double value, double factor)
    {
        // Cleared first, because a row may set this same stat on the next line.
        Stats.GetStat(ECriticalP).Value = 0;
        Stats.GetStat(stat).Value = value;
        // A critical hit multiplies by 1.2, so a chance of 0.7 gives 1 + 0.7 × 0.2 = 1.14 on
        // average. Perk 5 makes the chance certain, hence 1.2 / 1.14. Perk 4 raises the multiplier
        // itself from 1.2 to 1.7, and perk 8 does both for companions, hence 1.7 / 1.14.
        Assert.Equal(factor, FactorOf(perk, () => DamageOf(blow)), 0.02);
    }

    [Fact]
    public void The_wounded_take_half_as_much_again()
    {
        // Lowered before either reading, so both are taken on a wounded monster and the perk is
        // the only difference.
        Monster.Stats.hp *= 0.29;
        Assert.Equal(1.5, FactorOf(Perks.DamageToWounded, () => DamageOf(Blow.Arrow)), 0.001);
    }

    [Fact]
    public void Hits_bring_extra_arrows()
    {
        Wear(Perks.ExtraArrows);
        Stats.GetStat(AttackSpeed).Value = 1000;
        Archer.StartAttack();
        Game.Until(() => Dealt(DamageSource.Perk, Perks.ExtraArrows) > 0, 30);
    }

    [Theory, InlineData(Perks.None, 11), InlineData(Perks.EarlyPowerShot, 6)]
    public void The_power_shot_comes_earlier(int perk, int attack)
    {
        Wear(perk);
        var attacks = 0;
        Archer.Attacked.Add(_ => attacks++);
        Archer.StartAttack();
        // The counter may be 0 before anything has been shot, so at least one attack is required.
        // After that, 0 means that the power shot has just been used.
        Game.Until(() => attacks > 0 && Archer.powerAttackTimes == 0, 20);
        Assert.Equal(attack, attacks);
    }

    [Theory, InlineData(10, 1, 1), InlineData(Perks.SharedElement, 0, 1.2)]
    public void Companions_hit_harder(int perk, double added, double factor)
    {
        Data.castleLevel.Value = CastleDatabase.MaxLevel;
        // A ranged companion of the same type as the recruited one, which the perk for a shared
        // element needs beside it. It is in place for both readings and so does not distort the
        // ratio.
        var twin = Enumerable
            .Range(5, 170)
            .First(number =>
                !ZirerDatabase.IsMeleeZirer(number)
                && ZirerDatabase.GetZirerType(number) == ZirerDatabase.GetZirerType(Companion)
            );
        ZirerParty.Instance.ChangeEquipZirer(twin, 1);
        var unit = Recruit();
        // A negative chance rules out critical hits, so that single hits can be compared.
        Stats.GetStat(ECriticalP).Value = -1;
        var power = ZirerPowers.GetZirerNormalAtkPowerUI(Companion);
        // One perk adds 1 to the attack power, giving (power + 1) / power; the other multiplies
        // the hit by 1.2.
        Assert.Equal(factor * (power + added) / power, FactorOf(perk, NextHit), 0.01);

        // Returns the damage of one ordinary hit. The active skill is removed so that it cannot
        // add to the sum, and two attacks are let pass first, which gives a shot from before the
        // change of perk time to land.
        double NextHit()
        {
            unit.ActiveSkill = null;
            var attacks = 0;
            unit.OnAttackExecute.Add(_ => attacks++);
            Game.Until(() => attacks == 2);
            var before = Dealt(DamageSource.Zirer, Companion);
            Game.Until(() => Dealt(DamageSource.Zirer, Companion) > before);
            return Dealt(DamageSource.Zirer, Companion) - before;
        }
    }

    [Fact]
    public void Companions_attack_faster()
    {
        var unit = Recruit();
        Assert.Equal(1 / 1.5, FactorOf(10, () => unit.AttackInterval), 0.001);
    }

    [Fact]
    public void Companions_cast_sooner()
    {
        var skill = new TimedSkill();
        Recruit().ActiveSkill = skill;
        // The skill was swapped after the companion had joined, so the order of casting is rebuilt
        // to take in the new one.
        ZirerManager.Instance.Turns.Rebuild(ZirerManager.Instance.Party);
        Wear(9);
        Game.Until(() => skill.Times.Count == 2, 150);
        // The cooldown of 50 shrinks by a fifth to 40; the rest of the range allows for the
        // wind-up.
        Assert.InRange(skill.Times[1] - skill.Times[0], 40, 44); // and the wind-up
    }

    [Theory, InlineData(12, false, 2), InlineData(Perks.KillBonus, false, 1.02)]
    [InlineData(14, true, 3.3 / 2.8)]
    public void Kills_pay_more_gold(int perk, bool inFever, double factor)
    {
        Data.nowStage.Value = 100;
        Assert.Equal(factor, FactorOf(perk, GoldPerDrop), 0.008);

        // Average gold of a drop over 500 kills, enough to even out the chance in it. Each call
        // listens with a list of its own: the first listener goes on filling its list during the
        // second reading, but its average has been taken by then.
        double GoldPerDrop()
        {
            if (inFever)
                FeverSystem.Instance.ForceFeverStart();
            List<decimal> drops = [];
            DropManager.Instance.Dropped.Add(drop =>
                drops.AddRange(drop.Type == MoneyVisualType.Gold ? [drop.Amount] : [])
            );
            for (var kill = 0; kill < 500; kill++)
                Arena.Place(3, 1).monsterEntity.TakeDamage(1, DamageKind.Plain);
            return (double)drops.Average();
        }
    }

    [Theory, InlineData(Perks.None, false), InlineData(13, true)]
    public void The_fever_charges_again_sooner(int perk, bool isCharging)
    {
        // The castle must outlast more than half a minute of fighting, or the stage would end
        // before the fever can charge again.
        Arena.Castle.Invincibility = true;
        Wear(perk);
        for (var kill = 0; kill < 10; kill++)
            StageManager.Instance.CountKill();
        FeverSystem.Instance.ForceFeverStart();
        Game.Until(() => !FeverSystem.Instance.IsFever, 30);
        // 33 s after the fever the perk's shorter pause is over, while the normal one still lasts.
        Game.Seconds(33);
        Assert.Equal(isCharging, FeverSystem.Instance.feverNum > 0);
    }

    /// <summary>
    /// Writes the slot directly, which passes by the points that a perk otherwise requires, and has
    /// the stats recalculated.
    /// </summary>
    private static void Wear(int perk)
    {
        Perks.Slots[0].Value = perk;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
    }

    /// <summary>
    /// Leaves the perk worn. The reading without it must come first and must not change the
    /// conditions for the second.
    /// </summary>
    private static double FactorOf(int perk, Func<double> measure)
    {
        Wear(Perks.None);
        var without = measure();
        Wear(perk);
        return measure() / without;
    }

    private static Zirer Recruit()
    {
        ZirerParty.Instance.ChangeEquipZirer(Companion, 0);
        return ZirerManager.Instance.Party[0]!;
    }

    /// <summary>
    /// Total damage of 400 blows of one kind, read from the monster's lost health. The many blows
    /// make chance-based effects approach their average.
    /// </summary>
    private double DamageOf(Blow blow)
    {
        var before = Monster.Stats.hp;
        var skill = new Shot(AttackType.Skill) { Skill = new SkillShot(16, 100, -1) };
        for (var hit = 0; hit < 400; hit++)
        {
            if (blow == Blow.Companion)
                PlayerHits.Instance.ZirerAttack(Monster, 1, Companion);
            else
                PlayerHits.Instance.DamageAttack(Monster, blow == Blow.Skill ? skill : new Shot(AttackType.Normal));
        }
        return before - Monster.Stats.hp;
    }

    /// <summary>
    /// Stands in for a companion's skill: it does no damage and just notes the game time of each
    /// cast, so that the gap between two casts can be read.
    /// </summary>
    private sealed class TimedSkill : IZirerSkill
    {
        public List<double> Times { get; } = [];
        public float CoolTime => 50;

        public void Announce(Zirer caster) { }

        public void Execute(Zirer caster) => Times.Add(Time.Now);
    }
}
