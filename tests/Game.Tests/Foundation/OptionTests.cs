/*
 * Checks that option choices survive a restart and return after effects were switched off for a
 * time. One device is started twice, so the second run can only know the choices from what the
 * first one left on it.
 */
using Engine;
using Game.Tests.PlayerData;
using Xunit;

namespace Game.Tests.Foundation;

public class OptionTests
{
    [Fact]
    public void Choices_outlast_a_restart_and_whatever_hides_them_for_a_while()
    {
        using var device = new OneDevice();
        using (device.Start())
        {
            var options = Options.Ins;
            Assert.True(
                Enum.GetValues<Option>().All(options.IsOn)
                    && options.Vibration
                    && options.Graphics == GraphicsLevel.High
            );
            options.Choose(Option.DamageText, false);
            options.Vibration = false;
            options.Music.Volume = 0.4f;
            options.Effects.IsOn = false;
        }
        using (device.Start())
        {
            var options = Options.Ins;
            Assert.False(App.Current.Device.VibrationOn);
            // Level is what takes effect and is 0 while a channel is off; Volume keeps its value
            // of 1 meanwhile.
            Assert.Equal((0.4f, 0f, 1f), (options.Music.Level, options.Effects.Level, options.Effects.Volume));

            options.OffEffect();
            // OffEffect spares ZirerHitEffect; OffEveryEffect takes that too and mutes the music.
            Assert.Equal((false, true), (options.IsOn(Option.DropItemEffect), options.IsOn(Option.ZirerHitEffect)));
            options.OffEveryEffect();
            Assert.Equal((false, 0f), (options.IsOn(Option.ZirerHitEffect), options.Music.Level));
            options.OnEveryEffect();
            // Switching back on restores the choices, not the defaults: DamageText stays off and
            // the music returns to 0.4.
            Assert.Equal(
                (true, false, 0.4f),
                (options.IsOn(Option.DropItemEffect), options.IsOn(Option.DamageText), options.Music.Level)
            );

            options.InitEffect();
            Assert.True(Enum.GetValues<Option>().All(options.IsOn) && options.Effects.Level == 1);
        }
    }
}
