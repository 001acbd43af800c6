/*
 * Drives StatManager inside a running TestGame: switching limit mode changes the maximum health,
 * and PlayerStat events make it recalculate the stats and the battle power. The results are read
 * from the shared Stats, from the stored powerPoint and from the panel that announces a change of
 * power. These are reached through static instances, so a test creates its TestGame before it
 * touches them.
 */
using Engine;
using Engine.Tests;
using Xunit;
using static Game.Define.StatString;

namespace Game.Tests;

public sealed class StatManagerTests
{
    private static PlayerStats Stats => StatManager.Instance.Stats;

    /// <summary>
    /// The maximum is 300 without upgrades and 800 with the 500 bought here. Health of 700 is cut
    /// to 300 and then gains the rise of 500; 100 lies below the cap, stays, and ends at 600.
    /// </summary>
    [Theory]
    [InlineData(700, 300, 800)]
    [InlineData(100, 100, 600)]
    public void A_lower_maximum_caps_health_and_a_higher_one_adds_its_rise(double hp, double limited, double after)
    {
        using var game = new TestGame(Players.Fresh);
        Stats.ResetAll();
        Stats.GetStat(MaxHp).Upgrades = 500;
        Stats.hp = hp;

        StatManager.Instance.SetLimitMode(true);
        Assert.Equal(limited, Stats.hp);
        StatManager.Instance.SetLimitMode(false);
        Assert.Equal(after, Stats.hp);
    }

    [Fact]
    public void Changes_within_a_second_add_up_in_the_panel_which_then_hides()
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames(2);
        DB_PlayerGameData.Ins.firstCastle.Value = 1;
        var panel = game.Get<Group>("powerPoint/panel").Object;
        Assert.False(panel.Active);

        Assert.Equal("+100", Gain(100));
        game.Seconds(0.5f);
        Assert.Equal("+200", Gain(100));
        Assert.Equal(Color.Parse("#00ff00"), Change().Color);
        game.Seconds(1.2f);
        Assert.Equal("-50", Gain(-50));
        Assert.Equal(Color.Parse("#ff0000"), Change().Color);
        // The wait counts from the latest change: the panel is still there after 2.9 seconds and
        // gone after 3.4.
        game.Seconds(2.9f);
        Assert.True(panel.Active);
        game.Seconds(0.5f);
        Assert.False(panel.Active);

        string Gain(double points)
        {
            // Moves the stored power the other way, so that the recalculation finds a difference.
            // For 100 points that is 99.9, which the label has to round to +100.
            DB_PlayerGameData.Ins.powerPoint.Value -= points * 0.999;
            GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
            return Change().Text;
        }

        Label Change() => panel.Find("change")!.Get<Label>()!;
    }

    [Fact]
    public void Power_that_ended_before_the_start_is_no_news()
    {
        using var game = new TestGame(options =>
        {
            Players.Midway(options);
            options.BeforeFirstScene += () => DB_PlayerGameData.Ins.powerPoint.Value = 1e15; // with a blessing
        });
        game.Seconds(0.5f);
        Assert.False(game.Get<Group>("powerPoint/panel").Object.Active);
    }

    [Fact]
    public void Over_a_popup_the_panel_makes_room_for_received_rewards()
    {
        using var game = new TestGame(Players.Midway);
        game.Open(GameScenePopupIndex.OptionPopup);
        // With a tenth taken off the stored power, the recalculation sees a rise and opens the
        // panel just before the reward arrives.
        DB_PlayerGameData.Ins.powerPoint.Value *= 0.9;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        Rewards.Show(new Reward(MoneyVisualType.Diamond, 5));
        game.Seconds(1);

        var note = game.Get<Box>("powerPoint/aboveRewards/panel");
        var rewards = BaseItemToast.Instance.Object.InChildren<RewardRow>()!.Object.Get<Box>()!;
        // The row's box is converted into the note's coordinates first, so that both edges are
        // measured in one system.
        Assert.True(rewards.In(note).Top <= note.Rect.Bottom);
    }

    [Fact]
    public void Recalculating_again_gives_the_same_stats_and_leaves_no_garbage()
    {
        using var game = new TestGame(Players.Veteran);
        game.Frames(2);
        // A first run before measuring keeps one-time allocations out of the count and gives
        // values that already come from a recalculation.
        Recalculate();
        var before = (Stats.AttackPower, Stats.hp, DB_PlayerGameData.Ins.powerPoint.Value);

        Assert.Equal(0, Garbage.Of(Recalculate));
        Assert.Equal(before, (Stats.AttackPower, Stats.hp, DB_PlayerGameData.Ins.powerPoint.Value));

        static void Recalculate()
        {
            GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
            GlobalEventModule.EmitEvent(PlayerStat.OnTempStatChanged);
        }
    }
}
