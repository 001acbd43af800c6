/*
 * Plays boss fights in a simulated arena and checks when skills start, what they do to the castle,
 * the archer and the companions, and that nothing of them remains. Spawn sets the boss field,
 * which Stats, Skill, Hit and the other helpers read, so it has to come first; MeetInRange calls
 * it too. One theory looks up the script for a skill group in Fights, runs it and then removes the
 * boss. The scripts deal the damage themselves and wait for the boss's reactions, so their steps
 * must keep the order in which its skills follow each other.
 */
using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class BossTests : IDisposable
{
    /// <summary>
    /// Every boss is spawned with this health, so amounts read as shares of 1000: without a shield,
    /// Hit(750) leaves 250, a quarter.
    /// </summary>
    private const double Health = 1000;
    private const double Attack = 10;
    private const int CompanionPlace = 1;

    private readonly Arena arena = new();
    /// <summary>
    /// Both are read before any boss exists, as the measure that the player's stats must return to
    /// once the boss is removed.
    /// </summary>
    private readonly double usualAttack;
    private readonly float usualSpeed;
    private Boss boss = null!;
    /// <summary>
    /// Counts only after MeetInRange has added its listeners; a test assigns default to start a new
    /// count.
    /// </summary>
    private (int Shots, int Blows) attacks;

    public BossTests()
    {
        // The tests deal all damage: no unit is made for this slot, and an entrance does not set the archer shooting.
        ZirerParty.Slots[CompanionPlace].Value = 0;
        // Without this, the end of the boss's entrance would start the archer's attack and disturb
        // the exact health and shield values.
        GlobalEventModule.RemoveEvent(BossEvent.EntranceEnded, Arena.Archer.StartAttack);
        // Far above the boss's attack of 10, so that usual blows do not bring the castle down.
        // Health is filled after the maximum is raised, which makes CastleLoss start at 0.
        Player.GetStat(StatString.MaxHp).Value = 1e5;
        Player.hp = Player.MaxHp;
        usualAttack = Player.AttackPower;
        usualSpeed = Player.Final(StatString.AttackSpeed);
    }

    private static PlayerStats Player => StatManager.Instance.Stats;
    private static double CastleLoss => Player.MaxHp - Player.hp;
    private TestGame Game => arena.Game;
    private MonsterStats Stats => boss.Entity.Stats;
    /// <summary>
    /// Null while no active skill runs, so a test with "is not" also holds between two skills.
    /// </summary>
    private BossActiveSkillSo? Skill => boss.Blackboard.CurrentActive?.SkillData;

    // csharpier-ignore
    private Dictionary<string, Action> Fights => new()
    {
        ["stag"] = Stag, ["toad"] = Toad, ["mammoth"] = Mammoth, ["furnace"] = Furnace, ["moonwitch"] = MoonWitch,
        ["kraken"] = Kraken, ["sphinx"] = Sphinx, ["thunderbird"] = Thunderbird, ["reaper"] = Reaper,
        ["crystal"] = Crystal, ["job1"] = Job1, ["job2"] = Job2, ["job3"] = Job3, ["job4"] = Job4, ["job5"] = Job5,
        ["job6"] = Job6, ["raidDragon"] = RaidDragon,
    };

    public void Dispose() => arena.Dispose();

    [Theory]
    [InlineData("stag", "boss1"), InlineData("toad", "boss2"), InlineData("mammoth", "boss3")]
    [InlineData("furnace", "boss4"), InlineData("moonwitch", "boss5"), InlineData("kraken", "boss6")]
    [InlineData("sphinx", "boss7"), InlineData("thunderbird", "boss8"), InlineData("reaper", "boss9")]
    [InlineData("crystal", "boss10"), InlineData("job1", "boss1"), InlineData("job2", "boss2")]
    [InlineData("job3", "m5_0"), InlineData("job4", "boss7"), InlineData("job5", "boss9")]
    [InlineData("job6", "boss10"), InlineData("raidDragon", "raid_dragon")]
    public void Each_skill_of_a_group_does_its_work_and_nothing_outlasts_the_fight(string group, string figure)
    {
        // The figure gives the body and the group the skills, which is why the job groups can
        // borrow the figures of other bosses.
        Spawn(group, figure);
        Fights[group]();

        SpawnManager.DisableAllMonsters();
        // Taken after the boss is gone: a strike or a ritual still under way would lower it during
        // the four seconds that follow.
        var health = Player.hp;
        Assert.False(BossRestraints.HoldsArcher || BossRestraints.HoldsCompanion(CompanionPlace));
        Assert.Equal((usualAttack, usualSpeed), (Player.AttackPower, Player.Final(StatString.AttackSpeed)));
        Game.Seconds(4);
        Assert.Equal(health, Player.hp);
        Assert.Empty(Monsters.OnField);
        // Counts cannot be negative, so a sum of 0 means that none of the four kinds is left.
        Assert.Equal(0, Props("Altar") + Props("Acolyte") + Props("Thrall") + Props("FearChain"));
        Assert.DoesNotContain(Game.Log, line => line.ToString().Contains("has no animation"));
    }

    [Fact]
    public void Archer_and_companions_make_no_attack_while_they_are_afraid()
    {
        MeetInRange("raidDragon", "raid_dragon");
        Game.Until(() => BossRestraints.HoldsArcher, 30);
        // Both must have attacked before the fear, or their silence during it would prove nothing.
        Assert.True(attacks is { Shots: > 0, Blows: > 0 });
        // One frame passes before the count restarts, so that an attack from the frame in which
        // the fear began is not held against it.
        Game.Frames();
        attacks = default;
        Game.Seconds(2.9f);
        Assert.Equal(default, attacks);
        Game.Until(() => attacks is { Shots: > 0, Blows: > 0 }, 4);
    }

    [Fact]
    public void Archer_and_companions_make_no_attack_while_the_boss_feigns_death()
    {
        MeetInRange("reaper", "boss9");
        Game.Until(() => attacks is { Shots: > 0, Blows: > 0 });
        // More than the 1e12 health that MeetInRange gives, so the hit is deadly and sets off the
        // feigned death.
        Hit(1e13);
        Game.Until(() => boss.Figure.Dissolve == 1);
        attacks = default;
        Game.Seconds(1.9f);
        Assert.Equal(default, attacks);
        Game.Until(() => attacks is { Shots: > 0, Blows: > 0 }, 4);
    }

    [Fact]
    public void A_dead_boss_finishes_no_ritual()
    {
        Spawn("moonwitch", "boss5");
        Game.Until(() => Props("Acolyte") == 6, 50);
        // The ritual brings the castle down 3 s after the sixth acolyte, as MoonWitch checks. The
        // boss dies at 2.5 s, and the 2 s that follow lead well past that moment.
        Game.Seconds(2.5f);
        Hit(10 * Health);
        Game.Seconds(2);
        Assert.False(Arena.Castle.IsDeath);
    }

    [Fact]
    public void A_boss_whose_protector_falls_before_its_entrance_does_not_wait()
    {
        Spawn("sphinx", "boss7");
        Monsters.Living.OfType<Protector>().Single().monsterEntity.TakeDamage(1e9, DamageKind.Plain);
        // While its protector lives, the boss waits and the castle loses nothing, so any loss
        // shows that the wait was skipped.
        Game.Until(() => CastleLoss > 0, 25);
    }

    [Fact]
    public void A_skill_that_is_forced_on_a_walking_boss_runs_to_its_end()
    {
        Spawn("thunderbird", "boss8");
        BreakEntranceShield();
        // A negative speed means that it walks towards the castle, so the hit falls in the middle
        // of the walk and not in another skill.
        Game.Until(() => boss.Velocity.X < 0);
        Hit(750);
        Assert.True(boss.Entity.Invincibility);
        Game.Until(() => !boss.Entity.Invincibility, 2.2f);
    }

    [Fact]
    public void A_boss_that_is_removed_while_it_feigns_death_does_not_return()
    {
        Spawn("reaper", "boss9");
        BreakEntranceShield();
        // Exactly its full health: the reaper feigns death on the first deadly hit and would come
        // back by itself if it were not removed.
        Hit(Health);
        Game.Until(() => boss.Figure.Dissolve == 1);
        SpawnManager.DisableAllMonsters();
        Game.Seconds(4);
        Assert.Empty(Monsters.OnField);
        Assert.Null(BossHpBar.Instance.Owner);
    }

    private void Stag()
    {
        // The shield is nine times the health, 9000, and the dome is shown along with it.
        Game.Until(() => Stats.CurrentShield == 9 * Health && Shows("dome"));
        Game.Until(() => BossRestraints.HoldsCompanion(CompanionPlace));
        Assert.Equal(2, SecondsUntil(() => !BossRestraints.HoldsCompanion(CompanionPlace)), 0.05);
        Assert.Equal(boss.BlowDamage, NextBlow(), 1e-6);
        var blowAt = Time.Now;
        Game.Until(() => Skill is BossPlayAnimActionSo, 2);
        NextBlow();
        Assert.InRange(Time.Now - blowAt, 5, 6.5); // the next bellow may come first
        // Takes the whole shield at once, which leaves the boss groggy for 2 s with its damage
        // reduction lowered by 30.
        Hit(9 * Health);
        Assert.Equal(-30, Stats.Final(StatString.DamageReduce));
        Assert.Equal(2, SecondsUntil(() => Skill is not BossGroggySkillSo), 0.1);
        // The stat and the dome are put back one frame after the skill has ended.
        Game.Frames();
        Assert.Equal((0, false), (Stats.Final(StatString.DamageReduce), Shows("dome")));
    }

    private void Toad()
    {
        BreakEntranceShield();
        // The boss and three summoned monsters. The boss was placed first, so index 1 below is a
        // summoned one.
        Game.Until(() => Monsters.Living.Count == 4);
        var summoned = MonsterFormulas.OfWave(19, Monster_rank.Normal, Monster_type.Normal, isChallenge: true);
        Assert.Equal(summoned.Base.Hp, Monsters.Living[1].monsterEntity.Stats.MaxHp);
        Hit(700);
        Game.Until(() => Monsters.Living.Count == 3);
        // The hit left 300 of 1000. Once one of the summoned monsters is gone the boss has 900, a
        // gain of 600.
        Assert.Equal(900, Stats.hp);
    }

    private void Mammoth()
    {
        Assert.Equal(usualSpeed - 20, Player.Final(StatString.AttackSpeed));
        // Makes the player's stats be calculated anew; the cut of 20 must neither vanish nor be
        // taken twice.
        GlobalEventModule.EmitEvent(PlayerStat.OnTempStatChanged);
        Assert.Equal(usualSpeed - 20, Player.Final(StatString.AttackSpeed));
        // No game time has passed since Spawn, so this is the moment of spawning.
        var spawnedAt = Time.Now;
        BreakEntranceShield();
        Game.Until(() => Shows("warning"), 30);
        Assert.InRange(Time.Now - spawnedAt, 25, 27);
        Assert.Equal(1000, Stats.CurrentShield);
        Assert.Equal(3 * boss.BlowDamage, NextBlow(), 1e-6);
        Assert.Equal((0, false), (Stats.CurrentShield, Shows("warning")));
    }

    private void Furnace()
    {
        BreakEntranceShield();
        Hit(400);
        Assert.Equal(Attack * 1.15, Stats.AttackPower, 1e-6);
        Game.Until(() => boss.Entity.Invincibility);
        Game.Until(() => Stats.CurrentShield == 5 * Health);
        Hit(5 * Health);
        Game.Until(() => Skill is BossStrikeSkillSo, 20);
        // Noted before the hit that breaks off the strike. An equal loss 6 s later shows that the
        // strike never landed.
        var loss = CastleLoss;
        Hit(1000);
        Assert.IsType<BossGroggySkillSo>(Skill);
        Game.Seconds(6);
        Assert.Equal(loss, CastleLoss);
    }

    private void MoonWitch()
    {
        Game.Until(() => BossRestraints.HoldsCompanion(CompanionPlace), 15);
        Assert.False(BossRestraints.HoldsCompanion(CompanionPlace + 1));
        // Keeps the boss's own active skills out of the way, so that the next loss is the hex
        // alone: 0.3 * 10 = 3, about 5 s after the fourth acolyte.
        boss.SetActiveTree(false);
        Game.Until(() => Props("Acolyte") == 4, 30);
        var hexingSince = Time.Now;
        Assert.Equal(0.3 * Attack, NextBlow(), 1e-6);
        Assert.Equal(5, Time.Now - hexingSince, 0.1);
        Game.Until(() => Props("Acolyte") == 6);
        var isDestroyed = false;
        // The assignment also yields true, so this rescuer both records the fall of the castle and
        // answers that it is rescued.
        Arena.Castle.Rescuers.Add(_ => isDestroyed = true);
        Assert.Equal(3, SecondsUntil(() => isDestroyed), 0.1);
    }

    private void Kraken()
    {
        Game.Until(() => Monsters.Living.Count == 5);
        // Even ten times its health does nothing while the crew of four lives.
        Hit(10 * Health);
        Assert.Equal(Health, Stats.hp);
        Game.Until(() => Skill is BossPlayAnimActionSo);
        // Copied to a list, since each death changes Living during the loop. The boss comes first
        // and is skipped.
        foreach (var crew in Monsters.Living.Skip(1).ToList())
            crew.monsterEntity.TakeDamage(1e9, DamageKind.Plain);
        Assert.False(boss.Entity.Invincibility);
        Assert.InRange(SecondsUntil(() => boss.Entity.Invincibility), 18, 25);
    }

    private void Sphinx()
    {
        var protector = Assert.Single(Monsters.Living.OfType<Protector>());
        Game.Seconds(10);
        // After 10 s the boss still waits behind its protector, with 70 damage reduction and the
        // castle unhurt.
        Assert.IsType<BossWaitSkillSo>(Skill);
        Assert.Equal(0.59, protector.Object.Position.X - CameraController.Position.X, 0.1);
        Assert.Equal((70, 0), (Stats.Final(StatString.DamageReduce), CastleLoss));
        protector.monsterEntity.TakeDamage(1e9, DamageKind.Plain);
        Game.Until(() => Skill is BossGroggySkillSo, 1.1f);
        Game.Until(() => Stats.AttackPower > Attack);
        NextBlow();
        Assert.Equal(1.2 * Attack, Stats.AttackPower, 1e-4);
        Assert.Equal((0, 1.3f), (Stats.Final(StatString.DamageReduce), Stats.Final(StatString.AttackSpeed)));
    }

    private void Thunderbird()
    {
        BreakEntranceShield();
        Game.Until(() => BossRestraints.HoldsArcher, 20);
        Assert.Equal(1.5, SecondsUntil(() => !BossRestraints.HoldsArcher), 0.05);
        Hit(750);
        Assert.Equal((250, 1.5f), (Stats.hp, Stats.Final(StatString.AttackSpeed)));
        NextBlow();
        Assert.True(boss.Entity.Invincibility);
        Game.Until(() => !boss.Entity.Invincibility);
        // The invincibility comes once: a further hit at low health must not start it again.
        Hit(1);
        Assert.False(boss.Entity.Invincibility);
    }

    private void Reaper()
    {
        BreakEntranceShield();
        Game.Until(() => Props("Thrall") == 2);
        // Each of the two thralls takes 3 % of the archer's attack: 1 - 2 * 0.03 = 0.94.
        Assert.Equal(0.94 * usualAttack, Player.AttackPower, 1e-4);
        Hit(Health);
        // A feigned death keeps the boss among the living. It then returns with full health, a
        // solid figure and its health bar.
        Assert.Contains(boss, Monsters.Living);
        Game.Until(() => !boss.Entity.IsDeath);
        Assert.Equal((Health, 0, boss), (Stats.hp, boss.Figure.Dissolve, BossHpBar.Instance.Owner));
        Game.Until(() => Stats.CurrentShield == 5 * Health);
        Hit(5 * Health);
        Game.Until(() => Skill is BossStrikeSkillSo, 20);
        // The second deadly hit is final, since death is feigned only once.
        Hit(2 * Health);
        Assert.Empty(Monsters.Living);
    }

    private void Crystal()
    {
        // This blow is 1 % of the castle's maximum and does not depend on the boss's attack of 10.
        Assert.Equal(Player.MaxHp / 100, NextBlow(), 1e-6);
        BreakEntranceShield();
        Hit(500);
        Game.Until(() => Stats.CurrentShield == 5 * Health, 15);
        Game.Until(() => Skill is BossStrikeSkillSo, 20);
    }

    private void Job1()
    {
        NextBlow();
        Game.Seconds(20);
        // Loss divided by the damage of one blow gives the number of blows, the first one
        // included.
        Assert.InRange(CastleLoss / boss.BlowDamage, 14, 21);
    }

    private void Job2() => Game.Until(() => BossRestraints.HoldsCompanion(CompanionPlace), 15);

    private void Job3()
    {
        Assert.Equal(1.3f, Stats.Final(StatString.AttackSpeed));
        Hit(900);
        // The speed bonus is there from the start and must not grow when low health raises the
        // attack by 20 %.
        Assert.Equal(1.3f, Stats.Final(StatString.AttackSpeed));
        Assert.Equal(1.2 * Attack, Stats.AttackPower, 1e-6);
        NextBlow();
    }

    private void Job4()
    {
        Game.Until(() => Shows("warning"), 20);
        Assert.Equal(4 * boss.BlowDamage, NextBlow(), 1e-6);
    }

    private void Job5()
    {
        Game.Until(() => BossRestraints.HoldsCompanion(CompanionPlace), 20);
        Game.Until(() => !BossRestraints.HoldsCompanion(CompanionPlace), 11);
        Assert.Equal(0, Props("Thrall"));
        Game.Until(() => Props("Thrall") == 1, 6);
        Assert.Equal(0.98 * usualAttack, Player.AttackPower, 1e-4);
    }

    private void Job6()
    {
        Game.Until(() => Shows("warning"), 40);
        // Filled again so that the blow can take the whole maximum; the loss equals MaxHp only if
        // health ends at 0.
        Player.hp = Player.MaxHp;
        Arena.Castle.Rescuers.Add(_ => true);
        Assert.Equal(Player.MaxHp, NextBlow());
    }

    private void RaidDragon()
    {
        Assert.Equal(boss.BlowDamage, NextBlow(), 1e-6);
        Game.Until(() => Shows("sight"));
        // A negative speed plays the animation backwards.
        Game.Until(() => boss.Figure.Current!.Speed < 0, 1);
        Assert.Equal(3 * Attack, NextBlow(), 1e-6);
        Game.Until(() => Shows("sight"), 20);
        // A mere 5 of 1000 health is enough to break the skill off while the sight is shown.
        Hit(5);
        Assert.IsType<BossGroggySkillSo>(Skill);
        Game.Until(() => BossRestraints.HoldsArcher, 25);
        Assert.Equal(1, Props("FearChain"));
    }

    /// <summary>
    /// Waits for an empty field, so that the boss is the first entry in Living, on which the
    /// scripts rely when they skip or index it.
    /// </summary>
    private void Spawn(string group, string figure)
    {
        Game.Until(() => Monsters.OnField.Count == 0);
        var entry = new MonsterEntry
        {
            Figure = figure,
            Type = Monster_type.MeleeBoss,
            HitSound = "SFX/HitFlesh",
            SkillGroup = group,
        };
        var power = new MonsterPower(new MonsterStatData(Attack, 0, Health));
        boss = (Boss)SpawnManager.Instance.Place(entry, 0, Monster_rank.Chapter, power, SpawnPlaces.Boss(), true);
    }

    /// <summary>Archer and a companion attack a boss that they do not defeat by themselves.</summary>
    private void MeetInRange(string group, string figure)
    {
        const int RangedCompanion = 2;
        var companions = ZirerManager.Instance;
        ZirerParty.Instance.ChangeEquipZirer(RangedCompanion, place: 0);
        // The companion is called before the listeners are added below, so that its blows are
        // counted as well.
        companions.Call(companions.Party[0]!, [RangedCompanion], seconds: 60);
        Arena.Archer.Attacked.Add(_ => attacks.Shots++);
        foreach (var unit in companions.Units)
            unit.OnAttackExecute.Add(_ => attacks.Blows++);
        Arena.Archer.StartAttack();
        Spawn(group, figure);
        // Assigned from right to left: the maximum rises first, then health is filled up to it.
        Stats.hp = Stats.GetStat(StatString.MaxHp).Value = 1e12;
        // Put near the archer at once, so that no time goes by while the boss walks into range.
        boss.Object.Position = boss.Object.Position with { X = 2 };
    }

    private void Hit(double amount) => boss.Entity.TakeDamage(amount, DamageKind.Plain);

    /// <summary>In small hits, since passives judge a hit as if no shield took it.</summary>
    private void BreakEntranceShield()
    {
        Game.Until(() => boss.Blackboard.IsIntroExecuted);
        // No game time passes in this loop. The limit of 1000 hits, 10000 damage in all, turns a
        // shield that never breaks into a failure instead of an endless loop.
        for (var hits = 0; Stats.CurrentShield > 0; hits++)
        {
            Assert.True(hits < 1000, "The shield does not break.");
            Hit(10);
        }
        Game.Until(() => Skill is not BossGroggySkillSo);
    }

    /// <summary>
    /// Returns what the castle lost in the first frame with a loss, so hits that land in the same
    /// frame are added up. Healing within that frame would lower the result.
    /// </summary>
    private double NextBlow()
    {
        var before = CastleLoss;
        Game.Until(() => CastleLoss > before, 15);
        return CastleLoss - before;
    }

    /// <summary>
    /// Exact only to one frame, which is why callers compare with a tolerance.
    /// </summary>
    private double SecondsUntil(Func<bool> test)
    {
        var start = Time.Now;
        Game.Until(test, 30);
        return Time.Now - start;
    }

    /// <summary>
    /// First throws if the boss has no such child, so a misspelt name fails instead of passing for
    /// a hidden mark.
    /// </summary>
    private bool Shows(string mark) => boss.Object.Children.First(child => child.Name == mark).Active;

    /// <summary>
    /// Looks only at the direct children of the world and compares the end of the name, so a prefix
    /// does not matter.
    /// </summary>
    private static int Props(string name) =>
        Scenes.Find<World>()!.Object.Children.Count(child => child.Name.EndsWith(name, StringComparison.Ordinal));
}
