/*
 * Tests the sound manager by loudness: each clip is written with a known constant level, so the
 * sum that Heard returns tells which clips are playing. The constructor writes the clips, starts a
 * game on them and leaves the rest to SoundManager.Instance. Music clips have levels 20, 10 and 5,
 * and most effects have 1, so an effect count can be read straight from the sum. Wait moves the
 * game and the mixer forward together, which fades, clip ends and limits depend on.
 */
using Engine;
using Xunit;
using Sound = Engine.Sound;

namespace Game.Tests.Foundation;

public sealed class SoundManagerTests : IDisposable
{
    private readonly SteadySounds sounds = new();
    private readonly TestGame game;

    public SoundManagerTests()
    {
        sounds.Add("BGM/Title", 20, 2);
        sounds.Add("BGM/Evening", 10, 2);
        sounds.Add("BGM/Battle", 5, 2);
        sounds.Add("SFX/BoxOpenSFX", 1, 2);
        sounds.Add("SFX/Loud", 10, 2);
        for (var i = 0; i < 20; i++)
            sounds.Add($"SFX/{i}", 1, 2);
        game = sounds.Start();
    }

    private static SoundManager Manager => SoundManager.Instance;

    public void Dispose()
    {
        game.Dispose();
        sounds.Dispose();
    }

    [Fact]
    public void Music_fades_out_before_the_next_begins()
    {
        Manager.Play("BGM/Title", Define.Sound.BGM);
        Assert.Equal(20, Heard());
        Manager.PlayGenderSelectBgm();
        // Halfway through a fade of about one second the title has fallen from 20 to about 10.
        // Asking for the title again brings it back to full level.
        Wait(0.5f);
        Manager.SetActiveMiniGameEffect(false);
        Assert.Equal(10, Heard(), 1.0);
        Manager.Play("BGM/Title", Define.Sound.BGM);
        Wait(0.3f);
        Assert.Equal(20, Heard());

        Manager.PlayGenderSelectBgm();
        Wait(1.1f);
        Assert.Equal(10, Heard());
        Options.Ins.Music.Volume = 0.5f;
        Assert.Equal(5, Heard());
        // The clip lasts 2 s, so an unchanged level after 10 s shows that music repeats.
        Wait(10);
        Assert.Equal(5, Heard());
    }

    [Fact]
    public void Effects_that_come_too_thick_are_left_out()
    {
        Options.Ins.Music.IsOn = false;
        Play(Define.Sound.Effect, 0, 0);
        Assert.Equal(1, Heard());
        // Six more requests, 0.06 s apart, add just three sounds. The clips last 2 s, so none has
        // ended in the meantime.
        for (var i = 0; i < 6; i++)
        {
            Wait(0.06f);
            Play(Define.Sound.Effect, 0);
        }
        Assert.Equal(4, Heard());

        // Of 19 different effects 8 get through, which fills the channel from 4 to 12. The box
        // sound is still played on top of that, and the battle channel has room of its own for 16
        // more: 13 + 16 = 29.
        Play(Define.Sound.Effect, [.. Enumerable.Range(1, 19)]);
        Assert.Equal(12, Heard());
        Manager.Play("SFX/BoxOpenSFX", Define.Sound.Effect);
        Assert.Equal(13, Heard());
        Wait(0.06f);
        Play(Define.Sound.BattleEffect, [.. Enumerable.Range(1, 19)]);
        Assert.Equal(29, Heard());

        // With game time stopped the old clips still end after 2 s and the channel takes 12 again,
        // so neither depends on the time scale.
        Time.Scale = 0;
        Wait(2.1f);
        Play(Define.Sound.Effect, [.. Enumerable.Range(1, 19)]);
        Assert.Equal(12, Heard());
    }

    [Fact]
    public void Options_and_ads_silence_what_they_should()
    {
        Options.Ins.Music.IsOn = false;
        Play(Define.Sound.Effect, 0);
        Assert.Equal(1, Heard());
        Options.Ins.Effects.IsOn = false;
        Manager.Play("SFX/BoxOpenSFX", Define.Sound.Effect);
        Play(Manager.CommonUiEffectChannel, 1);
        Assert.Equal(0, Heard());

        Manager.SetActiveMiniGameEffect(true);
        Play(Manager.CommonUiEffectChannel, 2);
        Assert.Equal(0, Heard());
        Options.Ins.Effects.IsOn = Options.Ins.Music.IsOn = true;
        Manager.MuteForAd();
        Assert.Equal(0, Heard());
        Manager.RestoreFromAd();
        // The title music at 20 and one effect at 1.
        Assert.Equal(21, Heard());
    }

    [Fact]
    public void A_mini_games_effects_follow_the_slider_while_the_battles_are_silenced()
    {
        Options.Ins.Music.IsOn = false;
        Options.Ins.Effects.IsSilenced = true;
        Manager.SetActiveMiniGameEffect(true);
        Manager.Play("SFX/Loud", Manager.CommonUiEffectChannel);
        Assert.Equal(10, Heard());
        // The clip's level of 10 times the volume of 0.1 gives 1, although the effects of the
        // battle stay silenced.
        Options.Ins.Effects.Volume = 0.1f;
        Assert.Equal(1, Heard());
    }

    [Fact]
    public void A_popups_music_takes_the_place_of_the_battles_until_it_closes()
    {
        Manager.PlayTitleBGM();
        SoundManager.PlayPopupMusic("BGM/Evening");
        Wait(1.1f);
        Assert.Equal(10, Heard());
        // This request is held back but remembered: when the popup's music ends, the battle's 5 is
        // heard and not the title's 20.
        Manager.Play("BGM/Battle", Define.Sound.BGM);
        Wait(1.1f);
        Assert.Equal(10, Heard());
        SoundManager.PlayPopupMusic(null);
        Wait(1.1f);
        Assert.Equal(5, Heard());
    }

    [Fact]
    public void Effects_that_nobody_asks_for_give_back_their_memory()
    {
        Play(Define.Sound.Effect, 0, 1);
        Wait(500);
        Play(Define.Sound.Effect, 1);
        // By now SFX/0 was last asked for 601 s ago and SFX/1 101 s ago. The time after which a
        // clip is unloaded lies between the two.
        Wait(101);
        for (var i = 0; i < 200; i++)
            Manager.Play($"Missing{i}", Define.Sound.Effect);

        Assert.False(Sound.Get("SFX/0")!.IsLoaded);
        Assert.True(Sound.Get("SFX/1")!.IsLoaded);
    }

    private static double Heard() => SteadySounds.Heard();

    private static void Play(Define.Sound channel, params ReadOnlySpan<int> numbers)
    {
        foreach (var number in numbers)
            Manager.Play($"SFX/{number}", channel);
    }

    /// <summary>
    /// Advances the game, then pulls the same span out of the mixer, two floats for each stereo
    /// frame; without the mixing no clip would progress. Waits above 100 s are one long frame, and
    /// at most 10 s are mixed, which is enough for 2 s effects to end.
    /// </summary>
    private void Wait(float seconds)
    {
        if (seconds > 100)
            game.Frames(1, seconds);
        else
            game.Seconds(seconds);
        Sound.Mix(new float[2 * (int)(Math.Min(seconds, 10) * Sound.Rate)]);
    }
}
