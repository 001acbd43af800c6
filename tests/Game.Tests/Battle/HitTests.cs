/*
 * Fires shots at a training monster and checks what each leaves behind: damage and its kind, the
 * floating number, a status effect, healing, the boss bar and the damage meter. The inherited
 * helpers carry the flow: Set and SetLevel prepare the player, Hit delivers a shot, and Taken,
 * Statuses and Numbers() are read afterwards. Damage, effects and numbers pile up within a test,
 * so the order of hits matters, and waits between them let earlier numbers or time windows run
 * out.
 */
using Engine;
using Engine.Tests;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class HitTests : FightTestBase
{
    /// <summary>
    /// A plain hit with it deals 100, the base of the sums below. Tests vary it through "with",
    /// which changes a copy and leaves this shared one as it is.
    /// </summary>
    private static readonly Shot Arrow = new(AttackType.Normal) { IsReal = true };

    /// <summary>
    /// Each phase multiplies by 1.2, so a rate of 2 gives 100 x 1.2 x 1.2 = 144. The rate of 9
    /// stops at the fourth phase: 100 x 1.2^4 = 207.36.
    /// </summary>
    [Theory]
    [InlineData(0, 100, DamageKind.Plain)]
    [InlineData(1, 120, DamageKind.Critical1)]
    [InlineData(2, 144, DamageKind.Critical2)]
    [InlineData(9, 207.36, DamageKind.Critical4)]
    public void An_arrow_hits_by_its_critical_phase(double rate, double damage, DamageKind kind)
    {
        Set(StatString.CriticalP, rate);

        var result = Hit(Arrow);

        // The tuple compares the doubles exactly, without a tolerance.
        Assert.Equal((damage, kind), (Taken, result.Kind));
        // The number drops the fraction: 207.36 is drawn as "207".
        Assert.Equal([$"{(int)damage}"], Numbers());
    }

    [Fact]
    public void A_sub_arrows_number_is_smaller_than_an_arrows()
    {
        Hit(Arrow);
        Hit(new(AttackType.Sub) { FixedDamage = 7 });
        // The children come in the order of the hits, so index 0 is the arrow's number and index 1
        // the sub arrow's. Were both hits gathered in one number, index 1 would throw.
        var sizes = DamageTexts.Instance.Object.Children.Where(number => number.Active).Select(FontSize).ToList();
        Assert.True(sizes[1] < sizes[0]);

        static float FontSize(SceneObject number) => number.Get<Label>()!.FontSize;
    }

    [Fact]
    public void Hits_that_follow_each_other_gather_in_one_number_for_each_source_and_target()
    {
        var other = TrainingGround.Place();
        // No frame runs inside the loop. The sums come out as 6 x 100, 6 x 7 and 6 x 20: the same
        // monster keeps two numbers because the kinds differ, and the other target has its own.
        for (var i = 0; i < 6; i++)
        {
            Monster.TakeDamage(100, DamageKind.Plain);
            Monster.TakeDamage(7, DamageKind.ZirerCritical1);
            other.TakeDamage(20, DamageKind.Plain);
        }
        Assert.Equal(["600", "42", "120"], Numbers());
        var numbers = DamageTexts.Instance.Object.Children.Where(number => number.Active);
        // Three distinct positions mean that no number lies exactly on another.
        Assert.Equal(3, numbers.Select(number => number.Position).Distinct().Count());

        // After this pause a hit opens a new number: it reads "100", where gathering would have
        // made it "700".
        Game.Seconds(0.6f);
        Monster.TakeDamage(100, DamageKind.Plain);
        Assert.Contains("100", Numbers());
    }

    [Fact]
    public void A_heal_shows_its_number_also_where_hits_fill_the_place()
    {
        for (var i = 0; i < 40; i++)
            Hit(Arrow);
        Monster.Heal(5);
        // Only the heal's number is looked for, because those of the arrows may still be active
        // beside it.
        Assert.Contains("+5", Numbers());
    }

    [Fact]
    public void When_a_boss_falls_the_bar_goes_to_one_that_still_stands()
    {
        var newer = TrainingGround.Place();
        // Both bosses are given to the bar in turn, the newer one last, so its fall has to bring
        // back the one given before it.
        foreach (var boss in (Enemy[])[Monster.Enemy, newer.Enemy])
        {
            boss.isBoss = true;
            BossHpBar.Instance.SetStatus(boss);
        }
        newer.TakeDamage(TrainingGround.Health, DamageKind.Plain);
        // The bar's owner is read only after the game has run on, here and after the second fall,
        // which leaves the bar without an owner.
        Game.Frames();
        Assert.Equal(Monster.Enemy, BossHpBar.Instance.Owner);
        Monster.TakeDamage(TrainingGround.Health, DamageKind.Plain);
        Game.Frames();
        Assert.Null(BossHpBar.Instance.Owner);
    }

    [Fact]
    public void The_bar_shows_the_rank_of_an_elite_smaller_than_that_of_a_boss()
    {
        Assert.Equal(60, WidthOf(Monster_rank.Boss), 0.1f);
        Assert.Equal(38, WidthOf(Monster_rank.Elite), 0.1f);

        float WidthOf(Monster_rank rank)
        {
            Monster.monster_Rank = rank;
            // The status is set again after the rank has changed, so that the bar takes up the new
            // rank before its picture is measured.
            BossHpBar.Instance.SetStatus(Monster.Enemy);
            var picture = BossHpBar.Instance.Object.Find("rank")!;
            // The width as drawn is the box times its scale, so a rank may be made smaller through
            // either of them.
            return picture.Get<Box>()!.Size.X * picture.LocalScale.X;
        }
    }

    /// <summary>
    /// The pairs stand on both sides of a level threshold: skill 2 stuns at 34 and puts into a coma
    /// at 35, skill 3 leaves nothing at 19 and slows for 3 seconds at 20.
    /// </summary>
    [Theory]
    [InlineData(2, 34, StatusEffectType.Stun, 1)]
    [InlineData(2, 35, StatusEffectType.Coma, 1)]
    [InlineData(3, 19, null, 0)]
    [InlineData(3, 20, StatusEffectType.Slow, 3)]
    [InlineData(6, 0, StatusEffectType.Airborne, 1)]
    [InlineData(11, 19, StatusEffectType.Poison, 3)]
    [InlineData(12, 20, StatusEffectType.Freeze, 3)]
    [InlineData(13, 20, StatusEffectType.Ignite, 3)]
    [InlineData(19, 20, StatusEffectType.Rupture, 3)]
    public void A_skill_leaves_the_effect_of_its_level(int skill, int level, StatusEffectType? type, float seconds)
    {
        SetLevel(skill, level);

        Hit(Skill(skill));

        // SingleOrDefault throws on a second effect, so the test also proves that the skill leaves
        // no more than one. With none, type and seconds become null and 0, as in the row for skill
        // 3 at level 19.
        var effect = Statuses.ActiveEffects.SingleOrDefault();
        Assert.Equal((type, seconds), (effect?.Type, effect?.duration ?? 0));
    }

    [Fact]
    public void Skill_44_follows_up_on_a_stunned_target_and_only_its_killing_hit_cuts_the_cooldown()
    {
        SetLevel(44, 35);
        Assert.Equal(FollowUp.None, Hit(Skill(44)).FollowUp);
        // With 1 health left the next hit kills. The same shot thus gives three answers: None on a
        // fresh target, both flags on the kill, and None again once the monster is down.
        Monster.Stats.hp = 1;
        Assert.Equal(FollowUp.EndEffectA | FollowUp.CutCooldown, Hit(Skill(44)).FollowUp);
        Assert.Equal(FollowUp.None, Hit(Skill(44)).FollowUp);
    }

    [Fact]
    public void Bounces_fixed_amounts_and_companions_deal_their_shares()
    {
        Data.weapon.Value = 3029;
        Monster.Stats.GetStat(StatString.DamageReduce).Value = 50;
        Assert.Equal(25, Hit(Skill(8) with { IsBounce = true }).Damage, 6);
        Assert.Equal(45, Hit(new(AttackType.Power) { IsBounce = true }).Damage, 6);
        // Under the same reduction a fixed 80 lands whole from an arrow and as 40 from a
        // TrueDamage shot, so a change to one type must not be carried over to the other
        // unchecked.
        Assert.Equal(80, Hit(Arrow with { FixedDamage = 80 }).Damage, 6);
        Assert.Equal(40, Hit(new(AttackType.TrueDamage) { FixedDamage = 80 }).Damage, 6);

        Set(StatString.ECriticalP, 2);
        PlayerHits.Instance.ZirerAttack(Monster, attackPower: 2, zirerNum: 0);
        // Taken runs over the whole test: 25 + 45 + 80 + 40 = 190 from the four hits above. The
        // companion adds 144, which is 100 x 1.2 x 1.2 for its own critical rate of 2.
        Assert.Equal(190 + 144, Taken);
    }

    [Fact]
    public void An_invincible_monster_shows_a_zero_and_a_scratch_shows_a_one()
    {
        Monster.Invincibility = true;
        Hit(Skill(11));
        Assert.Equal((0, 0), (Taken, Statuses.ActiveEffects.Count));
        Assert.Equal(["0"], Numbers());

        // The "0" has to vanish first, since the last check expects "1" to be the only number.
        Game.Seconds(1);
        Monster.Invincibility = false;
        // A hit of 0.3 would read "0" if its fraction were just dropped; a hit that does harm
        // shows at least 1.
        Hit(Arrow with { FixedDamage = 0.3 });
        Assert.Equal(["1"], Numbers());
    }

    [Fact]
    public void Drain_heals_once_in_two_seconds_and_a_monsters_blow_hurts_the_castle()
    {
        Set(StatString.NomalDrain, 0.1);
        Stats.hp = 100;
        // A tenth of each 100 damage is drained. The hits fall at 0, 1.05 and 2.1 seconds: the
        // first heals 10, the second comes too early, and the third heals again.
        foreach (var expected in (double[])[110, 110, 120])
        {
            Hit(Arrow);
            Assert.Equal(expected, Stats.hp, 3);
            Game.Seconds(1.05f);
        }

        MonsterHits.Attack(Monster, default);
        Assert.Equal(120 - 8, Stats.hp, 3); // 10 x 20 / (5 + 20)
    }

    [Fact]
    public void Perks_and_hellkite_change_the_hits_that_follow()
    {
        (Data.presetStatSkillEquip[0][0].Value, Data.presetStatSkillEquip[0][1].Value) = (6, 7);
        Assert.Equal(100, Hit(Skill(16)).Damage, 3);
        Assert.Equal(360, Hit(Skill(16)).Damage, 3); // x 3 x 1.2
        // By now the factors of the second skill hit no longer count: the arrow below gets only
        // 1.2 for its critical phase and 1.4 for the buff.
        Game.Seconds(3.1f);

        Set(StatString.CriticalP, 1);
        Buffs.StartSkillBuffs(SkillNumber.FullDraw);
        Assert.Equal(168, Hit(Arrow).Damage, 3); // x 1.2 x 1.4
        Assert.True(Statuses.HasEffect(StatusEffectType.Bleed));
    }

    [Fact]
    public void A_crowd_shows_one_number_in_three_until_it_has_thinned_to_fifty()
    {
        // With the monster of the base class these 59 make sixty. Removing nine leaves 51, which
        // still shows 2 numbers for 6 hits; the tenth brings the field to fifty, and all 6 appear.
        var crowd = Enumerable.Range(0, 59).Select(_ => TrainingGround.Place()).ToList();
        Assert.Equal(2, NumbersOfSixHits());
        crowd[..9].ForEach(unit => unit.Enemy.ForceDisable());
        Assert.Equal(2, NumbersOfSixHits());
        crowd[9].Enemy.ForceDisable();
        Assert.Equal(6, NumbersOfSixHits());

        int NumbersOfSixHits()
        {
            // Numbers of the previous round must be gone, or they would be counted again.
            Game.Seconds(0.8f);
            // The last six are hit because the test disables units from the front of the list
            // only.
            foreach (var unit in crowd[^6..])
                PlayerHits.Instance.Attack(unit, Arrow);
            return Numbers().Count();
        }
    }

    [Fact]
    public void The_meter_ranks_the_sources_while_it_runs()
    {
        var meter = DamageMeterManager.Instance;
        var panel = Game.Get<DamageMeter>();
        panel.OpenDamageMeter();
        // This arrow comes before the play button and the last one after the stop button, so
        // neither may count.
        Hit(Arrow);
        Game.Seconds(0.3f);
        Tap("playButton");
        Tap("listButton");
        Hit(Skill(16));
        Hit(Arrow with { FixedDamage = 300 });
        Hit(Skill(16));
        // Weapon damage stays out of the meter: the total of 500 is 100 + 300 + 100 without the
        // 999.
        Hit(new(AttackType.Weapon) { FixedDamage = 999 });
        Game.Seconds(65.5f);
        Tap("stopButton");
        Hit(Arrow);

        Assert.Equal((500, "1:05"), (meter.GrandTotal, Text("time")));
        // The arrow's 300 of 500 makes 60.0%, ahead of skill 16, whose two hits are added up to
        // 200.
        Assert.Equal(("Arrows", "60.0%"), (Text("row0/sourceName"), Text("row0/share")));
        Assert.Equal((Texts.Get("SkillName15"), "200"), (Text("row1/sourceName"), Text("row1/amount")));

        Tap("resetButton");
        // The play button is not tapped again, so the reset must also set the meter running.
        Hit(Arrow);
        Game.Seconds(0.3f);
        Assert.Equal("100", Text("total"));

        string Text(string path) =>
            path.Split('/').Aggregate(panel.Object, (at, name) => at.Find(name)!).Get<Label>()!.Text;
        void Tap(string button) => Game.Tap(panel.Object.Find(button)!.Get<Button>()!);
    }

    [Fact]
    public void Hits_with_their_numbers_statuses_and_meter_leave_no_garbage()
    {
        // The health is far beyond what the hits can take, so the monster outlives every round.
        Monster.Stats.hp = Monster.Stats.GetStat(StatString.MaxHp).Value = 1e12;
        (Data.presetStatSkillEquip[0][0].Value, Data.presetStatSkillEquip[0][1].Value) = (6, 7);
        Set(StatString.CriticalP, 1.5);
        SetLevel(11, 20);
        DamageMeterManager.Instance.ResetAndStart();
        // One round runs unmeasured, so that what is allocated on first use does not count as
        // garbage.
        Fight();

        Assert.Equal(0, Garbage.Least(Fight));

        // Counts the hits, and the updates of what they leave; the frames between are the whole game's.
        long Fight()
        {
            long garbage = 0;
            for (var i = 0; i < 100; i++)
            {
                // The counter covers this thread alone, and the difference is taken before Frames
                // runs, which keeps the rest of the game out of the sum.
                var before = GC.GetAllocatedBytesForCurrentThread();
                Hit(Arrow);
                Hit(Skill(11));
                PlayerHits.Instance.ZirerAttack(Monster, 1, 0);
                Statuses.OnUpdate();
                garbage += GC.GetAllocatedBytesForCurrentThread() - before;
                Game.Frames(6);
            }
            return garbage;
        }
    }

    private static Shot Skill(int number) => new(AttackType.Skill) { Skill = new(number, 100) };

    /// <summary>
    /// The query runs anew at each enumeration, so it shows the numbers active at that moment, in
    /// child order; checks against a list rely on that order.
    /// </summary>
    private static IEnumerable<string> Numbers() =>
        DamageTexts.Instance.Object.Children.Where(number => number.Active).Select(number => number.Get<Label>()!.Text);
}
