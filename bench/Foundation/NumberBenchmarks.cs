using BenchmarkDotNet.Attributes;
using Engine;
using Game;

namespace Benchmarks.Foundation;

/// <summary>The cost of formatting and computing damage numbers.</summary>
[MemoryDiagnoser]
public class NumberBenchmarks
{
    private readonly ChangeUnit change = new();
    private readonly char[] text = new char[UnitText.Longest];
    private double damage = 1234567.8;
    private readonly BigNumber score = new(1.2345, 30);
    private readonly BigNumber hit = new(9.8765, 24);
    private TestGame game = null!;

    /// <summary>Numbers are written in the game's language.</summary>
    [GlobalSetup]
    public void StartGame() => game = new TestGame();

    [GlobalCleanup]
    public void EndGame() => game.Dispose();

    [Benchmark]
    public BigNumber Add() => score + hit;

    [Benchmark]
    public BigNumber Multiply() => score * hit;

    [Benchmark]
    public BigNumber FromDouble() => BigNumber.FromDouble(damage);

    [Benchmark]
    public int WriteBigNumber() => score.Write(text, 2);

    [Benchmark]
    public int WriteDamage() => change.GetShort(damage, 2).Length;

    [Benchmark]
    public int WriteSmallDamage() => change.GetShort(87.5, 2).Length;
}
