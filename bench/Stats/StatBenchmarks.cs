using BenchmarkDotNet.Attributes;
using Engine;
using Game;
using Game.Tests;

namespace Benchmarks.Stats;

/// <summary>
/// What a held upgrade button costs: every source of a player who owns nearly everything, and battle power.
/// </summary>
[MemoryDiagnoser]
public class StatBenchmarks
{
    private TestGame game = null!;

    [GlobalSetup]
    public void Start()
    {
        game = new TestGame(Players.Veteran);
        game.Frames(2);
    }

    [GlobalCleanup]
    public void End() => game.Dispose();

    [Benchmark]
    public void Recalculate() => GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
}
