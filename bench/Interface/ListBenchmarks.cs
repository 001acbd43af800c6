using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;

namespace Benchmarks.Interfaces;

/// <summary>A frame of scrolling through 10,000 rows of text, and filling such a list.</summary>
[MemoryDiagnoser]
public class ListBenchmarks
{
    private readonly SampleDynamicScrollViewData[] rows =
    [
        .. Enumerable
            .Range(1, 10_000)
            .Select(n => new SampleDynamicScrollViewData($"{n}. Somebody defeated the boss of this stage")),
    ];
    private TestGame game = null!;
    private SampleDynamicScrollView list = null!;
    private Scroll scroll = null!;

    [GlobalSetup]
    public void Build()
    {
        game = new TestGame();
        Engine.Templates.Find("ScrollList")!.Create(new SceneObject("canvas").Add<Canvas>().Object);
        game.Frames(2);
        list = Scenes.Find<SampleDynamicScrollView>()!;
        scroll = list.Object.Get<Scroll>()!;
        Fill();
    }

    [GlobalCleanup]
    public void End() => game.Dispose();

    [Benchmark]
    public void ScrolledFrame()
    {
        scroll.Content.Place = new Vector2(0, (scroll.Content.Place.Y + 37) % 300_000);
        game.App.Step(1 / 60f);
    }

    [Benchmark]
    public void Fill()
    {
        list.ResetData();
        foreach (var row in rows)
            list.AddData(row, row == rows[^1], false);
    }
}
