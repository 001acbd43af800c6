using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using Engine.Tests;
using SkiaSharp;

namespace Benchmarks.Drawing;

/// <summary>The CPU cost of our draw calls. The GPU's work is flushed between iterations and not measured.</summary>
[MemoryDiagnoser]
[SimpleJob(invocationCount: 1, warmupCount: 400, iterationCount: 200)]
public class DrawingBenchmarks
{
    private const int Quads = 5000;

    private readonly Sprite[] sprites = new Sprite[2];
    private readonly Matrix3x2[] places =
    [
        .. Enumerable
            .Range(0, Quads)
            .Select(i =>
                Matrix3x2.CreateScale(0.02f)
                * Matrix3x2.CreateRotation(i)
                * Matrix3x2.CreateTranslation(i % 128, i / 128)
            ),
    ];
    private OffscreenGl gl = null!;
    private SKSurface surface = null!;
    private Painter painter = null!;
    private TestGame game = null!;

    [GlobalSetup]
    public void Open()
    {
        gl = OffscreenGl.Open() ?? throw new PlatformNotSupportedException("There is no GL here.");
        surface = SKSurface.Create(gl.Skia, true, new SKImageInfo(128, 72));
        painter = new Painter(surface.Canvas);
        game = new TestGame();
        game.Device.Size = new Vector2(128, 72);
        sprites[0] = Sprites.Get("icon_gold")!;
        sprites[1] = Sprites.Get("arrow")!;
        Field();
        game.Seconds(2);
    }

    [IterationCleanup]
    public void CarryOut() => surface.Flush();

    [GlobalCleanup]
    public void Close()
    {
        game.Dispose();
        painter.Dispose();
        surface.Dispose();
        gl.Dispose();
    }

    [Benchmark]
    public void FiveThousandQuadsInOneCall() => Draw(pages: 1);

    [Benchmark]
    public void FiveThousandQuadsInFiftyCalls() => Draw(pages: 50);

    /// <summary>Four layers of scenery, 600 sprites in order of their height, 40 trails and 300 particles.</summary>
    [Benchmark]
    public void Battlefield() => game.App.Draw(surface.Canvas);

    [Benchmark]
    public void BattlefieldStep() => game.App.Step(1 / 60f);

    private void Draw(int pages)
    {
        var look = new Look(Color.White);
        for (var i = 0; i < Quads; i++)
            painter.Quad(sprites[i * pages / Quads % 2], places[i], look);
        _ = painter.Canvas; // closes the last batch
    }

    private static void Field()
    {
        var world = new SceneObject("field").Add<World>();
        world.SortByHeight = true;
        foreach (var layer in new[] { "sky", "far", "near", "ground" })
        {
            var backdrop = new SceneObject(layer, world.Object).Add<Backdrop>();
            backdrop.Sprite = Sprites.Get("bg1_" + layer);
            backdrop.Endless = true;
            backdrop.Order = -1;
        }
        for (var i = 0; i < 600; i++)
        {
            var view = new SceneObject("thing", world.Object).Add<SpriteView>();
            view.Sprite = Sprites.Get("icon_gold");
            view.Object.Position = new Vector2(i % 40 * 0.3f - 6, i % 17 * 0.3f - 3);
            view.Object.LocalAngle = i;
            if (i % 15 == 0)
                view.Object.Add<Trail>();
        }
        var sparks = new SceneObject("sparks", world.Object).Add<Particles>();
        sparks.Loop = true;
        sparks.Warm = true;
        sparks.Rate = 300;
        sparks.Speed = new Vector2(3);
        sparks.Order = 1;
        sparks.Play();
    }
}
