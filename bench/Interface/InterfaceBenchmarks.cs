using BenchmarkDotNet.Attributes;
using Engine;
using SkiaSharp;

namespace Benchmarks.Interfaces;

/// <summary>Draws 200 outlined labels without a GPU, and lays out a list of 100 rows.</summary>
[MemoryDiagnoser]
public class InterfaceBenchmarks
{
    private readonly List<Label> labels = [];
    private TestGame game = null!;
    private SKSurface screen = null!;
    private Box list = null!;
    private int frame;

    [GlobalSetup]
    public void Build()
    {
        game = new TestGame();
        screen = SKSurface.Create(new SKImageInfo(1280, 720));
        var canvas = new SceneObject("canvas").Add<Canvas>().Object;
        for (var i = 0; i < 200; i++)
        {
            var label = new SceneObject("label", canvas).Add<Label>();
            label.Box.Size = new(60, 20);
            label.Box.Place = new(i % 20 * 62 - 600, i / 20 * 30 - 150);
            label.FontSize = 14;
            label.Outline = Outline.Full;
            labels.Add(label);
        }
        list = new SceneObject("list", canvas).Add<Column>().Object.GetOrAdd<Box>();
        list.Object.SetActive(false);
        for (var i = 0; i < 100; i++)
        {
            var row = new SceneObject("row", list.Object).Add<Row>().Object;
            for (var j = 0; j < 5; j++)
                new SceneObject("text", row).Add<Label>().Text = "Attack bonus";
        }
        Change();
        for (var i = 0; i < 10; i++)
            Draw();
    }

    [GlobalCleanup]
    public void End()
    {
        screen.Dispose();
        game.Dispose();
    }

    [Benchmark]
    public void LabelsThatStand() => Draw();

    [Benchmark]
    public void LabelsThatChange()
    {
        Change();
        Draw();
    }

    [Benchmark]
    public void ListThatGrows()
    {
        list.Size = new(400 + frame++ % 7, 2000);
        foreach (var row in list.Object.Children)
            _ = row.Children[4].Position;
    }

    private void Change()
    {
        frame++;
        for (var i = 0; i < labels.Count; i++)
            labels[i].Number("{0:,} / {1}", 1000 + i + frame % 100, 5);
    }

    private void Draw() => game.App.Draw(screen.Canvas);
}
