/*
 * Follows monsters from walking in to their death and reward, and checks the formulas behind gold,
 * experience, spirit stones and drop chances. The first half plays in an arena, where a monster is
 * placed, attacked or left to attack, and watched over time; the second half mostly sets player
 * data and calls the formulas directly. Each test gets a new arena, which Dispose ends.
 */
using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class MonsterTests : IDisposable
{
    private readonly Arena arena = new();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => arena.Dispose();

    [Theory, InlineData(1 / 30f), InlineData(1 / 144f)]
    public void A_monster_runs_in_slows_down_and_hurts_the_castle(float step)
    {
        var enemy = Arena.Place(8);
        enemy.StartAttack();
        // The frame count is one second at either frame length, so both must cover the same 3
        // units, from 8 to 5.
        arena.Game.Frames((int)MathF.Round(1 / step), step);
        Assert.Equal(5, enemy.Object.Position.X, 0.01f);

        arena.Game.Frames((int)(9 / step), step);
        // The monster stops at its range of 1 and may overshoot by 0.05 at most, even in long
        // frames.
        Assert.InRange(enemy.disTarget, 0.95f, 1);
        Assert.True(Arena.Castle.HealthShare < 1);
    }

    /// <summary>
    /// Beyond 6.7 the monster runs at 1.5 times its walking speed of 2. From there the speed falls
    /// evenly to 0.65 times at the range: halfway, at 3.85, it is (2 + 1.3) / 2 = 1.65.
    /// </summary>
    [Theory, InlineData(6.8f, 3), InlineData(6.7f, 2), InlineData(3.85f, 1.65f), InlineData(1, 1.3f)]
    public void The_walk_slows_from_the_fight_point_to_the_range(float distance, float speed) =>
        Assert.Equal(speed, MonsterMotion.ApproachSpeed(distance, range: 1, walkSpeed: 2, feverFactor: 1), 1e-4f);

    [Fact]
    public void A_monster_dies_and_pays_once_and_its_next_life_is_clean()
    {
        var enemy = Arena.Place(2, health: 10);
        var (gold, kills) = (Data.gold.Value, Data.allKillCount.Value);
        // Gives the monster a state that would show in its next life if it were not reset.
        enemy.ApplyAirborneStun(30, 1);
        enemy.monsterEntity.TakeDamage(10, DamageKind.Plain);
        // The second deadly blow hits a monster already dead and must pay neither gold nor a kill.
        enemy.monsterEntity.TakeDamage(10, DamageKind.Plain);
        Assert.Equal(
            (gold + Drops.GetEffectiveGoldPerKill(true), kills + 1),
            (Data.gold.Value, Data.allKillCount.Value)
        );

        arena.Game.Seconds(3);
        Assert.Empty(Monsters.OnField);
        // Dead monsters are used again. Forty are placed so that this very object comes back, as
        // the checks below are about its second life.
        Assert.Contains(enemy, Enumerable.Range(0, 40).Select(_ => Arena.Place(2)).ToList());
        arena.Game.Seconds(3);
        Assert.Equal((true, false, 0), (enemy.IsTargetable, enemy.IsAirborne, enemy.Figure.Dissolve));
    }

    [Fact]
    public void A_blow_under_way_is_no_stronger_when_its_monster_has_died()
    {
        var castle = Arena.Castle.Stats;
        var enemy = Arena.Place(-2);
        // The weakening makes a lost modifier visible: if the shot in flight no longer had it
        // after the death, the blow would be stronger than the first.
        enemy.monsterEntity.Stats.GetStat(StatString.AttackPower).MultModifier = -0.5;
        enemy.StartAttack();
        var alive = NextBlow();
        // The kill must come while the shot is in the air, or no second blow would follow.
        arena.Game.Until(() => Scenes.Find<MonsterShot>() is { IsLive: true });
        enemy.monsterEntity.TakeDamage(1e9, DamageKind.Plain);
        Assert.Equal(alive, NextBlow(), 6);

        double NextBlow()
        {
            var before = castle.hp;
            arena.Game.Until(() => castle.hp < before, 10);
            return before - castle.hp;
        }
    }

    /// <summary>
    /// SetShield(10) on 1000 health gives a shield of 100. A hit of 60 leaves 40, one of 100 breaks
    /// it without harm, and one of 150 passes 50 on to the health.
    /// </summary>
    [Theory, InlineData(60, 40, 0, 0), InlineData(100, 0, 0, 1), InlineData(150, 0, 50, 1)]
    public void A_shield_takes_damage_first(double hit, double shield, double damage, int breaks)
    {
        var enemy = Arena.Place(2, health: 1000, "battle/ChapterBoss");
        var boss = (BossEntity)enemy.monsterEntity;
        var broken = 0;
        boss.SetShield(10, () => broken++);
        boss.TakeDamage(hit, DamageKind.Plain);
        Assert.Equal((shield, damage, breaks), (boss.Stats.CurrentShield, Arena.DamageOf(enemy), broken));
    }

    [Fact]
    public void A_boss_cannot_be_hit_until_it_has_walked_in_and_then_strikes()
    {
        var boss = Arena.Place(9, template: "battle/ChapterBoss");
        arena.Game.Seconds(0.5f);
        Assert.False(boss.CanBeHit);
        arena.Game.Until(() => boss.CanBeHit);
        // Read at the first moment the boss can be hit, so this is where its walk ends.
        Assert.Equal(4.7f, boss.Object.Position.X, 0.1f);
        arena.Game.Until(() => Arena.Castle.HealthShare < 1, 15);
    }

    /// <summary>
    /// The amounts do not rise at every step: stage 51 gives less of both than stage 50.
    /// </summary>
    [
        Theory,
        InlineData(1, 10, 10),
        InlineData(10, 1571, 1191),
        InlineData(50, 40_552, 25_359),
        InlineData(51, 36_579, 17_347)
    ]
    public void Gold_and_experience_grow_with_the_stage(int stage, int gold, int exp) =>
        Assert.Equal((gold, exp), (Drops.CalGoldByStage(stage), Drops.CalExpByStage(stage)));

    /// <summary>
    /// A chapter is 50 stages: 16 stones double 39 times up to stage 1999, which gives 2^43. From
    /// 2000 the step is only 1%: 2^43 x 1.01, cut to a whole number.
    /// </summary>
    [Theory, InlineData(49, 16), InlineData(50, 32), InlineData(1999, 1L << 43), InlineData(2000, 8_884_053_952_430)]
    public void Spirit_stones_double_with_each_chapter(int stage, long stones) =>
        Assert.Equal(stones, Drops.CalSpiritStoneDropAmount(stage));

    [Fact]
    public void Banked_experience_pays_for_several_levels()
    {
        (Data.playerLevel.Value, Data.statPoint.Value, Data.playerExp.Value) = (1, 0, 100 + 493 + 1252);
        PlayerLevel.TryLevelUp();
        // The three sums pay for levels 1 to 3, each level brings one stat point, and 1 is left
        // once the cast has dropped any fraction.
        Assert.Equal((4, 3, 1), (Data.playerLevel.Value, Data.statPoint.Value, (int)Data.playerExp.Value));
    }

    [Fact]
    public void A_kill_counts_in_its_band_and_the_two_below()
    {
        Data.nowStage.Value = 1734;
        var before = Data.enemyKillCount.Select(cell => cell.Value).ToList();
        KillCounters.Count(7);
        // The counters of one kind lie 50 apart. Comparing with the earlier values finds those
        // that rose: 7 + 50, 7 + 100 and 7 + 150, while index 7 itself stays.
        Assert.Equal(
            [57, 107, 157],
            Enumerable.Range(0, before.Count).Where(i => Data.enemyKillCount[i].Value > before[i])
        );
    }

    [Theory]
    [InlineData(MoneyVisualType.FightingCost, 749, 0, false)]
    [InlineData(MoneyVisualType.FightingCost, 750, 14_399, true)]
    [InlineData(MoneyVisualType.FightingCost, 1499, 14_400, false)]
    [InlineData(MoneyVisualType.BountyEnter, 0, 1, true)]
    [InlineData(MoneyVisualType.BountyEnter, 0, 2, false)]
    public void Some_drops_have_a_window_and_a_daily_limit(MoneyVisualType item, int stage, int today, bool drops)
    {
        Data.nowStage.Value = stage;
        // Both counters get the same value, so a row need not say which one its item uses. The
        // limits are exclusive: 14,399 still drops and 14,400 does not; for the bounty key it is 1
        // and 2.
        Data.dailyFightingCost.Value = Data.dailyBountyKeyAmount.Value = today;
        Assert.Equal(drops, KillDrops.ChanceOf(item, Monster_rank.Normal, Monster_type.Normal) > 0);
    }
}
