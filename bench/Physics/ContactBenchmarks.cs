using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks.Contacts;

/// <summary>400 moving arrows against 100 moving monsters.</summary>
[MemoryDiagnoser]
public class ContactBenchmarks
{
    private readonly Random random = new(1);
    private readonly List<Collider> found = [];
    private TestGame game = null!;
    private World world = null!;

    [GlobalSetup]
    public void Gather()
    {
        game = new TestGame();
        world = new SceneObject("world").Add<World>();
        for (var i = 0; i < 400; i++)
            Put(kind: 1, seeks: 2, 0.1f, speed: 0.001f);
        for (var i = 0; i < 100; i++)
            Put(kind: 2, seeks: 0, 0.3f, speed: -0.001f);
        game.Frames();
    }

    [GlobalCleanup]
    public void End() => game.Dispose();

    [Benchmark]
    public void Step() => game.App.Step(1 / 60f);

    [Benchmark]
    public int AskForCircle() => Overlap.Circle(world, Vector2.Zero, 1, 2, found);

    private void Put(uint kind, uint seeks, float radius, float speed)
    {
        var thing = new SceneObject("thing", world.Object)
        {
            Position = new Vector2(random.NextSingle() * 16 - 8, random.NextSingle() * 3),
        };
        thing.Add<Body>().Velocity = new Vector2(speed, 0);
        var collider = thing.Add<Collider>();
        collider.Shape = Shape.Circle(radius);
        collider.Kind = kind;
        collider.Seeks = seeks;
    }
}
