/*
 * Measures what each source of growth adds to the player's final stats: stat trees, perks, jobs,
 * costumes and the observatory. RiseOf does the measuring for most tests by comparing a stat
 * before and after one change to the saved data. The remaining tests cover the rules around that
 * growth, namely points and perks kept apart by preset, and the conditions of a promotion. All of
 * them start from a fresh player, because the expected numbers rest on that player's base values.
 */
using Engine;
using Game.Battle;
using Xunit;
using static Game.Define.StatString;

namespace Game.Tests.Growth;

// The armor that a new player wears adds 5 % to attack.
public class GrowthStatTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    [Theory]
    [InlineData(0, 0, AttackPower, 8), InlineData(3, 10, AttackPower, 105), InlineData(0, 3, AttackSpeed, 10)]
    [InlineData(1, 1, SCriticalP, 0.05), InlineData(2, 3, EAttackSpeed, 0.01), InlineData(3, 9, MaxHp, 60)]
    public void Ten_points_raise_the_stat_of_their_node(int tree, int node, StatString stat, double rise)
    {
        using var game = new TestGame(Players.Fresh);
        Assert.Equal(rise, RiseOf(stat, () => Data.GetStatLevelList(tree)![node].Value = 10), 4);
    }

    [Theory, InlineData(5, SCriticalP, 0.3), InlineData(10, EDamage, 1), InlineData(11, FireZirerD, 0.4)]
    public void An_equipped_perk_raises_its_stat(int perk, StatString stat, double rise)
    {
        using var game = new TestGame(Players.Fresh);
        // Three companions of the fire type go into the first slots, as the fire perk's rise
        // depends on them. They are placed before RiseOf takes its first reading, so their own
        // effect is not counted in the rise.
        var fire = Enumerable.Range(0, 180).Where(number => ZirerDatabase.GetZirerType(number) == ZirerType.Fire);
        foreach (var (slot, number) in Data.zirerSlotA.Zip(fire.Take(3)))
            slot.Value = number;
        Assert.Equal(rise, RiseOf(stat, () => Perks.Slots[1].Value = perk), 4);
    }

    /// <summary>
    /// The steps build on one another in a single game. Attack starts at 40 × 1.05 = 42; the job
    /// lifts it to 90 × 2.85. The costume then adds 2 to the multiplier, so the rise is 90 × 2. The
    /// last rise runs from observatory level 5 to 400, not from zero.
    /// </summary>
    [Fact]
    public void Jobs_costumes_and_stars_add_their_bonuses()
    {
        using var game = new TestGame(Players.Fresh);
        Assert.Equal(90 * 2.85 - 42, RiseOf(AttackPower, () => Data.jobTier.Value = 3), 4);
        Assert.Equal(90 * 2, RiseOf(AttackPower, () => Data.costumeHave[7].Value = 1), 4);
        Assert.Equal(0.1, RiseOf(CriticalP, () => Data.observatoryLevel.Value = 5), 4);
        Assert.Equal(6116, RiseOf(Dexterity, () => Data.observatoryLevel.Value = 400));
    }

    [Fact]
    public void A_granted_costume_counts_at_once()
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames(2);
        // No stat event is sent by the test, so the bonus shows only if the grant itself has the
        // stats worked out again.
        GameManager.GrantItemByType(MoneyVisualType.PlayerCostume, 1, 8);
        Assert.Equal(0.2, StatManager.Instance.Stats.Final(GoldAmount), 4);
    }

    [Fact]
    public void Each_preset_has_all_the_points_and_its_own_perks()
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames(2);
        // Level 120 gives 119 points, one fewer than the level.
        Data.playerLevel.Value = 120;
        StatTrees.ChangePreset(0);
        StatTrees.Raise(0, 0, 49);
        Assert.False(StatTrees.EquipPerk(Perks.ExtraArrows, 0));
        // The node stood at 49 and holds at most 50, so only one of these 70 points is spent. That
        // is why 119 − 50 = 69 points are free later, and the fiftieth point is what lets the perk
        // be worn.
        StatTrees.Raise(0, 0, 70);
        Assert.True(StatTrees.EquipPerk(Perks.ExtraArrows, 0));
        Assert.False(StatTrees.EquipPerk(Perks.ExtraArrows, 1));

        StatTrees.ChangePreset(1);
        Assert.Equal((119, false), (StatTrees.FreePoints, Perks.CheckEquipPerk(Perks.ExtraArrows)));
        StatTrees.ChangePreset(0);
        Assert.Equal(69, StatTrees.FreePoints);

        // Puts the perk's buff into effect by hand, as a fight would, to check that the reset ends
        // it together with the points and the slot.
        BuffManager.Instance.ApplyEffects(Buff_Type.Perk, Perks.ExtraArrows, BuffEffect.None, 3);
        StatTrees.ResetStat();
        Assert.Equal((119, false), (StatTrees.FreePoints, Perks.CheckEquipPerk(Perks.ExtraArrows)));
        Assert.False(BuffManager.Instance.CheckBuffOn("P0StatPerkBuff"));
    }

    /// <summary>
    /// Stage 4 in place of 5, or 99 kills in place of 100, is enough to block the first promotion.
    /// The row for tier 2 fails with the same stage and kills that suffice for tier 4, so those two
    /// numbers are not the whole condition.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 100, true), InlineData(0, 4, 100, false), InlineData(0, 5, 99, false)]
    [InlineData(4, 549, 30_000, true), InlineData(2, 549, 30_000, false), InlineData(6, 1999, 30_000, false)]
    public void A_promotion_needs_every_condition(int tier, int cleared, long kills, bool isPossible)
    {
        using var game = new TestGame(Players.Fresh);
        (Data.jobTier.Value, Data.clearStage.Value, Data.allKillCount.Value) = (tier, cleared, kills);
        Data.blacksmithRank.Value = 4;
        Assert.Equal(isPossible, Jobs.CheckCanUpgradeJob());
        // The red dot is not told to update here; it has to notice the state by itself within
        // about a second.
        game.Seconds(1.1f);
        Assert.Equal(isPossible, RedDotManager.Instance.GetNode(RedDotKey.CHARACTER_JOB).IsActive);
    }

    /// <summary>
    /// Returns how much the change raises the final value. The event has to be sent before each
    /// reading: the first makes the baseline current after the test's own preparations, the second
    /// brings in the change.
    /// </summary>
    private static double RiseOf(StatString key, Action change)
    {
        var stat = StatManager.Instance.Stats.GetStat(key);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        var before = stat.GetFinalValue();
        change();
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        return stat.GetFinalValue() - before;
    }
}
