/*
 * Tests the fighting mode: the price of levels, the lines that levels open, the bonuses of those
 * lines, and the popup with its switch and daily sweep. Tests write levels and currency straight
 * into the save data, act through Fighting or the screen, and read the resulting bonus through
 * Share.
 */
using Engine;
using Xunit;

namespace Game.Tests;

public class FightingTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    [Theory, InlineData(0, 1), InlineData(1, 1), InlineData(2, 2), InlineData(100, 86), InlineData(999, 862)]
    public void A_level_has_its_price(int level, int price) => Assert.Equal(price, Fighting.CalNeedCost(level));

    /// <summary>
    /// The currency covers one level: the first upgrade succeeds, the second is refused. Opening
    /// the line does not switch the mode on, so the bonus stays 0 until Switch is called.
    /// </summary>
    [Fact]
    public void The_hundredth_level_opens_a_line_that_counts_only_while_switched_on()
    {
        using var game = new TestGame(Players.Fresh);
        Fighting.Switch(true);
        Assert.False(Fighting.IsOn);
        (Data.fightingLevel.Value, Data.fightingCost.Value) = (99, 86);
        Assert.True(Fighting.UpgradeLevel());
        Assert.False(Fighting.UpgradeLevel());
        Assert.Equal(0, Share(StatString.AttackPower).MultModifier);
        Fighting.Switch(true);
        Assert.Equal(0.05, Share(StatString.AttackPower).MultModifier, 4);
        Assert.Equal(1.6, Share(StatString.EDamage).Modifier, 4);
        Assert.Equal(0, Share(StatString.CriticalD).Modifier);
    }

    [Fact]
    public void At_the_top_level_the_lowest_line_sets_the_critical_bonus()
    {
        using var game = new TestGame(Players.Fresh);
        Data.fightingLevel.Value = 1000;
        // The level was written directly, so the lines it entitles to are opened by hand.
        Fighting.OpenLines();
        foreach (var line in Fighting.Lines)
            line.Grade.Value = (int)Rank.SSS;
        // A single lower grade among SSS lines decides the bonus. The two locks set next matter
        // only for the price of the reroll.
        Fighting.Lines[4].Grade.Value = (int)Rank.S;
        Fighting.Lines[0].Lock.Value = Fighting.Lines[1].Lock.Value = 1;
        Fighting.Switch(true);
        Assert.Equal(0.6 + 0.2, Share(StatString.CriticalD).Modifier, 4);
        Assert.Equal(300, Fighting.CreateReroll().Cost.Amount);
    }

    [Fact]
    public void The_popup_switches_the_mode_and_sweeps_the_rest_of_the_day_once()
    {
        using var game = new TestGame(options =>
        {
            Players.Veteran(options);
            // Set before the first scene starts, on top of the veteran's save.
            options.BeforeFirstScene += static () =>
                (Data.killCountMeasuredStage.Value, Data.killCountStage.Value) = (900, Fighting.SweepKills);
        });
        game.Open(GameScenePopupIndex.GrowthSelectPopup);
        game.Tap("fightToggle");
        Assert.True(Fighting.IsOn);
        var held = Data.fightingCost.Value;
        game.Tap("sweepButton");
        Assert.Equal((held + 5400, 14_400), (Data.fightingCost.Value, Data.dailyFightingCost.Value));
        // Clearing the day's counter makes room again, so the empty result shows that a second
        // sweep is refused for its own sake.
        Data.dailyFightingCost.Value = 0;
        Assert.Empty(Fighting.Sweep());
    }

    [Fact]
    public void The_knob_of_the_switch_arrives_while_monsters_go_on_dropping_spirit()
    {
        using var game = new TestGame(Players.Veteran);
        game.Open(GameScenePopupIndex.GrowthSelectPopup);
        var knob = game.Find<Box>("fightToggle/knob");
        var off = knob.Place.X;
        game.Tap("fightToggle");
        for (var frame = 0; frame < 60; frame++)
        {
            // Changes a value that the popup may show on each frame, while the knob is moving. It
            // still has to reach the mirrored position.
            Data.dailyFightingCost.Value++;
            game.Frames();
        }
        Assert.Equal(-off, knob.Place.X, 0.01f);
    }

    /// <summary>
    /// Sums FightStat alone into empty stats, so no other source of strength is included.
    /// </summary>
    private static BaseStat Share(StatString key)
    {
        var stats = new PlayerStats();
        new FightStat().SumStat(stats);
        return stats.GetStat(key);
    }
}
