/*
 * Tests the mixer by measuring the samples it puts out. Tone writes an encoded sine into a
 * temporary content folder and loads it by name, sources play it, and Mix pulls a stretch of sound
 * whose peak or spectrum is then checked. The tests pull the sound themselves, so its time
 * advances by the length they mix, or by frames when nobody mixes. The game must exist before a
 * clip is loaded, because it brings the content store for that folder.
 */
using System.Buffers.Binary;
using Xunit;

namespace Engine.Tests.Sounds;

public sealed class SoundTests : IDisposable
{
    private const int Rate = Sound.Rate;

    private readonly string folder = Directory.CreateTempSubdirectory("sounds-").FullName;
    private readonly TestGame game;

    /// <summary>
    /// The folder is made by its field initializer, which runs before this body.
    /// </summary>
    public SoundTests() => game = new TestGame(options => options.Content = new ContentStore(folder));

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(1, 3000)]
    [InlineData(1.37f, 3000)]
    [InlineData(0.6f, 3000)]
    [InlineData(2, 19000)] // would be 38000 Hz, which cannot be: silence, not a wrong tone
    public void A_sound_is_clean_at_any_pitch(float pitch, float hertz)
    {
        var source = Source();
        source.Clip = Tone("tone", hertz, 1);
        source.Loop = true;
        source.Pitch = pitch;
        source.Play();
        // Thrown away, so that the measurement does not include the start of the sound.
        Mix(0.05f);
        // In 0.2 s each audible case fits a whole number of periods, for example 4110 Hz gives
        // 822, which Split needs for an exact result.
        var heard = Mix(0.2f);
        var (tone, others) = Split(heard, hertz * pitch);
        if (hertz * pitch < Rate / 2)
            Assert.InRange(tone, 0.49, 0.51);
        // For the case that cannot sound, Split counts everything as others, so this line then
        // demands silence.
        Assert.InRange(others, 0, 0.003);
    }

    [Fact]
    public void Sources_are_heard_as_loud_as_they_their_group_and_the_play_say()
    {
        var clip = Tone("tone", 440, 1);
        var source = Source();
        source.Group = "battle";
        source.Volume = 0.5f;
        source.PlayOnce(clip, 0.5f);
        // Half amplitude of the tone, times 0.5 of the source, times 0.5 of the play is 0.125.
        // Halving the group gives 0.0625.
        Assert.Equal(0.125, Loudest(), 0.01);

        Sound.GroupVolume("battle", 0.5f);
        // A short mix after each change is discarded, so that the transition does not enter the
        // measured peak.
        Mix(0.05f);
        Assert.Equal(0.0625, Loudest(), 0.01);
        source.Mute = true;
        Mix(0.05f);
        Assert.Equal(0, Loudest(), 0.0001);

        source.Mute = false;
        Sound.GroupVolume("battle", 1);
        Mix(0.05f);
        Sound.Paused = true;
        // Five times as long as the clip: it can be heard afterwards only if a pause holds its
        // position. The same holds for the hidden app below.
        Mix(5);
        Assert.Equal(0, Loudest(), 0.0001);
        Sound.Paused = false;
        Mix(0.05f);
        Assert.Equal(0.125, Loudest(), 0.01);
        game.App.RunInBackground = false;
        game.App.SetVisible(false);
        Mix(5);
        Assert.Equal(0, Loudest(), 0.0001);
        game.App.SetVisible(true);
        Mix(0.05f);
        Assert.Equal(0.125, Loudest(), 0.01);
        source.Object.SetActive(false);
        Mix(0.05f);
        Assert.Equal(0, Loudest(), 0.0001);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Sounds_end_in_time_whether_somebody_listens_or_not(bool listened)
    {
        var source = Source();
        source.PlayOnce(Tone("short", 440, 0.5f));
        var loop = Source();
        loop.Clip = Tone("tone", 440, 0.2f);
        loop.Loop = true;
        loop.Play();
        for (var frame = 0; frame < 40; frame++)
        {
            // The clip lasts 0.5 s, which is 30 frames of 1/60 s. It must still play after 28 and
            // be over after 32, also when no one calls Mix and only the frames move time on.
            if (frame is 28 or 32)
                Assert.Equal(frame == 28, source.IsPlaying);
            game.Frames();
            // Two channels for one frame's worth of samples, so mixing keeps pace with the frames.
            if (listened)
                Sound.Mix(new float[2 * Rate / 60]);
        }
        Assert.True(loop.IsPlaying);
        loop.Stop();
        Assert.False(loop.IsPlaying);
    }

    [Fact]
    public void A_loop_has_no_seam()
    {
        var source = Source();
        source.Clip = Tone("tone", 2000, 0.25f);
        source.Loop = true;
        source.Play();
        var heard = Mix(1);
        var steepest = Enumerable.Range(1, heard.Length - 1).Max(i => Math.Abs(heard[i] - heard[i - 1]));
        // A sine of amplitude 0.5 changes by at most 0.5 * 2 * pi * hertz / Rate from one sample
        // to the next, and a click at the seam would exceed that; 1.1 leaves a margin. The clip
        // holds 500 whole periods, so its end fits its beginning.
        Assert.InRange(steepest, 0, 0.5 * 2 * Math.PI * 2000 / Rate * 1.1);
    }

    [Fact]
    public void Too_many_sounds_end_the_least_important_oldest_ones_and_never_clip()
    {
        var clip = Tone("tone", 440, 5);
        // A higher number means less important. ToList is needed because a lazy sequence would
        // make new sources each time it is read.
        var sources = Enumerable.Range(0, 32).Select(i => Source(i == 20 ? 200 : 100)).ToList();
        foreach (var source in sources)
            source.PlayOnce(clip);
        // 32 equal tones in step would add up to 16, so the mixer has to press the sum below 1.
        Assert.InRange(Mix(0.5f).Max(Math.Abs), 0.8, 0.95);

        // With 32 sounds playing, this one ends number 20, the oldest of priority 200. The next,
        // at 100, ends this one. The one at 150 is less important than all that play, so it gives
        // way itself. The last, at 0, ends the oldest of priority 100, number 0.
        Source(200).PlayOnce(clip);
        Assert.False(sources[20].IsPlaying);
        Source(100).PlayOnce(clip);
        var late = Source(150);
        late.PlayOnce(clip);
        Assert.False(late.IsPlaying);
        Source(0).PlayOnce(clip);
        Assert.Equal([0, 20], Enumerable.Range(0, 32).Where(i => !sources[i].IsPlaying));
    }

    [Fact]
    public void Mixing_leaves_no_garbage()
    {
        var source = Source();
        var clip = Tone("tone", 440, 1);
        source.Pitch = 1.1f;
        // Buffer and clip are made outside Play, so the count covers playing and mixing alone.
        var into = new float[1600];
        void Play()
        {
            source.PlayOnce(clip);
            Sound.Mix(into);
        }
        for (var i = 0; i < 100; i++)
            Play(); // until all voices are in use
        Assert.Equal(0, Garbage.Of(Play));
    }

    [Fact]
    public void A_missing_sound_is_told_once_and_an_unloaded_one_comes_back()
    {
        Assert.Null(Sound.Get("SFX/None"));
        Assert.Null(Sound.Get("SFX/None"));
        Assert.Single(game.Log, line => line.Text.Contains("SFX/None"));

        var clip = Tone("SFX/There", 440, 1);
        Assert.Same(clip, Sound.Get("SFX/There"));
        Assert.Equal(1, clip.Length, 0.001);
        clip.Unload();
        // The file is still in the folder, so playing the unloaded clip brings its samples back,
        // at the full 0.5.
        Source().PlayOnce(clip);
        Assert.Equal(0.5, Loudest(), 0.01);
    }

    private static Source Source(int priority = 128)
    {
        var source = new SceneObject("source").Add<Source>();
        source.Priority = priority;
        return source;
    }

    /// <summary>
    /// A sine at half amplitude. With these prediction weights, a block continues it from its first two samples.
    /// </summary>
    private SoundClip Tone(string name, float hertz, float seconds)
    {
        var frames = (int)(seconds * Rate);
        var turn = 2 * Math.PI * hertz / Rate;
        var path = Path.Combine(folder, "sounds", name);
        // Names such as "SFX/There" hold a folder of their own.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // The block closes the file before Sound.Get reads it.
        using (var writer = new BinaryWriter(File.Create(path)))
        {
            writer.Write((byte)1);
            writer.Write((byte)1);
            writer.Write(frames);
            var block = new byte[SoundBlock.Bytes];
            // The last block is written whole even if the clip ends inside it; the frame count
            // above tells the true length.
            for (var at = 0; at < frames; at += SoundBlock.Samples)
            {
                BinaryPrimitives.WriteInt16LittleEndian(block, (short)Math.Round(16384 * Math.Sin(turn * at)));
                BinaryPrimitives.WriteInt16LittleEndian(
                    block.AsSpan(2),
                    (short)Math.Round(16384 * Math.Sin(turn * (at + 1)))
                );
                // A sine obeys s[n] = 2 * cos(turn) * s[n-1] - s[n-2], with 16384 standing for 1.
                // The first weight has to stay below 32768 to fit 16 bits, so the tone must not
                // come too close to 0 Hz.
                BinaryPrimitives.WriteInt16LittleEndian(block.AsSpan(4), (short)Math.Round(16384 * 2 * Math.Cos(turn)));
                BinaryPrimitives.WriteInt16LittleEndian(block.AsSpan(6), -16384);
                writer.Write(block);
            }
        }
        return Sound.Get(name)!;
    }

    private static float[] Mix(float seconds)
    {
        var stereo = new float[2 * (int)(seconds * Rate)];
        Sound.Mix(stereo);
        // Keeps the even samples, which are one of the two channels.
        return [.. stereo.Where((_, i) => i % 2 == 0)];
    }

    /// <summary>
    /// 0.01 s holds more than four periods of a 440 Hz tone, so a full peak lies within it.
    /// </summary>
    private static double Loudest() => Mix(0.01f).Max(Math.Abs);

    /// <summary>The amplitude of a tone, and the RMS of everything else.</summary>
    private static (double Tone, double Others) Split(float[] heard, double hertz)
    {
        double sin = 0;
        double cos = 0;
        var turn = 2 * Math.PI * hertz / Rate;
        for (var i = 0; i < heard.Length; i++)
        {
            // Correlates with sine and cosine, since the phase is unknown; the factor 2 / length
            // turns each sum into an amplitude.
            sin += heard[i] * Math.Sin(turn * i) * 2 / heard.Length;
            cos += heard[i] * Math.Cos(turn * i) * 2 / heard.Length;
        }
        if (hertz >= Rate / 2)
            return (0, Math.Sqrt(heard.Average(x => x * x)));
        // The root of both squares is the amplitude whatever the phase. Taking the fitted wave
        // away sample by sample leaves noise, overtones and false tones.
        return (
            Math.Sqrt(sin * sin + cos * cos),
            Math.Sqrt(
                heard.Select((x, i) => Math.Pow(x - sin * Math.Sin(turn * i) - cos * Math.Cos(turn * i), 2)).Average()
            )
        );
    }
}
