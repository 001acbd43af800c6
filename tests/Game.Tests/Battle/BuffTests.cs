/*
 * Starts the buffs of skills and companions and reads from Stats how strong they are, how long
 * they last and what is left when they end. Levels are set before a buff starts, because the buff
 * keeps the strength it had at that moment. Time then passes through Game, or an event
 * recalculates the stats or restarts the stage, and the stats are read again. Expected values are
 * plain numbers or are worked out from the skill's base value with Fraction.
 */
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class BuffTests : FightTestBase
{
    /// <summary>
    /// A BuffT of 0.5 makes a buff last half as long again: 6 s become 9, and 9 s become 13.5. The
    /// rows for levels 19 and 20 mark the upgrade, which adds nothing before level 20.
    /// </summary>
    [Theory]
    [InlineData(4, 0, 0, StatString.CriticalP, 0.1, 6)]
    [InlineData(4, 10, 0.5, StatString.CriticalP, 0.12, 9)] // 10 x (1 + 2 x 10 %)
    [InlineData(4, 19, 0, StatString.AddEffectP, 0, 6)]
    [InlineData(4, 20, 0, StatString.AddEffectP, 0.28, 6)]
    [InlineData(4, 35, 0, StatString.AttackSpeed, 155.5, 6)]
    [InlineData(9, 20, 0.5, StatString.DPenetration, 24, 13.5)] // the upgrade replaces the duration
    public void A_skills_buff_grows_with_its_level(
        int skill,
        int level,
        double longer,
        StatString key,
        double expected,
        float seconds
    )
    {
        SetLevel(skill, level);
        Set(StatString.BuffT, longer);

        Assert.Equal(seconds, Buffs.StartSkillBuffs(skill));
        Assert.Equal(expected, Stats.Final(key), 3);
    }

    [Fact]
    public void Upgrades_double_a_critical_buff_and_add_to_the_companions_speed()
    {
        SetLevel(31, 35);
        SetLevel(45, 20);
        Buffs.StartSkillBuffs(31);
        Buffs.StartSkillBuffs(45);

        // 3.1 is the growth at level 35 and 3 that at level 20. The critical upgrade doubles the
        // grown value, while the added companion speed does not grow.
        Assert.Equal(3.1 * Fraction(31, "CriticalP") * 2, Stats.Final(StatString.CriticalP), 3);
        var speed = 3 * Fraction(45, "EAttackSpeed") + Fraction(45, "AddEAttackSpeed");
        Assert.Equal(1 + speed, Stats.Final(StatString.EAttackSpeed), 3);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(35)]
    public void All_buffs_outlast_a_recalculation_and_end_without_a_trace(int level)
    {
        var keys = Enum.GetValues<StatString>()[..^1];
        // Rounded, so that tiny remainders from adding and removing amounts do not count as a
        // trace.
        double[] Values() => [.. keys.Select(key => Math.Round(Stats.GetStat(key).GetFinalValue(), 6))];
        var plain = Values();
        for (var skill = 1; skill <= 50; skill++)
        {
            SetLevel(skill, level);
            Buffs.StartSkillBuffs(skill);
            // Changes the level after the start, for instance from 20 to 15, so that a
            // recalculation which read the current level would give other values.
            SetLevel(skill, 35 - level);
        }
        // With 30 s as the upper bound, the wait of 30 s below outlasts every buff.
        Assert.All(Buffs.ActiveBuffs, buff => Assert.InRange(buff.duration, 1, 30));
        var buffed = Values();
        Assert.NotEqual(plain, buffed);

        GlobalEventModule.EmitEvent(PlayerStat.OnTempStatChanged);
        Assert.Equal(buffed, Values());
        Game.Seconds(30);
        Assert.Equal(plain, Values());
    }

    [Fact]
    public void Firing_again_restarts_the_time_but_not_the_charges()
    {
        Buffs.StartSkillBuffs(SkillNumber.SplitShot);
        var buff = Buffs.GetBuff("P20SkillBuffCount")!;
        buff.Charges--;
        Game.Seconds(4);

        Assert.True(Buffs.RefreshBuffDuration(SkillNumber.SplitShot));
        Buffs.StartSkillBuffs(SkillNumber.SplitShot);

        // The object from the first start is still the active one: its time is full again, the
        // spent charge stays spent and no second buff was added.
        Assert.Equal((10, 4, 1), (buff.duration, buff.Charges, Buffs.ActiveBuffs.Count));
        GlobalEventModule.EmitEvent(StageEvent.Restarted);
        Assert.Null(Buffs.GetSkillBuff(SkillNumber.SplitShot));
    }

    [Fact]
    public void Exhaustion_outlasts_its_boost_and_cannot_be_refreshed()
    {
        Buffs.StartSkillBuffs(42);
        Assert.Equal(100 * (1 + Fraction(42, "AttackPower")), Stats.AttackPower, 3);
        Game.Until(() => Stats.AttackPower < 100);

        // The boost is followed by a loss of 30 %, and this second phase refuses a refresh.
        Assert.Equal(70, Stats.AttackPower, 3);
        Assert.False(Buffs.RefreshBuffDuration(42));
    }

    [Fact]
    public void An_upgraded_storm_starts_the_other_skills_of_the_preset()
    {
        (Data.skillSlotA[0].Value, Data.skillSlotA[1].Value, Data.skillSlotA[2].Value) = (47, 4, 2);
        SetLevel(47, 20);
        // Skill 4 gains its AddEffectP buff at level 20, and that buff shows below that the storm
        // has started it.
        SetLevel(4, 20);

        Buffs.StartSkillBuffs(SkillNumber.Coronation);

        Assert.Equal((2, true), (Buffs.GetPlayerBuffCount(), Buffs.CheckBuffOn("P4Own1AddEffectP")));
    }

    [Fact]
    public void A_higher_rank_of_a_companion_replaces_its_buff_and_a_lower_one_only_restarts_it()
    {
        var (lower, higher) = (
            new BuffEffect(StatString.AttackSpeed, Amount: 10),
            new BuffEffect(StatString.AttackSpeed, Amount: 20)
        );
        Buffs.ApplyEffects(Buff_Type.Zirer, 92, lower, 1);
        Buffs.ApplyEffects(Buff_Type.Zirer, 93, higher, 1);
        // Ranks 92 and 93 share one buff. The late lower rank must leave the higher amount alone
        // and only set the time to 5 s.
        Buffs.ApplyEffects(Buff_Type.Zirer, 92, lower, 5);

        Assert.Equal((150, 5), (Stats.Final(StatString.AttackSpeed), Buffs.GetBuff("E18PassiveBuff")!.duration));
    }

    [Fact]
    public void A_repair_heals_at_once_and_three_more_halves_after_its_buff()
    {
        SetLevel(SkillNumber.MendingWalls, 35);
        Stats.hp = 1;

        Buffs.StartSkillBuffs(SkillNumber.MendingWalls);
        Game.Seconds(4.5f);
        Assert.Equal(1 + 51, Stats.hp, 3); // 17 % of 300
        Game.Seconds(5);
        // Three further heals of 25.5 each, half of 51, make 51 + 76.5 = 127.5, which is 51 * 2.5.
        Assert.Equal(1 + 51 * 2.5, Stats.hp, 3);
    }

    [Fact]
    public void A_repair_ends_with_the_fight()
    {
        SetLevel(SkillNumber.MendingWalls, 35);
        Buffs.StartSkillBuffs(SkillNumber.MendingWalls);
        GlobalEventModule.EmitEvent(StageEvent.Restarted);
        // Set after the restart, so that the heal given at the start does not count.
        Stats.hp = 1;
        Game.Seconds(5);
        Assert.Equal(1, Stats.hp);
    }

    [Fact]
    public void A_repair_does_not_raise_a_fallen_castle()
    {
        Stats.hp = 1;
        // Takes the last point of health, so the castle has fallen before the repair begins.
        Battlefield.Instance.castle.Entity.TakeDamage(1, DamageKind.Castle);
        Buffs.StartSkillBuffs(SkillNumber.MendingWalls);
        Assert.Equal(0, Stats.hp);
    }

    /// <summary>
    /// The base value is a percentage without any growth by level; callers multiply by the growth
    /// themselves.
    /// </summary>
    private static double Fraction(int skill, string effect) =>
        SkillInstance.Of(skill).GetEffect(effect)!.baseValue / 100;
}
