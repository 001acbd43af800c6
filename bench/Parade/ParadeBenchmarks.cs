using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using Game.Battle.Parade;
using SkiaSharp;

namespace Benchmarks.Parade;

/// <summary>The battle as full as it ever gets: 100 monsters, 9 companions, 400 arrows in the air and the whole interface.</summary>
[MemoryDiagnoser]
public class ParadeBenchmarks
{
    /// <summary>So many arrows a frame keep about 400 in the air.</summary>
    private const int Monsters = 100,
        ArrowsAFrame = 17;

    private readonly SKNoDrawCanvas canvas = new(1280, 720);
    private readonly Random dice = new(1);
    private TestGame game = null!;
    private Stage stage = null!;

    [GlobalSetup]
    public void Gather()
    {
        game = new TestGame(Game.Boot.GameStart.Prepare);
        game.Seconds(2);
        stage = game.Get<Stage>();
        game.Get<Director>().Enabled = false; // no more than these
        for (var i = 0; i < Monsters; i++)
            stage.Bring($"m6_{i % 4}", "SFX/HitFlesh", 7 + i % 20 * 0.3f, i / 20 * 0.2f - 0.35f, int.MaxValue);
        for (var i = 0; i < 300; i++)
        {
            Step();
            Draw();
        }
    }

    [GlobalCleanup]
    public void End() => game.Dispose();

    [Benchmark]
    public void Step()
    {
        for (var i = 0; i < ArrowsAFrame; i++)
        {
            if (stage.Foe() is { } foe)
                stage.Shoot("Arrow", new Vector2(1, 3.5f), foe, 1 + dice.NextSingle());
        }
        game.App.Step(1 / 60f);
    }

    /// <summary>Our own work for a picture, without filling its pixels.</summary>
    [Benchmark]
    public void Draw() => game.App.Draw(canvas);
}
