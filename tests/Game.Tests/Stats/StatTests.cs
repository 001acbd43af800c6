/*
 * Checks the arithmetic of PlayerStats and BattlePower against numbers worked out by hand. The
 * tests fill the layers of single stats, such as Modifier, Upgrades and Buff, and compare the
 * final value with the expected result. The stats object belongs to the test and is not the one
 * that StatManager holds, but perks, party and fighting state come from DB_PlayerGameData.Ins, so
 * a game has to be running. xUnit creates the class anew for each case and disposes it afterwards.
 */
using Engine;
using Xunit;
using static Game.Define.StatString;

namespace Game.Tests;

public sealed class StatTests : IDisposable
{
    /// <summary>
    /// Stands before stats because field initializers run in this order, so the game exists when
    /// PlayerStats is created.
    /// </summary>
    private readonly TestGame game = new(Players.Fresh);
    private readonly PlayerStats stats = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(SkillD, 16, 29.8)] // 10 x 1.5 + 1; 12 x 2 x 1.2 + 1
    [InlineData(DamageReduce, 11.5, 14.2)] // everything is added
    public void Only_the_buffed_value_has_the_temporary_layers(StatString key, double plain, double buffed)
    {
        // For SkillD the two multipliers are added to each other, 1 + 0.5 + 0.5 = 2, while Buff is
        // a factor of its own. For DamageReduce the plain value is 10 + 0.5 + 1 = 11.5, and the
        // temporary layers add 2 + 0.5 + 0.2.
        var stat = stats.GetStat(key);
        (stat.Value, stat.MultModifier, stat.LastModifier) = (10, 0.5, 1);
        (stat.TempModifier, stat.TempMultModifier, stat.Buff) = (2, 0.5, 0.2);

        Assert.Equal(plain, stat.GetFinalValue(buffed: false), 9);
        Assert.Equal(buffed, stat.GetFinalValue(), 9);
        stats.ResetTempAll();
        Assert.Equal(plain, stat.GetFinalValue(), 9);
        stats.ResetAll();
        // ResetAll clears the modifiers but leaves Value, so 10 remains and not 0.
        Assert.Equal(10, stat.GetFinalValue());
    }

    [Theory]
    [InlineData(false, false, 1560)] // 100 x 4 x (1 + 1.5 + 0.5) x 1.3
    [InlineData(true, false, 4387.5)] // 100 x 5 x 3 x 1.5 x 1.3 x 1.5
    [InlineData(false, true, 169)] // 50 x 2 x (1 + 0.2 + 0.1) x 1.3
    public void Attack_multiplies_its_factors_and_limit_mode_drops_what_was_bought(
        bool buffed,
        bool limited,
        double expected
    )
    {
        // The first factor is the base of 40 + Modifier 10 + Upgrades 50 = 100, the second 1 +
        // MultModifier 1 + UpgradesMult 2 = 4. Limit mode leaves out both kinds of upgrades, which
        // gives 50 and 2, and takes LimitedGearMult in place of GearMult.
        var attack = stats.GetStat<MainStat>(AttackPower);
        (attack.Modifier, attack.Upgrades, attack.MultModifier, attack.UpgradesMult) = (10, 50, 1, 2);
        (attack.GearMult, attack.LimitedGearMult, attack.Blessing, attack.Buff) = (1.5, 0.2, 0.3, 0.5);
        attack.PassiveMult.Set(99, 3);
        // The same key replaces its earlier 3, so the passives add 0.25 + 0.75 = 1 and raise the
        // second factor from 4 to 5, in the buffed case only.
        attack.PassiveMult.Set(99, 0.25);
        attack.PassiveMult.Set(109, 0.75);
        attack.PassiveFinalMult.Set(114, 0.5);
        (stats.GetStat(Dexterity).Modifier, stats.GetStat(Dexterity).Upgrades) = (100, 400);

        // Dexterity adds a thousandth of its points to the gear factor: 0.5 for 500 points, and
        // 0.1 when limit mode leaves the 100 that were not bought.
        Assert.Equal(expected, attack.GetFinalValue(buffed, limited), 9);
    }

    [Theory]
    [InlineData(Perks.AttackFromGold, GoldAmount, 3, AttackPower, 80)]
    [InlineData(Perks.AttackFromGold, GoldAmount, 2.99, AttackPower, 40)]
    [InlineData(Perks.AttackFromExp, GoldAmount, 3, AttackPower, 40)]
    [InlineData(Perks.AttackFromExp, ExpAmount, 3, AttackPower, 80)]
    [InlineData(Perks.SkillCriticalShare, CriticalD, 0.8, SCriticalD, 1.4)]
    [InlineData(Perks.SkillCriticalShare, CriticalD, 0.8, ECriticalD, 1.2)]
    [InlineData(Perks.ZirerCriticalShare, CriticalD, 0.8, ECriticalD, 1.4)]
    public void A_perk_lets_one_stat_feed_another(
        int perk,
        StatString from,
        double amount,
        StatString to,
        double expected
    )
    {
        // The perk has to be equipped before the final value is read. Gold or experience must
        // reach 3 to double the attack of 40, so 2.99 gives nothing. A critical share passes on a
        // tenth of critical damage: 1.2 + (1.2 + 0.8) / 10 = 1.4.
        DB_PlayerGameData.Ins.presetStatSkillEquip[0][1].Value = perk;
        stats.GetStat(from).Modifier = amount;

        Assert.Equal(expected, stats.GetStat(to).GetFinalValue(), 9);
    }

    [Fact]
    public void Limit_mode_lowers_a_shared_critical_damage_but_never_battle_power()
    {
        DB_PlayerGameData.Ins.presetStatSkillEquip[0][1].Value = Perks.ZirerCriticalShare;
        (stats.GetStat(CriticalD).Modifier, stats.GetStat(CriticalD).Upgrades) = (0.8, 3);
        // Taken before limit mode starts; the bought 3 must go on counting here although it no
        // longer reaches ECriticalD.
        var power = BattlePower.Of(stats);

        stats.IsLimited = true;

        Assert.Equal(1.4, stats.GetStat(ECriticalD).GetFinalValue(), 9); // 1.2 + (1.2 + 0.8) / 10
        Assert.Equal(power, BattlePower.Of(stats));
    }

    [Fact]
    public void Gold_keeps_its_upgrades_in_limit_mode_and_can_be_read_without_fever()
    {
        var gold = stats.GetStat<DropAmountStat>(GoldAmount);
        (gold.Upgrades, gold.Fever, stats.GetStat(CriticalP).Upgrades) = (2, 1, 0.5);
        stats.IsLimited = true;

        // Gold keeps its bought 2 and adds the fever of 1, while CriticalP loses its bought 0.5
        // and is back at 0.1.
        Assert.Equal((3, 2, 0.1f), (gold.GetFinalValue(), gold.GetFinalValueWithoutFever(), stats.Final(CriticalP)));
    }

    [Fact]
    public void Speeds_follow_their_locks_and_floors()
    {
        var speed = stats.GetStat<AttackSpeedStat>(AttackSpeed);
        (speed.Modifier, speed.IsLocked) = (70, true);
        // A multiplier of 1 - 1.2 would make the delay negative; the final value stops at 0.
        stats.GetStat(IdleWaveDelay).MultModifier = -1.2;
        DB_PlayerGameData.Ins.onFighting.Value = 1;
        new FightStat().SumStat(stats);

        // The lock holds the speed at its base of 130, while the unlocked value still includes the
        // modifier of 70.
        Assert.Equal((130, 200), (speed.GetFinalValue(), speed.GetUnlockedValue()));
        Assert.Equal((0, 0.25f), (stats.Final(IdleWaveDelay), stats.Final(EAttackSpeed)));
    }

    [Fact]
    public void Battle_power_counts_permanent_stats_and_the_party()
    {
        // 40 x 2.3 x 1.15 x 1.4 + (300 x (1 + 5 / 5005))^0.35 x 9 x 1.1 x 1.4 x 6
        const double beginner = 760.553;
        // A temporary buff, which battle power has to leave out.
        stats.GetStat(AttackPower).Buff = 5;
        Assert.Equal(beginner, BattlePower.Of(stats), 0.01);

        var data = DB_PlayerGameData.Ins;
        (data.zirerSlotA[0].Value, data.zirerSlotA[3].Value) = (2, 9); // ranks S and SSS
        (data.zirerAwakeLv[1].Value, data.zirerAffinity[1].Value) = (5, 20);
        Assert.Equal(beginner * 1.15 * 1.25 * 1.5, BattlePower.Of(stats, new ZirerStat()), 0.01);

        (stats.GetStat(DamageReduce).Value, stats.GetStat(Cooltime).Value) = (100, 1);
        // IsFinite rejects NaN as well as infinity, so neither may come out of these extreme
        // values.
        Assert.True(double.IsFinite(BattlePower.Of(stats)));
    }
}
