using BenchmarkDotNet.Attributes;
using Engine;
using Game;

namespace Benchmarks.Quests;

/// <summary>What missions and badges add to every kill.</summary>
[MemoryDiagnoser]
public class KillBenchmarks
{
    private TestGame game = null!;

    [GlobalSetup]
    public void Start()
    {
        game = new TestGame();
        DB_PlayerGameData.Ins.nowQuestNum.Value = 100;
        RedDotManager.Instance.Init();
    }

    [GlobalCleanup]
    public void End() => game.Dispose();

    [Benchmark]
    public void EvaluateGroup() => RedDotManager.Instance.ForceEvaluateAll(Define.RedDotType.QuestChange);

    [Benchmark]
    public void ReportKill() => Missions.Report(Deed.KillMonster);
}
