/*
 * Runs companions in a simulated arena and checks their plain attacks, movement, skill turns,
 * passives, called helpers and party changes. The test runner builds a new instance for each test,
 * so the constructor and Dispose give each its own Arena. Tests put companions in place with Equip
 * and monsters with Arena.Place, let game time pass through Game, then read damage, positions or
 * the manager's lists. Dividing damage by the player's attack power leaves the multiplier of the
 * attack. A test that measures several companions in a row has to clear the field between them.
 */
using System.Numerics;
using Engine;
using Engine.Tests;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class ZirerTests : IDisposable
{
    /// <summary>
    /// Numbers run five to a species, and the remainder by five is the rank: 57 is rank index 2 of
    /// species 11, 84 is index 4 of species 16.
    /// </summary>
    private const int Archer = 2;
    private const int Swordsman = 57;
    private const int Caller = 84;

    /// <summary>
    /// Field initializers run before the constructor body, so the arena is there when the body
    /// changes data and stats.
    /// </summary>
    private readonly Arena arena = new();

    public ZirerTests()
    {
        // The castle level decides which places are open. Without criticals damage can be compared
        // exactly, and an invincible castle cannot fall during long waits.
        DB_PlayerGameData.Ins.castleLevel.Value = CastleDatabase.MaxLevel;
        Stats.GetStat(StatString.ECriticalP).Value = 0;
        Arena.Castle.Invincibility = true;
    }

    private TestGame Game => arena.Game;
    private static PlayerStats Stats => StatManager.Instance.Stats;
    private static ZirerManager Manager => ZirerManager.Instance;

    /// <summary>Of rank S, to which most companions here belong.</summary>
    private static float RankFactor => Assets.Get<ZirerAttackDataSO>().PowerByRank[(int)ZirerRank.S];

    public void Dispose() => arena.Dispose();

    [Fact]
    public void Every_companion_deals_its_power_and_none_twice_the_median_of_its_rank()
    {
        const int Attacks = 4;
        var rates = new double[ZirerDatabase.ZirerTotalCount];
        for (var number = 0; number < rates.Length; number++)
        {
            var monster = Arena.Place(0.5f);
            var unit = Equip(number, withSkill: false);
            var times = new List<double>();
            unit.OnAttackExecute.Add(_ => times.Add(Time.Now));
            Game.Until(() => times.Count == Attacks, limit: 15);
            // Half an interval lets the later shots of the fourth attack go out before a fifth
            // begins. Bezier attacks wait until 0.62 s after the last attack, then all arrows must
            // land before the damage is read.
            Game.Seconds(unit.AttackInterval / 2);
            Game.Until(() => unit.AttackData.Delivery != ZirerDelivery.Bezier || Time.Now > times[^1] + 0.62);
            Manager.StopAndIdleAllZirer();
            Game.Until(() => Manager.Arrows.Count == 0);

            var data = unit.AttackData;
            var rank = Assets.Get<ZirerAttackDataSO>().PowerByRank[number % 5];
            var perAttack = Arena.DamageOf(monster) / Attacks / Stats.AttackPower;
            // Leaves out the first gap. Attacks at 1.0, 1.5, 2.0 and 2.5 s give (2.5 - 1.5) / 2 =
            // 0.5 s, right for a speed of 2. The tolerance of 0.04 s allows for whole frames.
            var interval = (times[^1] - times[1]) / (Attacks - 2);
            Assert.True(Math.Abs(perAttack - rank * PowerOnOneMonster(data)) < 1e-3, $"{number} deals {perAttack}");
            Assert.True(Math.Abs(interval - 1 / data.AttackSpeed) < 0.04, $"{number} attacks every {interval} s");
            rates[number] = perAttack / interval;
            // Companion and monster both go, or the next number would share its target or its
            // damage.
            ZirerParty.Instance.ChangeUnEquipZirer(unit.Place);
            SpawnManager.ClearAllStageMonsters();
        }

        foreach (var (species, row) in rates.Chunk(5).Index())
        {
            var data = ZirerPowers.GetZirerNormalAttackData(species * 5);
            var ranks = string.Join(' ', row.Select(rate => $"{rate:0.00}"));
            TestContext.Current.TestOutputHelper!.WriteLine(
                $"{species, 2} {data.Delivery, -10} {data.Range, -9} {ranks}"
            );
        }
        // Position modulo five collects one rate per species for each rank. Only the strongest is
        // held against the median, so a weak companion does not fail here.
        foreach (var rank in rates.Index().GroupBy(rate => rate.Index % 5, rate => rate.Item))
            Assert.InRange(rank.Max() / rank.Order().ElementAt(rank.Count() / 2), 1, 2);
    }

    [Fact]
    public void Every_delivery_and_every_range_is_used()
    {
        var attacks = Assets.Get<ZirerAttackDataSO>().Attacks;
        // Except leaves the enum values that no attack uses, so a new value without an attack
        // fails here.
        Assert.Empty(Enum.GetValues<ZirerDelivery>().Except(attacks.Select(attack => attack.Delivery)));
        Assert.Empty(Enum.GetValues<ZirerHitRange>().Except(attacks.Select(attack => attack.Range)));
        // The lowest number of a species stands for all five, as attack data is kept per species.
        foreach (var (species, attack) in attacks.Index())
            Assert.Equal(ZirerDatabase.IsMeleeZirer(species * 5), attack.Delivery == ZirerDelivery.Melee);
    }

    [Theory]
    [InlineData(2, new[] { 1, 0, 0, 0, 0, 0.0 })] // single
    [InlineData(32, new[] { 0.7, 0, 0, 0, 0, 0 })] // an area too small for the next
    [InlineData(107, new[] { 0.62, 0.62, 0.62, 0.62, 0, 0 })] // pierces four
    [InlineData(42, new[] { 0.7, 0.7, 0.7, 0, 0, 0 })] // a chain of three
    [InlineData(147, new[] { 0.5, 0.5, 0.8, 0.3, 0.3, 0 })] // its fourth link explodes
    [InlineData(147, new[] { 0.5, 0.5, 0.8, 0.3, 0.3, 0 }, new[] { 20, 30, 30, 20, 10, 0 })] // and so does each when enhanced
    public void One_attack_on_a_row_of_monsters(int number, double[] powers, int[]? explosions = null)
    {
        var unit = Equip(number, place: 2);
        // The monsters stand 1 apart, so each entry of powers belongs to one distance from the
        // first.
        var row = powers.Select((_, i) => Arena.Place(i * 1f)).ToArray();
        // Explosions from the enhancement are added flat, without the rank factor. Each of the
        // four links bursts for 10 and reaches one monster to either side: the first monster gets
        // 20 from links one and two, the third 30 from links two to four, the fifth 10 from the
        // last link.
        if (explosions != null)
            unit.Enhance(5, 10);
        // Stops the party at its first attack, so the three seconds that follow only let that one
        // attack play out.
        unit.OnAttackExecute.Add(_ => Manager.StopAndIdleAllZirer());
        Game.Seconds(3);
        foreach (var (i, monster) in row.Index())
        {
            var power = RankFactor * powers[i] + (explosions?[i] ?? 0);
            Assert.Equal(power, Arena.DamageOf(monster) / Stats.AttackPower, 1e-2);
        }
    }

    [Theory]
    [InlineData(32)] // a straight shot
    [InlineData(87)] // a volley, which bursts while enhanced
    public void A_burst_reaches_as_far_at_any_frame_rate(int number)
    {
        // Both runs must strike two of the five monsters, which stand 0.5 apart. At 15 frames a
        // second a shot covers far more ground per frame, and that must not shift or widen the
        // burst.
        Assert.Equal((2, 2), (Struck(1 / 144f), Struck(1 / 15f)));

        int Struck(float step)
        {
            var unit = Equip(number, withSkill: false);
            unit.Enhance(5, 1);
            var row = Enumerable.Range(0, 5).Select(i => Arena.Place(i * 0.5f)).ToArray();
            unit.OnAttackExecute.Add(_ => Manager.StopAndIdleAllZirer());
            // The frame count follows from the step, so both runs last about three seconds.
            Game.Frames((int)(3 / step), step);
            ZirerParty.Instance.ChangeUnEquipZirer(unit.Place);
            var struck = row.Count(monster => Arena.DamageOf(monster) > 0);
            // Cleared only after counting, and before the second run places its own row.
            SpawnManager.ClearAllStageMonsters();
            return struck;
        }
    }

    [Fact]
    public void A_ranged_companion_leaves_monsters_beyond_its_range_alone()
    {
        Equip(Archer);
        var monster = Arena.Place(5.5f);
        Game.Seconds(3);
        Assert.Equal(0, Arena.DamageOf(monster));
    }

    [Fact]
    public void Rapid_fire_turns_to_the_next_monster_when_its_first_is_gone()
    {
        var unit = Equip(77);
        var (first, second) = (Arena.Place(0), Arena.Place(2));
        // The first monster stays on the field but can no longer be hit, so the rest of the volley
        // needs a new target. Two shots of 0.42 must then land on the second.
        unit.OnAttackExecute.Add(_ => first.SetActiveCollider(false));
        Game.Until(() => !first.CanBeHit);
        Game.Seconds(1);
        Assert.Equal(2 * 0.42 * RankFactor, Arena.DamageOf(second) / Stats.AttackPower, 1e-3);
    }

    [Fact]
    public void A_rolling_castle_speeds_up_the_extra_shot_of_a_multi_shot_twice()
    {
        Battlefield.Instance.castle.SetMoveState(true, 2);
        Game.Seconds(3);
        Arena.Place(Equip(87).Object.Position.X + 7);
        Game.Until(() => Manager.Arrows.Count == 2);
        var before = Manager.Arrows.Select(arrow => arrow.Object.Position).ToArray();
        Game.Frames();
        var steps = Manager.Arrows.Zip(before, (arrow, from) => Vector2.Distance(arrow.Object.Position, from));
        // Distance per frame times 60 is speed per second. The castle's speed of 2 is added once
        // for the first arrow and twice for the extra one: 12 + 2 = 14 and 12 + 2 + 2 = 16.
        Assert.Equal([14, 16], steps.Select(step => MathF.Round(step * 60)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    public void Every_place_reaches_the_monsters_at_the_wall_and_is_taken_again_afterwards(int castleLevel)
    {
        DB_PlayerGameData.Ins.castleLevel.Value = castleLevel;
        SpawnManager.Instance.Enabled = true;
        // Three seconds of spawning, then thirty without, give the monsters time to walk up to the
        // wall.
        Game.Seconds(3);
        SpawnManager.Instance.Enabled = false;
        Game.Seconds(30);
        var atWall = Monsters.Living.MinBy(monster => monster.Object.Position.X)!;
        Assert.InRange(atWall.Object.Position.X, -3.5f, -0.5f);
        foreach (var monster in Monsters.Living)
        {
            // Only the monster nearest the castle can be hit, and it cannot be hurt, so each place
            // has to reach this one and it lasts for the whole check.
            monster.SetActiveCollider(monster == atWall);
            monster.monsterEntity.Invincibility = true;
        }

        // Places 0 to 4 take ranged companions and 5 to 8 melee ones. Places the castle level
        // keeps shut are left out.
        var units = Enumerable
            .Range(0, 9)
            .Where(ZirerParty.IsOpen)
            .Select(place => Equip(place < 5 ? Archer : Swordsman, place))
            .ToArray();
        var idle = units.ToHashSet();
        // Each unit strikes itself off at its first attack, so whoever is left never reached the
        // monster.
        Array.ForEach(units, unit => unit.OnAttackExecute.Add(attacker => idle.Remove(attacker)));
        Game.Seconds(5);
        Assert.Empty(
            idle.Select(unit => $"{unit.Place} at {unit.Object.Position}, monster at {atWall.Object.Position}")
        );

        SpawnManager.ClearAllStageMonsters();
        Game.Seconds(5);
        Assert.All(units, unit => Assert.InRange(Vector2.Distance(unit.Object.Position, unit.Home.Position), 0, 0.25f));
    }

    [Fact]
    public void A_melee_companion_chases_dashes_and_walks_home()
    {
        var unit = Equip(Swordsman);
        var monster = Arena.Place(4);
        var fastest = 0f;
        // The time limit keeps the loop from running on if the companion never strikes.
        while (Arena.DamageOf(monster) == 0 && Time.Now < 10)
        {
            var before = unit.Object.Position;
            Game.Frames();
            fastest = Math.Max(fastest, Vector2.Distance(before, unit.Object.Position) * 60);
        }
        // The top speed over all frames is that of the dash, 10 a second.
        Assert.Equal(10, fastest, 0.1f);
        Assert.InRange(unit.Object.Position.X, 2.8f, 4);

        var (dashed, damage) = (Time.Now, Arena.DamageOf(monster));
        // The second hit must come one attack interval after the dash, which therefore counts as
        // an attack of its own.
        Game.Until(() => Arena.DamageOf(monster) > damage);
        Assert.Equal(unit.AttackInterval, Time.Now - dashed, 0.05);

        SpawnManager.ClearAllStageMonsters();
        Game.Seconds(4);
        Assert.InRange(Vector2.Distance(unit.Object.Position, unit.Home.Position), 0, 0.25f);
    }

    [Fact]
    public void A_companion_that_a_boss_stops_in_its_dash_strikes_only_when_it_has_come_near()
    {
        var unit = Equip(Swordsman);
        var monster = Arena.Place(4);
        // Within dash range and 0.1 s later the dash is under way, and the hold then interrupts
        // it. If the blow were still pending after the hold, it would land from beyond the attack
        // range.
        Game.Until(() => Distance() < unit.AttackData.DashRange.X);
        Game.Seconds(0.1f);
        var fight = new BossSchedule();
        fight.Hold(BossRestraints.AllCompanions, 3);
        Game.Seconds(3);
        fight.End();
        Game.Until(() => Arena.DamageOf(monster) > 0);
        Assert.InRange(Distance(), 0, unit.AttackData.AttackRange.X);

        float Distance() => Vector2.Distance(unit.Object.Position, monster.Object.Position);
    }

    [Fact]
    public void The_party_fights_beside_the_rolling_castle_and_keeps_up_with_it()
    {
        Zirer[] units = [Equip(Archer), Equip(Swordsman, place: 8)];
        Battlefield.Instance.castle.SetMoveState(true, 2.5f);
        Arena.Place(7);
        var idle = units.ToHashSet();
        Array.ForEach(units, unit => unit.OnAttackExecute.Add(attacker => idle.Remove(attacker)));
        Game.Until(() => idle.Count == 0, limit: 5);
        SpawnManager.ClearAllStageMonsters();
        Game.Seconds(6);
        // Six seconds at 2.5 cover about 15 units, so a companion that had stayed behind would not
        // be past 8. Home moves along with the castle.
        Assert.True(units[0].Object.Position.X > 8);
        Assert.All(units, unit => Assert.InRange(Vector2.Distance(unit.Object.Position, unit.Home.Position), 0, 0.5f));
    }

    [Fact]
    public void A_rolling_castle_does_not_run_over_a_companion_that_stands()
    {
        var unit = Equip(Swordsman);
        unit.Stop();
        Battlefield.Instance.castle.SetMoveState(true, 2.5f);
        Game.Seconds(4);
        Assert.True(MeleeArea.Contains(unit.Object.Position), $"{unit.Object.Position}");
    }

    [Fact]
    public void Companions_cast_in_turn_and_wait_for_the_one_whose_turn_it_is()
    {
        var casts = new List<int>();
        // Equipped in an order other than the expected one, so the casts cannot simply follow the
        // order of equipping.
        foreach (var (place, number, cooldown) in new[] { (4, 4, 1), (5, 59, 1), (0, 29, 6) })
            Equip(number, place).ActiveSkill = new RecordedSkill(cooldown, casts);
        // The skills were swapped after equipping, so the turns are built again before the restart
        // event sets them going.
        Manager.Turns.Rebuild(Manager.Party);
        GlobalEventModule.EmitEvent(StageEvent.Restarted);
        Arena.Place(0.5f);
        Game.Seconds(7.5f);
        // Places 5 and 4 have a cooldown of 1 but do not cast again: they wait until place 0, with
        // its 6, has had its second turn.
        Assert.Equal([0, 5, 4], casts);
        Game.Seconds(2.5f);
        Assert.Equal([0, 5, 4, 0], casts);
    }

    [Fact]
    public void A_melee_companion_casts_at_a_monster_out_of_its_reach_and_at_the_next_when_that_dies()
    {
        var casts = new List<int>();
        var unit = Equip(59, 5);
        unit.ActiveSkill = new RecordedSkill(1, casts);
        Manager.Turns.Rebuild(Manager.Party);
        GlobalEventModule.EmitEvent(StageEvent.Restarted);
        var first = Arena.Place(3.5f);
        Arena.Place(4);
        Game.Seconds(0.5f);
        // The first target goes before the cast, which must then happen for the monster at 4,
        // still out of reach.
        first.ForceDisable();
        Game.Until(() => casts.Count > 0, limit: 2);
        Assert.Null(unit.FindTargetInReach());
    }

    [Fact]
    public void Who_sees_no_monster_passes_its_turn_on()
    {
        var (first, second) = (Equip(29, 0), Equip(59, 5));
        GlobalEventModule.EmitEvent(StageEvent.Restarted);
        Game.Seconds(2);
        Assert.True(Manager.Turns.IsMyActiveTurn(first));
        Game.Seconds(2);
        Assert.True(Manager.Turns.IsMyActiveTurn(second));
    }

    [Fact]
    public void Of_one_species_the_highest_rank_in_the_first_place_has_the_live_passive()
    {
        // The two companions numbered 3 outrank number 1 of the same species, and of these two the
        // one in place 1 wins over place 2. Number 20 is alone in its species.
        Zirer[] units = [Equip(1, place: 0), Equip(3, place: 2), Equip(3, place: 1), Equip(20, place: 3)];
        Assert.Equal([false, false, true, true], units.Select(unit => unit.IsActivePassive));
    }

    [Fact]
    public void Called_companions_fight_and_leave_after_their_time_with_the_stage_or_with_their_caller()
    {
        var caller = Equip(Caller, withSkill: false);
        var monster = Arena.Place(3);
        Manager.Call(caller, [60, 65, 70], 4);
        Manager.Call(caller, [60], 4);
        // Four are asked for in all, yet the count is the caller and two called companions.
        Assert.Equal(3, Manager.Units.Count);
        // The checks at 3.9 and 4.1 s lie on either side of the 4 s they were called for.
        Game.Seconds(3.9f);
        Assert.All(Manager.Units, unit => Assert.Same(monster, unit.Target));
        Game.Seconds(0.2f);
        Assert.Single(Manager.Units);

        Manager.Call(caller, [60], 4);
        GlobalEventModule.EmitEvent(StageEvent.Cleared);
        Assert.Single(Manager.Units);

        Manager.Call(caller, [60], 4);
        ZirerParty.Instance.ChangeUnEquipZirer(caller.Place);
        Assert.Empty(Manager.Units);
    }

    [Fact]
    public void A_companions_hit_is_heard()
    {
        // Loading stands in for hearing: the sound must be unloaded before the hit, or the second
        // check would prove nothing.
        Assert.False(Engine.Sound.Get("SFX/HitFire")!.IsLoaded);
        Equip(Archer);
        var monster = Arena.Place(0.5f);
        Game.Until(() => Arena.DamageOf(monster) > 0);
        Assert.True(Engine.Sound.Get("SFX/HitFire")!.IsLoaded);
    }

    [Fact]
    public void Changes_of_party_and_mode_at_any_moment_leave_nothing_behind()
    {
        // A fixed seed makes the same changes come in the same order on each run.
        var random = new Random(7);
        SpawnManager.Instance.Enabled = true;
        for (var i = 0; i < 150; i++)
        {
            var number = random.Next(ZirerDatabase.ZirerTotalCount);
            Action[] changes =
            [
                () => Equip(number, ZirerDatabase.IsMeleeZirer(number) ? random.Next(5, 9) : random.Next(5)),
                () => ZirerParty.Instance.ChangeUnEquipZirer(random.Next(9)),
                () => ZirerParty.Instance.SwitchPreset(random.Next(1, 3)),
                () => StageManager.Instance.ForceChallengeMode(),
                () => StageManager.Instance.GiveUp(),
                () => StageManager.Instance.Enter(new JobChallenge()),
                () => StageManager.Instance.FailAndRestart(),
            ];
            // Of the 15 values from -8 to 6, nine end up as index 0, so three changes in five
            // equip a companion and the other actions share the rest.
            changes[Math.Max(0, random.Next(-8, changes.Length))]();
            Game.Seconds(random.NextSingle());
            // An arrow must not outlive its owner's place among the units.
            Assert.All(Manager.Arrows, arrow => Assert.Contains(arrow.Owner, Manager.Units));
        }
        StageManager.Instance.MoveToStage(0);
        Game.Seconds(0.9f);
        // Shortly after the move no melee companion is active yet. Two seconds later the field
        // must match the slots exactly, where a negative number means empty.
        Assert.DoesNotContain(Manager.Units, unit => unit is MeleeZirer { Object.Active: true });
        Game.Seconds(2);

        var onField = new List<Zirer>();
        Scenes.FindAll(onField);
        Assert.Equal(
            ZirerParty.Slots.Select(slot => slot.Value).Where(number => number >= 0),
            onField.OrderBy(unit => unit.Place).Select(unit => unit.zirerNum)
        );
        // Being present is not enough: each companion must still be able to attack after all the
        // changes.
        var idle = onField.ToHashSet();
        onField.ForEach(unit => unit.OnAttackExecute.Add(attacker => idle.Remove(attacker)));
        Arena.Place(1);
        Game.Until(() => idle.Count == 0);
    }

    [Fact]
    public void An_open_empty_place_shows_a_button_once_companions_are_unlocked()
    {
        DB_PlayerGameData.Ins.castleLevel.Value = 3;
        Equip(Archer, place: 1);
        Assert.Equal([], PlacesWithButton(quest: 0));
        // At castle level 3 places 0, 1, 5 and 6 are open, and the archer fills place 1.
        Assert.Equal([0, 5, 6], PlacesWithButton(quest: 1));

        IEnumerable<int> PlacesWithButton(int quest)
        {
            DB_PlayerGameData.Ins.nowQuestNum.Value = quest;
            Game.Seconds(0.5f);
            var buttons = Scenes.Find<ZirerSlotButtons>()!.Object.Children;
            return Enumerable.Range(0, buttons.Count).Where(place => buttons[place].Active);
        }
    }

    [Theory]
    [InlineData(new[] { 22, 27, 42, 52, 77, 7, 17, 57, 92 })]
    [InlineData(new[] { 87, 107, 137, 142, 147, 12, 62, 72, 162 })]
    public void Attacks_leave_no_garbage(int[] party)
    {
        // The position in the array is the place, so the first five numbers are ranged and the
        // last four melee.
        foreach (var (place, number) in party.Index())
            Equip(number, place);
        for (var i = 0; i < 5; i++)
            Arena.Place(1 + i * 0.5f);
        // A long run first, so that what is allocated once and then reused is not counted.
        Game.Seconds(30);
        var during = Garbage.Of(() => Game.Seconds(5));
        Manager.StopAndIdleAllZirer();
        Game.Seconds(2);
        // The game itself may allocate, so the same five seconds with an idle party set the limit.
        Assert.InRange(during, 0, Garbage.Of(() => Game.Seconds(5)));
    }

    /// <summary>What one attack deals at rank S to a monster that stands alone.</summary>
    private static double PowerOnOneMonster(ZirerAttackData data) =>
        data switch
        {
            { Delivery: ZirerDelivery.Chain } => data.Power + data.SubPower,
            { Delivery: ZirerDelivery.Bezier or ZirerDelivery.RapidFire } => data.Power * data.Count
                + data.SubPower * data.SubCount,
            { Range: ZirerHitRange.MultiShot } => (data.FliesOn ? 4 : 2) * data.Power,
            _ => data.Power,
        };

    private static Zirer Equip(int number, int? place = null, bool withSkill = true)
    {
        var index = place ?? (ZirerDatabase.IsMeleeZirer(number) ? ZirerParty.FirstMeleePlace : 0);
        ZirerParty.Instance.ChangeEquipZirer(number, index);
        var unit = Manager.Party[index]!;
        if (withSkill)
            return unit;
        // Without skill and passive only the plain attack is left to measure.
        unit.ActiveSkill = null;
        unit.Passive = new ZirerPassive(unit, []);
        return unit;
    }

    /// <summary>
    /// Deals no damage and notes the caster's place, so the list shows the order of casts.
    /// </summary>
    private sealed class RecordedSkill(float coolTime, List<int> casts) : IZirerSkill
    {
        public float CoolTime => coolTime;

        public void Announce(Zirer caster) { }

        public void Execute(Zirer caster) => casts.Add(caster.Place);
    }
}
