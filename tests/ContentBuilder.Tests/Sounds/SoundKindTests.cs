/*
 * Builds small sound sources with SoundKind and checks either the messages it gives or the baked
 * clip as the engine's mixer plays it. Write puts a source in place, Messages or Build runs the
 * kind over it, and Baked is the folder from which a TestGame then loads the result. The last test
 * builds nothing: it mixes the game's own baked sounds one after another. Mixed buffers are
 * interleaved stereo, so neighbouring samples of one channel lie two floats apart.
 */
using ContentBuilder.Sounds;
using Engine;
using Xunit;

public sealed class SoundKindTests : ContentFixture
{
    private const string Harp = "layer string\n  pluck ring=1";
    private const string Tune =
        "tempo 120\nroom 1.5\nvoice harp Harp room=0.5\nsection A\nchords G | D\nharp 1 2 3 4\norder A";

    [Theory]
    [InlineData("SFX/Hit.sound", "loudness -30\nlayer\n  sine 400>200", 3, "'400>200' is no curve; write 400>90/0.1")]
    [InlineData(
        "SFX/Hit.sound",
        "layer\n  noise pink\n  env 0.01 0.2\n  lowpass 90000",
        4,
        "'lowpass': 90000 lies outside 20 to 16000"
    )]
    [InlineData(
        "SFX/Hit.sound",
        "layer\n  noise pink\n\nlayer\n  pluck",
        1,
        "only plucked and struck layers end by themselves: this one needs an 'env'"
    )]
    [InlineData("SFX/Hit.sound", "play Harp H5@0", 1, "'H5@0' is no note; write C5@0.1")]
    [InlineData("BGM/Song.tune", "voice lead Kazoo", 1, "there is no instrument 'Kazoo'")]
    [InlineData("BGM/Song.tune", "voice harp Harp pitch=2", 1, "'voice' has no option 'pitch'")]
    [InlineData(
        "BGM/Song.tune",
        "voice harp Harp\nsection A\nchords G | D\nharp D5 X4 | 1",
        4,
        "'X4' is no note, chord tone or pattern"
    )]
    [InlineData(
        "BGM/Song.tune",
        "voice harp Harp\nsection A\nchords G | D\nharp 1 | 2 | 3\norder A",
        4,
        "3 bars do not fill the section's 2"
    )]
    public void Mistakes_are_told_with_file_and_line(string file, string text, int line, string message)
    {
        // The rows that play or voice Harp need this instrument, otherwise the missing instrument
        // would be the mistake that is told.
        Write("sounds/Instruments/Harp.sound", Harp);
        Write("sounds/" + file, text);
        Assert.Equal([$"sounds/{file}({line}): error CONTENT: {message}"], Messages(new SoundKind()));
    }

    [Fact]
    public void A_tune_loops_without_a_seam_and_is_the_same_in_every_build()
    {
        Write("sounds/Instruments/Harp.sound", Harp);
        Write("sounds/BGM/Song.tune", Tune);
        Assert.Empty(Build(new SoundKind()));
        var first = File.ReadAllBytes(Path.Combine(Baked, "sounds/BGM/Song"));

        using (var game = new TestGame(options => options.Content = new ContentStore(Baked)))
        {
            var source = new SceneObject("music").Add<Source>();
            (source.Clip, source.Loop) = (Sound.Get("BGM/Song"), true);
            source.Play();
            // Two bars of four beats at 120 beats a minute: 8 beats of 0.5 s make 4 s.
            Assert.Equal(4, source.Clip!.Length, 0.001);
            // Two channels for 8 s, which is two rounds of the 4 s tune, so the second half of the
            // buffer has to repeat the first exactly.
            var heard = new float[2 * 8 * Sound.Rate];
            Sound.Mix(heard);
            var (round, seam) = (heard.Length / 2, Sound.Rate / 50);
            Assert.InRange(heard.Max(Math.Abs), 0.01, 0.9);
            Assert.Equal(heard[..round], heard[round..]);

            // What rang when the tune ended goes on ringing: its start is no quieter than any other bar's.
            double Jump(int at) => Enumerable.Range(at, seam).Max(i => Math.Abs(heard[i] - heard[i - 2]));
            // Both windows begin half a seam early, so that they straddle the place they test: the
            // loop point in the one, the start of the second bar, at a quarter of the buffer, in
            // the other.
            Assert.InRange(Jump(round - seam / 2), 0, 1.5 * Jump(round / 2 - seam / 2));
        }

        // The added line changes the source but not the music, so the baked bytes have to stay the
        // same.
        Write("sounds/BGM/Song.tune", Tune + "\n# Nothing new.");
        Assert.Empty(Build(new SoundKind()));
        Assert.Equal(first, File.ReadAllBytes(Path.Combine(Baked, "sounds/BGM/Song")));
    }

    /// <summary>The game's own sounds, as its build baked them.</summary>
    [Fact]
    public void No_sound_of_the_game_clips_clicks_or_stands_out()
    {
        using var game = new TestGame();
        var root = Path.Combine(game.App.Content.Folder, "sounds");
        // Faults are gathered and asserted once at the end, so one run names every sound that
        // needs work.
        var faults = new List<string>();
        foreach (var file in Directory.GetFiles(root, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(root, file).Replace('\\', '/');
            var source = new SceneObject(name).Add<Source>();
            source.Clip = Sound.Get(name);
            source.Play();
            // Exactly one pass of the clip: its seconds times the rate, rounded to whole samples,
            // for two channels.
            var stereo = new float[2 * (int)MathF.Round(source.Clip!.Length * Sound.Rate)];
            Sound.Mix(stereo);
            source.Stop();
            // This output is thrown away, so that what the mixer may still give of the stopped
            // sound does not run into the next one's measurement.
            Sound.Mix(new float[4096]);
            var peak = stereo.Max(Math.Abs);
            if (peak is < 0.005f or > 0.86f)
                faults.Add($"{name}: peak {peak}");
            if (name.StartsWith("BGM/", StringComparison.Ordinal) && source.Clip.Length < 100)
                faults.Add($"{name}: comes round after {source.Clip.Length} s");
            if (Math.Abs(stereo.Average()) > 0.003)
                faults.Add($"{name}: offset {stereo.Average()}");
            // Starts at 2 because each sample is compared with the one before it in the same
            // channel.
            var steepest = Enumerable.Range(2, stereo.Length - 2).Max(i => Math.Abs(stereo[i] - stereo[i - 2]));
            // stereo[^2] is the last sample of the channel that stereo[0] begins. A jump from end
            // to start is a fault only if it is steeper than every step within the sound itself.
            if (Math.Abs(stereo[0] - stereo[^2]) > steepest)
                faults.Add($"{name}: clicks from its end {stereo[^2]} to silence or its start {stereo[0]}");
        }
        Assert.Empty(faults);
    }
}
