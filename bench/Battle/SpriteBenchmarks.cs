using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using SkiaSharp;

namespace Benchmarks.Battle;

/// <summary>
/// 5,000 sprites that all move and turn, each an object of its own: the usual measure of a 2D library.
/// </summary>
[MemoryDiagnoser]
public class SpriteBenchmarks
{
    private const int Count = 5000;

    private readonly SKNoDrawCanvas canvas = new(1280, 720);
    private readonly SceneObject[] sprites = new SceneObject[Count];
    private TestGame game = null!;
    private float time;

    [GlobalSetup]
    public void Scatter()
    {
        game = new TestGame();
        var world = new SceneObject("world").Add<World>();
        for (var i = 0; i < Count; i++)
        {
            sprites[i] = new SceneObject("sprite", world.Object);
            sprites[i].Add<SpriteView>().Sprite = Sprites.Get("fx_star");
        }
        Frame();
    }

    [GlobalCleanup]
    public void End() => game.Dispose();

    /// <summary>Moves them all, steps and draws.</summary>
    [Benchmark]
    public void Frame()
    {
        time += 1 / 60f;
        for (var i = 0; i < Count; i++)
        {
            sprites[i].LocalPosition = new Vector2(i % 100 * 0.12f - 6 + MathF.Sin(time + i), i / 100 * 0.13f - 3.2f);
            sprites[i].LocalAngle = time * 90 + i;
        }
        game.App.Step(1 / 60f);
        game.App.Draw(canvas);
    }
}
