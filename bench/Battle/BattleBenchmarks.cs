using BenchmarkDotNet.Attributes;
using Engine;
using Game.Battle;
using Game.Tests;
using SkiaSharp;

namespace Benchmarks.Battle;

/// <summary>A veteran's idle farming with 100 monsters on the field, and the whole interface.</summary>
[MemoryDiagnoser]
public class BattleBenchmarks
{
    private const int MonsterCount = 100;

    private readonly SKNoDrawCanvas canvas = new(1280, 720);
    private TestGame game = null!;

    [GlobalSetup]
    public void FillTheField()
    {
        game = new TestGame(Players.Veteran);
        game.Frames();
        SpawnManager.Instance.GlobalMaxMonsterCount = MonsterCount;
        SpawnManager.Instance.GlobalSpawnDelay = 0.01f;
        Battlefield.Instance.castle.Entity.Invincibility = true;
        for (var i = 0; i < 600; i++)
        {
            Step();
            Draw();
        }
    }

    [GlobalCleanup]
    public void End() => game.Dispose();

    [Benchmark]
    public void Step() => game.App.Step(1 / 60f);

    /// <summary>Our own work for a picture, without filling its pixels.</summary>
    [Benchmark]
    public void Draw() => game.App.Draw(canvas);
}
