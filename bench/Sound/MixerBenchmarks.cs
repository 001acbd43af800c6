/*
 * Times Sound.Mix while 32 sources play, once for each Pitch. The sources loop, so they do not run
 * out however often the benchmark repeats.
 */
using BenchmarkDotNet.Attributes;
using Engine;
using Sound = Engine.Sound;

namespace Benchmarks.Sounds;

/// <summary>Mixes the maximum number of voices for one second of sixty frames.</summary>
[MemoryDiagnoser]
public class MixerBenchmarks
{
    /// <summary>
    /// Holds a sixtieth of a second with two floats for each step of the rate: 48,000 a second
    /// would make 1,600 floats.
    /// </summary>
    private readonly float[] frame = new float[2 * Sound.Rate / 60];
    private TestGame game = null!;

    [Params(1, 1.1f)]
    public float Pitch { get; set; }

    [GlobalSetup]
    public void Play()
    {
        game = new TestGame();
        for (var i = 0; i < 32; i++)
        {
            var source = new SceneObject("source").Add<Source>();
            source.Clip = Sound.Get("SFX/CastleWheels");
            source.Loop = true;
            source.Pitch = Pitch;
            source.Play();
        }
    }

    [GlobalCleanup]
    public void End() => game.Dispose();

    [Benchmark]
    public void MixOneSecond()
    {
        for (var i = 0; i < 60; i++)
            Sound.Mix(frame);
    }
}
