/*
 * Checks shape overlap, contact reports and spatial queries against a small scene. Put builds an
 * object with a recorder and a collider under one world, and the recorder turns contact calls into
 * lines of the shared log, such as "arrow meets m2". The tests then move, switch or end colliders,
 * let the game run frames and compare the log, order included. Contacts reach the log while frames
 * run, whereas the Overlap calls answer at once from the present positions.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests.Physics;

public sealed class PhysicsTests : IDisposable
{
    /// <summary>
    /// Kinds are single bits, so that a mask can join them: Monster | Arrow is 3 and finds both.
    /// </summary>
    private const uint Arrow = 1;
    private const uint Monster = 2;
    private const uint Castle = 4;

    /// <summary>
    /// Field initializers run from top to bottom, so the game exists before the first scene object
    /// is made.
    /// </summary>
    private readonly TestGame game = new();
    private readonly SceneObject world = new("world");
    private readonly List<string> log = [];

    public PhysicsTests() => world.Add<Engine.World>();

    public void Dispose() => game.Dispose();

    private sealed class ContactRecorder : Component, IContact
    {
        /// <summary>
        /// Null until Put sets it, so a contact on a recorder added in another way would throw.
        /// </summary>
        public Action<string, Collider> Record = null!;

        public void OnContact(Collider other) => Record("meets", other);

        public void OnContactEnd(Collider other) => Record("leaves", other);
    }

    /// <summary>
    /// Only arrows are given seeks in these tests, and only they appear as the subject in the
    /// expected logs: the seeking side is told of a contact, while a collider with seeks 0 logs
    /// nothing.
    /// </summary>
    private Collider Put(string name, uint kind, Shape shape, Vector2 at, uint seeks = 0, SceneObject? under = null)
    {
        var thing = new SceneObject(name, under ?? world) { Position = at };
        var recorder = thing.Add<ContactRecorder>();
        recorder.Record = (what, other) => log.Add($"{name} {what} {other.Object.Name}");
        var collider = thing.Add<Collider>();
        collider.Kind = kind;
        collider.Shape = shape;
        collider.Seeks = seeks;
        return collider;
    }

    /// <summary>
    /// The circle has radius 1, the box half sides of 1 and the capsule a half length of 2. Two
    /// circles at (1.5, 1.5) are 2.12 apart, more than 2. A box turned by 45 degrees reaches 1.41
    /// along x, so 1 + 1.41 covers 2.2, but in the diagonal it reaches just 1 and misses at (1.9,
    /// 1.9). A capsule turned by 90 degrees reaches 1 along x, so the limit falls from 4 to 3.
    /// </summary>
    [Theory]
    [InlineData("circle", "circle", 1.9f, 0, 0, true)]
    [InlineData("circle", "circle", 1.5f, 1.5f, 0, false)]
    [InlineData("circle", "box", 1.9f, 0, 0, true)]
    [InlineData("circle", "box", 1.8f, 1.8f, 0, false)]
    [InlineData("box", "box", 1.9f, 1.9f, 0, true)]
    [InlineData("box", "box", 2.2f, 0, 0, false)]
    [InlineData("box", "box", 2.2f, 0, 45, true)]
    [InlineData("box", "box", 1.9f, 1.9f, 45, false)]
    [InlineData("capsule", "capsule", 3.9f, 0, 0, true)]
    [InlineData("capsule", "capsule", 4.1f, 0, 0, false)]
    [InlineData("capsule", "capsule", 2.9f, 0, 90, true)]
    [InlineData("capsule", "capsule", 3.1f, 0, 90, false)]
    [InlineData("capsule", "circle", 2.5f, 1.5f, 0, false)]
    public void Shapes_overlap_as_they_look(string first, string second, float x, float y, float angle, bool overlap)
    {
        Shape Named(string name) =>
            Shape.Parse(
                name switch
                {
                    "circle" => "circle 1",
                    "box" => "box 2 2",
                    _ => "capsule 4 2",
                },
                null
            );
        var one = Put("one", Arrow, Named(first), new Vector2(5, 5));
        var other = Put("other", Monster, Named(second), new Vector2(5 + x, 5 + y));
        other.Object.Angle = angle;
        var found = new List<Collider>();
        // Asked from both sides, as each pair of shapes must give the same answer in either order.
        Assert.Equal(overlap ? 1 : 0, Overlap.Of(one, Monster, found));
        Assert.Equal(overlap ? 1 : 0, Overlap.Of(other, Arrow, found));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fast_arrow_hits_every_monster_on_its_way_even_in_a_slow_frame(bool byCode)
    {
        for (var x = 2; x <= 8; x += 2)
            Put($"m{x}", Monster, Shape.Circle(0.3f), new Vector2(x, 0));
        var arrow = Put("arrow", Arrow, Shape.Circle(0.1f), Vector2.Zero, seeks: Monster);
        game.Frames();
        if (byCode)
            arrow.Object.Position = new Vector2(10, 0);
        else
            arrow.Object.Add<Body>().Velocity = new Vector2(20, 0);
        // The frame lasts 0.1 s, times 5 is 0.5 s of game time, and at speed 20 that is 10 units.
        // The arrow thus passes four monsters in one step and ends beyond the last, which it
        // touches up to x = 8.4, so even m8 is left again.
        Time.Scale = 5;
        game.Frames(1, 0.1f);
        Assert.Equal(10, arrow.Object.Position.X, 3);
        Assert.Equal(
            [
                "arrow meets m2",
                "arrow leaves m2",
                "arrow meets m4",
                "arrow leaves m4",
                "arrow meets m6",
                "arrow leaves m6",
                "arrow meets m8",
                "arrow leaves m8",
            ],
            log
        );
    }

    [Fact]
    public void A_collider_switched_off_and_on_reports_all_inside_as_new()
    {
        var monster = Put("monster", Monster, Shape.Box(2, 2), Vector2.Zero);
        // Covers the same place as the monster but is not in the arrow's mask, so it must never
        // show up in the log.
        Put("castle", Castle, Shape.Box(2, 2), Vector2.Zero);
        var arrow = Put("arrow", Arrow, Shape.Circle(0.1f), Vector2.Zero, seeks: Monster);
        game.Frames(3);
        Assert.Equal(["arrow meets monster"], log);
        foreach (var again in new[] { arrow, monster })
        {
            log.Clear();
            // Off and on within one frame logs nothing by itself. The next frames report the
            // monster once more as met, with no "leaves" before it, whichever side was switched.
            again.Enabled = false;
            again.Enabled = true;
            Assert.Empty(log);
            game.Frames(2);
            Assert.Equal(["arrow meets monster"], log);
        }
        log.Clear();
        // Switching off the met object gives no "leaves" either.
        monster.Object.SetActive(false);
        game.Frames(2);
        Assert.Empty(log);
    }

    [Fact]
    public void An_arrow_that_ends_at_its_first_hit_hits_nothing_more()
    {
        Put("near", Monster, Shape.Circle(1), new Vector2(1, 0));
        Put("far", Monster, Shape.Circle(1), new Vector2(1.5f, 0));
        var arrow = Put("arrow", Arrow, Shape.Circle(1), Vector2.Zero, seeks: Monster);
        // Added behind the logging action, so the line is written first and the arrow then goes
        // inactive in the middle of its own contact call. Both monsters overlap it, at distances 1
        // and 1.5 with radii that sum to 2.
        arrow.Object.Get<ContactRecorder>()!.Record += (_, _) => arrow.Object.SetActive(false);
        game.Frames(2);
        Assert.Equal(["arrow meets near"], log);
    }

    [Fact]
    public void Queries_see_this_moment_in_one_space_only()
    {
        var other = new SceneObject("other world");
        other.Add<Engine.World>();
        var first = Put("first", Monster, Shape.Circle(1), new Vector2(50, 0));
        Put("second", Monster, Shape.Circle(1), Vector2.Zero);
        Put("elsewhere", Monster, Shape.Circle(1), Vector2.Zero, under: other);
        Put("arrow", Arrow, Shape.Circle(1), Vector2.Zero, seeks: Monster);
        // Moved from 50 to 1.5 with no frame in between: the queries below find it only if they
        // read the current position.
        first.Object.Position = new Vector2(1.5f, 0);
        var space = world.Get<Engine.World>();
        var found = new List<Collider>();
        string Names() => string.Join(' ', found.Select(f => f.Object.Name));
        Overlap.Circle(space, Vector2.Zero, 1, Monster, found);
        Assert.Equal("first second", Names());
        // Three colliders match this mask, and max stops the search after one. The list is reused,
        // and the names show that a query replaces what it held.
        Overlap.Circle(space, Vector2.Zero, 1, Monster | Arrow, found, max: 1);
        Assert.Equal("first", Names());
        Overlap.Point(space, new Vector2(0.9f, 0), Monster, found);
        Assert.Equal("first second", Names());
        // The vectors are centre and size: the capsule spans x from -5.5 to -0.5, so it touches
        // second, which begins at -1, but not first, which begins at 0.5.
        Overlap.Capsule(space, new Vector2(-3, 0), new Vector2(5, 1), Monster, found);
        Assert.Equal("second", Names());
        game.Frames();
        // The contact at distance 0 comes before the one at 1.5, although the queries list first
        // ahead of second.
        Assert.Equal(["arrow meets second", "arrow meets first"], log);
    }
}
