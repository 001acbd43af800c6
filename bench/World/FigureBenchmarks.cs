/*
 * Times the stepping and the drawing of 110 walking skeletons separately. The setup runs one
 * frame, so that Draw has a scene already stepped. The canvas discards what is drawn.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using SkiaSharp;

namespace Benchmarks.Figures;

/// <summary>A full battlefield of walking figures: the CPU work for one frame, without rasterizing.</summary>
[MemoryDiagnoser]
public class FigureBenchmarks
{
    private readonly SKNoDrawCanvas canvas = new(1280, 720);
    private TestGame game = null!;

    [GlobalSetup]
    public void Gather()
    {
        game = new TestGame();
        var world = new SceneObject("world").Add<World>();
        for (var i = 0; i < 110; i++)
        {
            var figure = new SceneObject("figure", world.Object).Add<Skeleton>();
            // The first ten are z00 to z09; the other hundred take m3_0 to m3_3 in turn.
            figure.Data = Skeletons.Get(i < 10 ? $"z{i:00}" : $"m3_{i % 4}");
            // Ten rows of eleven: x runs from -5 to 5, y from -3 to 0.6.
            figure.Object.Position = new Vector2(i % 11 - 5, i / 11 * 0.4f - 3);
            figure.Play("walk", loop: true);
        }
        game.Frames();
    }

    [GlobalCleanup]
    public void End() => game.Dispose();

    [Benchmark]
    public void Step() => game.App.Step(1 / 60f);

    [Benchmark]
    public void Draw() => game.App.Draw(canvas);
}
