/*
 * Checks that options reach the display and the sound, that the render scale adapts to slow
 * frames, and that power saving starts, ends and earns as it should. Each test runs its own
 * TestGame and moves time by hand, either in seconds or in frames of a chosen length. Results are
 * read from shared state such as Display and Options.Ins, so a game must be running before they
 * are changed or read.
 */
using System.Numerics;
using Engine;
using Game.Screens;
using Xunit;

namespace Game.Tests.Menu;

public sealed class OptionPopupTests
{
    [Fact]
    public void Switches_and_graphics_take_effect()
    {
        using var game = new TestGame(Players.Midway);
        game.Seconds(1);
        game.Open(GameScenePopupIndex.OptionPopup);
        foreach (var control in "content/DamageText music/switch graphics/Low frameCounter".Split(' '))
            game.Tap(control);
        game.Key(Key.Escape);
        game.Seconds(1);
        Assert.Equal((false, true), (SettingPopup.IsOnDamageText, SettingPopup.IsOnStatusEffect));
        Assert.Equal((0, 1), (Options.Ins.Music.Level, Options.Ins.Effects.Level));
        Assert.Equal((30, 0.85f, false), (Display.FrameRate, Display.RenderScale, Display.ParticleNoise));
        // The counter reads 60 although Display.FrameRate is 30, so it does not echo that setting.
        Assert.Equal("60 fps", game.Get<Label>("FrameCounter/rate").Text);

        // The Low choice from above still holds, so the new value shows that the settings are read
        // and applied again.
        QVGameSetting.Ins.i_spec_frame_rate_low = 20;
        QVGameSetting.Ins.InitGameSettingForVisible();
        Assert.Equal(20, Display.FrameRate);
    }

    [Fact]
    public void The_resolution_follows_the_frame_rate_within_its_limits()
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames(70, 0.1f);
        Assert.Equal(0.95f, Display.RenderScale);
        // The first 7 s cost one step of 0.05. At that pace another 60 s would bring eight more,
        // down to 0.55, so 0.65 shows the lower limit.
        game.Frames(600, 0.1f);
        Assert.Equal(0.65f, Display.RenderScale);
        game.Seconds(60);
        Assert.Equal(1, Display.RenderScale);
    }

    [Fact]
    public void A_slow_monitor_costs_no_resolution_and_a_slow_machine_does_there_too()
    {
        using var game = new TestGame(Players.Fresh);
        _ = game.App;
        Display.RefreshRate = 30;
        // Frames of 1/30 s are as fast as this monitor can show, so 20 s of them must cost
        // nothing, while the 0.1 s frames below are three times too long.
        game.Frames(600, 1 / 30f);
        Assert.Equal(1, Display.RenderScale);
        game.Frames(70, 0.1f);
        Assert.Equal(0.95f, Display.RenderScale);
    }

    [Fact]
    public void An_idle_minute_starts_power_saving_which_draws_once_a_second_until_a_swipe()
    {
        using var game = new TestGame(Players.Midway);
        game.Seconds(1);
        Options.Ins.Choose(Option.AutoEnergyMode, true);
        var saver = EnergySaveController.Instance;
        var middle = new Vector2(640, 360);
        game.Seconds(30);
        // The wheel counts as activity. The next 59 s make 89 s since the option was chosen but
        // still less than a minute of idling; 1.5 s more passes the minute.
        game.Wheel(middle, -1);
        game.Seconds(59);
        Assert.False(saver.IsSaving);
        game.Seconds(1.5f);
        // Clears a draw that is already due, so that the loop counts only those of its own 600
        // frames, which last 10 s.
        Display.TakeDraw();
        var draws = 0;
        for (var frame = 0; frame < 600; frame++)
        {
            game.Frames();
            draws += Display.TakeDraw() ? 1 : 0;
        }
        Assert.Equal((10, 0), (draws, Options.Ins.Music.Level));
        Assert.Equal("00 : 10", game.Get<Label>("panel/clock").Text);

        // A swipe of 150 is too short to wake the game, and one of 250 is enough.
        game.Drag(middle, middle + new Vector2(150, 0));
        Assert.True(saver.IsSaving);
        game.Drag(middle, middle + new Vector2(250, 0));
        Assert.Equal((false, 1, true), (saver.IsSaving, Options.Ins.Music.Level, Display.TakeDraw()));

        game.Seconds(1);
        game.Tap("menu/expandMenuButton");
        game.Seconds(0.5f);
        game.Tap("powerSave");
        Assert.True(saver.IsSaving);
        game.Key(Key.Escape);
        Assert.False(saver.IsSaving);
    }

    [Fact]
    public void Power_saving_earns_as_much_as_watching()
    {
        var watching = GoldOfTenMinutes(savesPower: false);
        // Also keeps the division below from a zero divisor.
        Assert.True(watching > 0);
        Assert.InRange(GoldOfTenMinutes(savesPower: true) / watching, 0.9m, 1.1m);

        static decimal GoldOfTenMinutes(bool savesPower)
        {
            using var game = new TestGame(Players.Midway);
            game.Seconds(1);
            var before = DB_PlayerGameData.Ins.gold.Value;
            if (savesPower)
                EnergySaveController.Instance.StartEnergySaving();
            game.Seconds(600);
            return DB_PlayerGameData.Ins.gold.Value - before;
        }
    }
}
