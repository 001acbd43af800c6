using Engine;
using Game.Tests.PlayerData;
using Xunit;

namespace Game.Tests;

public class RerollTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    [Fact]
    public void Each_lock_keeps_its_line_and_doubles_the_price_until_nothing_is_left_to_roll()
    {
        using var game = new TestGame();
        var lines = Data.playerPresetAbilityList[0];
        var reroll = new Reroll(lines, 2, Ability_type.Player_1);
        Data.abilityDice.Value = 100;
        reroll.ChangeLock(0); // never rolled, so it stays free
        Assert.True(reroll.Once());
        var kept = (lines[0].Type.Value, lines[0].Value.Value);
        reroll.ChangeLock(0);
        Assert.True(reroll.Once());
        reroll.ChangeLock(1);
        Assert.False(reroll.Once());
        Assert.Equal(100 - 10 - 20, Data.abilityDice.Value);
        Assert.Equal(kept, (lines[0].Type.Value, lines[0].Value.Value));
        Assert.False(lines[2].IsRolled());
    }

    [Fact]
    public void An_empty_line_is_filled_before_the_others_are_drawn_again()
    {
        using var game = new TestGame();
        var lines = Data.playerPresetAbilityList[0];
        Data.abilityDice.Value = 100;
        new Reroll(lines, 1, Ability_type.Player_1).Once();
        var kept = lines[0].Value.Value;
        var reroll = new Reroll(lines, 2, Ability_type.Player_1);
        Assert.True(reroll.FillsEmptyLine);
        reroll.Once();
        Assert.Equal((kept, true, false), (lines[0].Value.Value, lines[1].IsRolled(), reroll.FillsEmptyLine));
        reroll.Once();
        Assert.NotEqual(kept, lines[0].Value.Value);
    }

    [Fact]
    public void The_badge_of_an_empty_line_follows_the_dice_for_the_next_reroll()
    {
        using var game = new TestGame(Players.Midway);
        game.Frames();
        ArcherPotential.Lines[0].Lock.Value = 1; // the price is 20
        foreach (var (dice, isLit) in new[] { (19, false), (20, true), (19, false) })
        {
            Data.abilityDice.Value = dice;
            Assert.Equal(isLit, RedDotManager.Instance.GetNode(RedDotKey.CHARACTER_ABILITY).IsActive);
        }
    }

    [Theory]
    [InlineData(Ability_type.Zirer, new[] { 13, 20, 30, 24.7, 10, 2, 0.3 })]
    [InlineData(Ability_type.Fighting, new[] { 0, 40.6, 28.5, 18.6, 9.9, 2.3, 0.1 })]
    public void Grades_follow_their_odds_and_a_higher_grade_has_a_higher_value(Ability_type owner, double[] percents)
    {
        const int Draws = 50_000;
        using var game = new TestGame();
        var draws = Enumerable.Range(0, Draws).Select(_ => AbilityManager.RandomAbility(owner)).ToList();
        foreach (var (grade, percent) in percents.Index())
        {
            var expected = Draws * percent / 100;
            Assert.Equal(expected, draws.Count(draw => draw.Grade == (Rank)grade), 4 * Math.Sqrt(expected));
        }
        foreach (var ofStat in draws.GroupBy(draw => draw.Type))
            Assert.Equal(
                ofStat.Select(draw => draw.Grade).Order(),
                ofStat.OrderBy(draw => draw.Value).Select(draw => draw.Grade)
            );
    }

    [Fact]
    public void A_restart_changes_neither_a_reroll_nor_a_top_merge()
    {
        using var steady = new OneDevice();
        using var restarted = new OneDevice();
        Assert.Equal(Play(steady, 8), [.. Enumerable.Range(0, 4).SelectMany(_ => Play(restarted, 2))]);

        static List<(float, int)> Play(OneDevice device, int times)
        {
            using var game = device.Start();
            (Identity.Ins.UserId, Identity.Ins.ServerNumber) = ("U1", 4);
            var bow = GearSeries.Bows[0].All[23];
            (bow.Level.Value, bow.Count.Value, Data.abilityDice.Value, Data.soulStone[0].Value) = (0, 99, 999, 99);
            return [.. Enumerable.Range(0, times).Select(_ => Draw(bow))];
        }

        static (float, int) Draw(Gear bow)
        {
            Assert.True(GearPotentials.RerollOf(bow).Once());
            return (bow.PotentialLines[3].Value.Value, GearMerging.MergeToTop(bow.Series)![0].Index);
        }
    }
}
