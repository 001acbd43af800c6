/*
 * Measures companions' active skills in a simulated fight and holds the results against their
 * descriptions. A usual test places monsters, equips a companion and calls AwaitCast, which swaps
 * a CastWatcher in for the skill and runs frames until the companion casts on its own turn. The
 * watcher restarts the damage meter at that moment, so CompanionPercent counts from the cast on.
 * Where the target or the measured span must be controlled, the skill is executed by hand with
 * manager and unit switched off.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Engine.Tests;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class ZirerSkillTests(ITestOutputHelper output) : CompanionFightTestBase
{
    [Fact]
    public void Every_species_casts_what_its_text_promises_and_none_twice_the_median()
    {
        var rates = new List<double>();
        Monster.Enemy.ForceDisable();
        for (var number = 4; number < ZirerDatabase.ZirerTotalCount; number += 5)
        {
            var (skill, text) = (ZirerActiveSkillDB.Of(number)!, ZirerSkillTexts.ActiveDescription(number));
            var (monster, unit) = (Place(), Equip(number));
            // Area and shot skills are measured alone, with the party stopped after the cast. The
            // others work through the plain attacks, so for them the party fights on.
            var strikes = skill is ZirerAreaSkill or ZirerShotSkill;
            var statuses = new HashSet<string>();
            var weakness = 0f;
            AwaitCast(unit, thenStop: strikes);
            for (var frame = 0; frame < 105; frame++)
            {
                // 105 frames of 0.1 s make the 10.5 s for which plain attacks are subtracted
                // below. Effects are sampled each frame because they may have ended by the last
                // one.
                Game.Frames(1, 0.1f);
                statuses.UnionWith(monster.statusEffectController.ActiveEffects.Select(effect => $"{effect.Type}"));
                // A negative DamageReduce raises the damage taken. The peak is kept and divided
                // out afterwards: at -25, a measured 500 % counts as 400 %.
                weakness = Math.Max(weakness, -monster.Stats.Final(StatString.DamageReduce));
            }

            // A skill that calls or enhances counts with what it adds to the plain attacks.
            var dealt = CompanionPercent() / (1 + weakness / 100) - (strikes ? 0 : 10.5 * PlainRate(number));
            output.WriteLine($"{number, 3} {dealt, 5:0} % {dealt / skill.CoolTime, 4:0} %/s  {text}");
            // A shot that touches many on its way hits its target again when it arrives.
            var again = skill is ZirerShotSkill { Touches: > 1 } shot ? 100 * shot.Power : 0;
            if (strikes)
                Assert.Equal((number, PromisedPercent(text) + again), (number, Math.Round(dealt)));
            Assert.All(
                Regex.Matches(text, @"Inflicts: (\w+)"),
                match => Assert.Contains(match.Groups[1].Value, statuses)
            );
            Assert.Equal(0, Manager.Areas.Count);
            rates.Add(dealt / skill.CoolTime);
            // The next round needs a field without this companion and monster, or their damage
            // would be counted in.
            ZirerParty.Instance.ChangeUnEquipZirer(unit.Place);
            monster.Enemy.ForceDisable();
        }
        var median = rates.Order().ElementAt(rates.Count / 2);
        Assert.All(rates, rate => Assert.InRange(rate, median / 2, median * 2));
    }

    [Fact]
    public void A_grown_and_armed_companion_casts_what_its_text_promises()
    {
        var data = DB_PlayerGameData.Ins;
        (data.zirerAwakeLv[0].Value, data.zirerAffinity[0].Value, data.zirerWeaponSlotLv[0].Value) = (2, 21, 5);
        ZirerParty.Instance.EquipZirerWeapon(0, 4);
        Set(StatString.ECriticalP, -1);
        Set(StatString.EDamage, 0.5);
        Monster.Enemy.ForceDisable();
        Place();
        var unit = Equip(4);
        var promised = PromisedPercent(ZirerSkillTexts.ActiveDescription(4));
        AwaitCast(unit, thenStop: true);
        Game.Seconds(3);
        Assert.Equal(promised, CompanionPercent(), promised * 0.01);
    }

    [Fact]
    public void A_signature_weapon_adds_a_fourth_strike_to_hell_fire()
    {
        DB_PlayerGameData.Ins.zirerWeaponSlotLv[0].Value = 5;
        ZirerParty.Instance.EquipZirerWeapon(1004, 4);
        Set(StatString.ECriticalP, -1); // takes away the weapon's criticals too
        Monster.Enemy.ForceDisable();
        Place();
        AwaitCast(Equip(4));
        Game.Seconds(3);
        // Dividing the damage by the power of one strike gives the number of strikes.
        Assert.Equal(4, CompanionPercent() / (100 * ZirerPowers.GetZirerActiveSkillPower(4, 1.5f)), 0.01);
    }

    [Fact]
    public void A_whirl_pulls_all_but_the_armoured_and_lets_go_of_who_has_arrived()
    {
        var (target, light, armoured) = (Place(1), Place(2.5f), Place(2.5f));
        armoured.superArmor = true;
        AwaitCast(Equip(104));
        Game.Seconds(1);
        Assert.Equal(0.2, light.Object.Position.X - target.Object.Position.X, 0.01);
        Assert.Equal(1.5, armoured.Object.Position.X - target.Object.Position.X, 0.01);

        // Moved 1 away from its 0.2, it must stay at 1.2: a monster that has arrived is not pulled
        // again.
        light.Object.Position += Vector2.UnitX;
        Game.Seconds(0.5f);
        Assert.Equal(1.2, light.Object.Position.X - target.Object.Position.X, 0.01);
    }

    [Fact]
    public void A_spear_strikes_its_target_twice_who_stands_before_it_once_and_nobody_behind()
    {
        var (target, unit) = (Place(4), Equip(39));
        Game.Until(() => unit.Target != null);
        // The target is picked while only one monster stands there. Switching both off keeps it
        // from changing when a nearer one is added.
        Manager.Enabled = unit.Enabled = false;
        MonsterEntity[] row = [Place(2), target, Place(6)];
        unit.ActiveSkill!.Execute(unit);
        Game.Seconds(2);
        var hit = 3.75 * Stats.AttackPower;
        Assert.Equal([1, 2, 0], row.Select(monster => Math.Round((TrainingGround.Health - monster.Stats.hp) / hit)));
    }

    [Fact]
    public void A_cloud_hits_who_walks_in_once_and_goes_with_its_caster()
    {
        var (target, late) = (Place(), Place(9));
        AwaitCast(Equip(154));
        Game.Seconds(1);
        // Taking off what the first target took leaves the late monster's share, so a second hit
        // on it would show as more than 400.
        var before = CompanionPercent();
        late.Object.Position = target.Object.Position;
        Game.Seconds(1);
        Assert.Equal(400, CompanionPercent() - before, 0.1);

        ZirerParty.Instance.ChangeUnEquipZirer(ZirerParty.FirstMeleePlace);
        Game.Frames();
        Assert.Equal(0, Manager.Areas.Count);
    }

    [Fact]
    public void A_storm_moves_on_when_its_target_dies()
    {
        var (target, next) = (Place(), Place(6));
        AwaitCast(Equip(114));
        target.TakeDamage(TrainingGround.Health, DamageKind.Plain);
        Game.Seconds(1);
        Assert.False(next.statusEffectController.HasEffect(StatusEffectType.Frostbite));
        Game.Seconds(2);
        Assert.True(next.statusEffectController.HasEffect(StatusEffectType.Frostbite));
    }

    [Theory, InlineData(14), InlineData(49), InlineData(114), InlineData(134), InlineData(154), InlineData(174)]
    public void A_cast_leaves_no_garbage(int number)
    {
        Place();
        var unit = Equip(number);
        Game.Until(() => unit.Target != null);
        // With the manager off, the areas are updated by hand in Cast, inside the measured span.
        Manager.Enabled = unit.Enabled = false;
        // Two casts go unmeasured, since first use may allocate what later casts reuse.
        Cast();
        Cast();
        Assert.Equal(0, Garbage.Least(Cast));

        // Counts the cast and its areas; the frames between are the whole game's.
        long Cast()
        {
            long garbage = 0;
            for (var frame = 0; frame < 105; frame++)
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                if (frame == 0)
                    unit.ActiveSkill!.Execute(unit);
                Manager.Areas.Update();
                garbage += GC.GetAllocatedBytesForCurrentThread() - before;
                Game.Frames(1, 0.1f);
            }
            return garbage;
        }
    }

    [Fact]
    public void Every_companion_has_its_names_and_descriptions()
    {
        for (var number = 0; number < ZirerDatabase.ZirerTotalCount; number++)
        {
            string[] texts =
            [
                ZirerSkillTexts.ActiveName(number),
                ZirerSkillTexts.ActiveDescription(number),
                ZirerSkillTexts.PassiveName(number),
                ZirerSkillTexts.PassiveDescription(number),
            ];
            // Rejects an empty text, the internal word Zirer, an unfilled placeholder such as {0}
            // and a raw identifier such as AttackSpeed, caught by its small letter before a
            // capital.
            Assert.All(texts, text => Assert.DoesNotMatch(@"^$|Zirer|\{|[a-z][A-Z]", text));
            if (ZirerDatabase.IsSSS(number))
                output.WriteLine($"{number, 3} {texts[2]}: {texts[3]}");
        }
    }

    /// <summary>Of the plain attacks on one monster, in percent a second.</summary>
    private static double PlainRate(int number)
    {
        var attack = ZirerPowers.GetZirerNormalAttackData(number);
        // A lone monster takes two shots of a multi-shot. At speed 2 and power 0.5, with no sub
        // attack, that makes 200 % a second instead of 100.
        var hits = attack.Range == ZirerHitRange.MultiShot ? 2 : 1;
        var power = hits * ZirerPowers.GetZirerNormalAtkPower(number) + ZirerPowers.GetZirerSubAtkPower(number);
        return 100 * attack.AttackSpeed * power;
    }

    /// <summary>Lets the unit come to its turn by itself. The meter starts with the cast.</summary>
    private void AwaitCast(Zirer unit, bool thenStop = true)
    {
        var watcher = new CastWatcher(unit.ActiveSkill!, thenStop);
        unit.ActiveSkill = watcher;
        unit.Passive = new ZirerPassive(unit, []);
        // Ends with the frame in which the watcher puts the real skill back, or after 30 s, when
        // the assertion below fails.
        for (var frame = 0; frame < 300 && unit.ActiveSkill == watcher; frame++)
            Game.Frames(1, 0.1f);
        Assert.NotSame(watcher, unit.ActiveSkill);
    }

    private sealed class CastWatcher(IZirerSkill skill, bool stops) : IZirerSkill
    {
        public float CoolTime => skill.CoolTime;

        public void Announce(Zirer caster) => skill.Announce(caster);

        public void Execute(Zirer caster)
        {
            // Putting the skill back ends the loop in AwaitCast and lets later casts bypass the
            // watcher. The meter restarts before the skill runs, so that immediate hits count, and
            // the party stops only afterwards.
            caster.ActiveSkill = skill;
            DamageMeterManager.Instance.ResetAndStart();
            skill.Execute(caster);
            if (stops)
                Manager.StopAndIdleAllZirer();
        }
    }
}
