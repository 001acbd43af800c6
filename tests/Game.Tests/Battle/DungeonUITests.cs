/*
 * Tests the dungeon clock and the trial's overflow count on a fresh game, stepping frames by hand
 * to land just before or just after a limit. Callbacks count how often an end is reported, so a
 * report that comes too early or twice shows up as a wrong number. One frame runs before
 * DungeonUI.Instance is used.
 */
using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class DungeonUITests
{
    [Fact]
    public void The_clock_waits_for_its_start_and_never_gains_more_than_its_full_time()
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames();
        var (ui, ends) = (DungeonUI.Instance, 0);
        ui.SetDungeonTimer(125.4f, () => ends++);
        game.Seconds(2);
        var time = game.Get<Label>("dungeonTimerObj/text");
        Assert.Equal("02:05", time.Text);

        ui.SetDungeonTimer(3, () => ends++);
        ui.StartDungeonTimer();
        game.Seconds(1);
        // Two of three seconds are left here; adding 10 fills the clock to 3, not 12. After 2.9
        // more seconds 0.1 remains, which shows as 00:00 although the end has not been reported.
        ui.AddDungeonTime(10);
        game.Seconds(2.9f);
        Assert.Equal((0, "00:00"), (ends, time.Text));
        game.Seconds(1);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_fight_whose_last_enemy_falls_just_before_the_time_is_up_is_won()
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames();
        var (ui, ends, isFieldClear) = (DungeonUI.Instance, 0, false);
        ui.SetDungeonTimer(1, () => ends++);
        ui.StartDungeonTimer();
        ui.Run(async ct =>
        {
            await Frames.Until(() => isFieldClear, ct);
            ui.StopDungeonTimer();
        });

        // 19 frames of 0.05 bring the clock to 0.95 of 1 second. The next frame of 0.1 both
        // reveals the clear field and passes the limit, so the waiting task must stop the timer
        // before the clock reports its end.
        game.Frames(19, step: 0.05f);
        isFieldClear = true;
        game.Frames(2, step: 0.1f);

        Assert.Equal(0, ends);
    }

    [Fact]
    public void A_trial_overflows_only_when_its_field_stays_full_for_five_seconds()
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames();
        var (trial, overflows) = (DungeonUI.Instance.Trial, 0);
        DungeonUI.Instance.SetDungeonUI(Sp_stage_type.Trial);
        trial.Overflowed.Add(() => overflows++);
        // The dip to 79 starts the five seconds afresh: 80 has stood for 9 seconds in total, but
        // for just 4.5 without a break. One more second makes it 5.5.
        foreach (var count in (int[])[80, 79, 80])
        {
            trial.ShowSpawnCount(count);
            game.Seconds(4.5f);
        }
        Assert.Equal(0, overflows);
        game.Seconds(1);
        Assert.Equal(1, overflows);
    }
}
