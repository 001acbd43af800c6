using BenchmarkDotNet.Attributes;
using Libraries;

namespace Benchmarks.Foundation;

/// <summary>One frame's pass over 2,000 running timers, and 2,000 that start and stop within it.</summary>
[MemoryDiagnoser]
public class TimerBenchmarks : IHost
{
    private readonly CountdownTimer[] idle = [.. Enumerable.Range(0, 2000).Select(_ => new CountdownTimer(10))];
    private TimerManager? timers;
    private Action<float>? pass;

    [GlobalSetup]
    public void Start()
    {
        Host.Current = this;
        for (var i = 0; i < 2000; i++)
            new CountdownTimer(1e9f).Start();
    }

    [Benchmark]
    public void Tick() => pass!(1 / 60f);

    [Benchmark]
    public void StartAndStop()
    {
        foreach (var timer in idle)
            timer.Start();
        foreach (var timer in idle)
            timer.Stop();
        pass!(1 / 60f);
    }

    T IHost.Shared<T>() => (T)(object)(timers ??= new TimerManager());

    void IHost.EveryFrame(Action<float> pass) => this.pass = pass;

    void IHost.Report(Exception failure, object? about) => throw failure;
}
