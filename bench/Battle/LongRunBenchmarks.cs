using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks.Battle;

/// <summary>What a player waits for, and what hours cost.</summary>
[MemoryDiagnoser]
[SimpleJob(launchCount: 1, warmupCount: 1, iterationCount: 5, invocationCount: 1)]
public class LongRunBenchmarks
{
    /// <summary>To the first picture of the battle, with all that has to be read for it.</summary>
    [Benchmark]
    public void Start()
    {
        var content = new ContentStore(ContentStore.Open().Folder);
        using var game = new TestGame(o =>
        {
            o.Content = content;
            Game.Boot.GameStart.Prepare(o);
        });
        game.Frames();
        using var picture = game.Picture();
    }

    /// <summary>Ten minutes of idle farming without anybody looking.</summary>
    [Benchmark]
    public void TenMinutes()
    {
        using var game = new TestGame(Game.Tests.Players.Veteran);
        game.Seconds(600);
    }
}
