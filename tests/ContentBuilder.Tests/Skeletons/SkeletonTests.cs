/*
 * Bakes a small rig with its drawings and plays it in a TestGame, checking places, animation
 * timing, blending, skins, ground speed and the mistakes reported for broken files. The
 * constructor writes the shared content; a test may change it before Make builds it, starts the
 * game and puts one figure at the world's origin. The helpers Turn, After and At then read that
 * game through the field. Lengths in the drawings are 100 to a world unit, with x = 240 as the
 * figure's middle and y = 440 as the ground.
 */
using System.Numerics;
using ContentBuilder;
using Engine;
using Engine.Tests;
using SkiaSharp;
using Xunit;

public sealed class SkeletonTests : ContentFixture
{
    // A body with one arm that points forward, and a leg of 100.
    private const string Rig = """
        {
          "parts": { "leg": "all", "body": "all", "arm": "body", "hat": "body" },
          "points": { "point": "weapon arm" },
          "animations": {
            "wave": { "seconds": 1, "arm": "turn 0:0 100:90/linear" },
            "walk": { "seconds": 1, "cycle": true, "leg": "turn 0:30 50:-30/linear 100:30" },
            "still": { "seconds": 0.5, "arm": "turn 0" },
            "hop": { "seconds": 1, "cycle": true, "held": true,
                "all": "x 0:20 50:-20/linear 100:20, y 50:0 75:40 100:0" },
            "fall": { "seconds": 1, "held": true, "all": "turn 0:0 50:-90" }
          }
        }
        """;

    /// <summary>
    /// Null until Make has run, so the helpers that read it may be called only after that.
    /// </summary>
    private TestGame? game;

    public SkeletonTests()
    {
        Write("art/places.xml", """<Places><Place drawings="*" set="figure" page="all" pixels="1" /></Places>""");
        Draw("imp_leg", "230 340 20 100", "240 340", "#000");
        Draw("imp_body", "200 240 80 100", "240 340", "#ff0000");
        Draw("imp_arm", "280 300 100 20", "280 310", "#0000ff");
        Draw("cap_hat", "200 200 80 40", "240 240", "#00ff00");
        Write("skeletons/rigs/walker.json", Rig);
        // The entry "usual" supplies what the others leave out, so the empty "imp" still has a rig
        // and skins. "cap_1-2" stands for two skins, cap_1 and cap_2.
        Write(
            "skeletons/monsters.json",
            """
            {
              "usual": { "rig": "walker", "scale": 1, "skins": { "bare": "", "cap_1-2": "cap" } },
              "imp": {},
              "pmi": { "drawings": "imp", "faces": "left" },
              "egg": { "drawings": "imp", "parts": "body" }
            }
            """
        );
    }

    public override void Dispose()
    {
        // The game goes first, because its content lies in the folder that the base class deletes.
        game?.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_line_and_its_drawings_make_a_figure_that_stands_on_its_place()
    {
        var imp = Make("imp");
        // From the top of the body at 240 down to the foot at 440. The hat belongs to a skin and
        // does not count.
        Assert.Equal(200, imp.Data!.Height);
        Assert.Equal(["bare", "cap_1", "cap_2"], imp.Data.Skins);
        imp.Object.Position = new Vector2(1, 2);
        // Bone gives the middle of the drawing, not its pivot: the arm's middle is (330, 310), so
        // (330 - 240, 440 - 310) / 100 = (0.9, 1.3), plus the object's (1, 2).
        Near(new Vector2(1.9f, 3.3f), imp.Bone("arm"));
        Near(new Vector2(1.9f, 3.3f), imp.Bone("point"));
        Assert.Null(imp.Bone("tail"));
        imp.Mirrored = true;
        imp.Shift = new Vector2(0, 0.5f);
        // Mirroring turns the arm's 0.9 into -0.9 around the object, 1 - 0.9 = 0.1, and the shift
        // adds 0.5 to the height.
        Near(new Vector2(0.1f, 3.8f), imp.Bone("arm"));
    }

    [Fact]
    public void An_entry_shows_its_start_plus_its_time_looped_or_held_or_backwards()
    {
        var imp = Make("imp");
        Assert.Equal(1, imp.Length("wave"));
        var entry = imp.Play("wave", loop: false)!;
        After(0.5f, 45);
        imp.Speed = 2;
        // The figure's speed scales its entries: 0.5 + 0.1 * 2 = 0.7 of the way to 90 degrees is
        // 63.
        After(0.1f, 63);
        After(1, 90);
        entry.Loop = true;
        // After 30 days a float could only step by a quarter of a second and would swallow single
        // frames, so the time has to be kept as a double.
        entry.Time = TimeSpan.FromDays(30).TotalSeconds;
        After(0.25f, 45);
        (entry.Time, entry.Start, entry.End, entry.Speed) = (0.3f, 0.5f, 0.75f, 0);
        // Looping runs within Start and End, here 0.25 long: 0.3 wraps to 0.05, and (0.5 + 0.05) *
        // 90 = 49.5.
        After(0.1f, 49.5f);
        (entry.Time, entry.Loop, entry.Speed) = (0.25f, false, -0.5f);
        // Backwards, with both speeds multiplied: 0.25 - 0.1 * 2 * 0.5 = 0.15, so 0.65 * 90 =
        // 58.5. Without a loop it then stops at Start, 45 degrees.
        After(0.1f, 58.5f);
        After(1, 45);
    }

    [Fact]
    public void One_track_plays_one_animation_and_queues_the_next()
    {
        var imp = Make("imp");
        Assert.Null(imp.Play("dance", loop: true));
        var first = imp.Play("wave", loop: false)!;
        game!.Seconds(0.5f);
        Assert.Null(imp.Play("dance", loop: true));
        // An unknown name has left the running entry alone, and Loop returns that entry instead of
        // starting it over. Play, at the end of this test, does start over.
        Assert.Same(first, imp.Loop("wave"));
        Assert.Equal(0.5f, first.Time, 3);
        Assert.True(imp.TryPlay(true, "run", "walk", "wave"));
        Assert.Equal("walk", imp.CurrentName);

        imp.Play("wave", loop: false);
        imp.Queue("still", loop: false);
        // The delay counts from the start of "still", not its end: that begins at 1 second and
        // would last until 1.5, but "walk" takes over at 1.25.
        imp.Queue("walk", loop: true, delay: 0.25f);
        game.Seconds(0.9f);
        Assert.Equal("wave", imp.CurrentName);
        game.Seconds(0.15f);
        Assert.Equal("still", imp.CurrentName);
        game.Seconds(0.25f);
        Assert.Equal("walk", imp.CurrentName);
        Assert.NotSame(imp.Current, imp.Play("walk", loop: true));
    }

    [Fact]
    public void A_new_animation_blends_from_the_old_pose_but_not_when_switched_on()
    {
        var imp = Make("imp");
        imp.Auto = "wave";
        imp.Play("wave", loop: false)!.Time = 1;
        After(0, 90);
        imp.Play("still", loop: false);
        game!.Seconds(0.05f);
        // Halfway through the blend the arm is between 90 and 0 degrees; 0.06 seconds later the
        // old pose must be gone.
        Assert.InRange(Turn(), 30, 60);
        After(0.06f, 0);
        imp.Object.SetActive(false);
        imp.Object.SetActive(true);
        // Switching the object on again starts Auto from its beginning, as does setting Data again
        // below.
        Assert.Equal((0, "wave"), (imp.Current!.Time, imp.CurrentName));
        (var data, imp.Data) = (imp.Data, null);
        Assert.Null(imp.Current);
        imp.Data = data;
        Assert.Equal("wave", imp.CurrentName);
        // A disabled skeleton has to stay visible: the point looked at, 1.5 up, lies in the body.
        imp.Enabled = false;
        game.Seconds(1);
        using var picture = game.Picture();
        Assert.NotEqual(SKColors.Black, At(picture, new Vector2(0, 1.5f)));
    }

    [Fact]
    public void Animations_that_start_faster_than_they_blend_leave_nothing_behind()
    {
        var imp = Make("imp");
        void Attack()
        {
            for (var i = 0; i < 3; i++)
            {
                imp.Play(i % 2 == 0 ? "wave" : "still", loop: false);
                // One frame is much shorter than a blend, so each animation starts while older
                // ones are still fading out.
                game!.App.Step(1 / 60f);
            }
        }
        // A long warm-up lets buffers reach their final size; after that another round may
        // allocate nothing.
        for (var i = 0; i < 2000; i++)
            Attack();
        Assert.Equal(0, Garbage.Of(Attack));
    }

    [Fact]
    public void Skins_lie_over_each_other_and_unknown_ones_change_nothing()
    {
        var imp = Make("imp");
        SKColor Head()
        {
            using var picture = game!.Picture();
            return At(picture, new Vector2(0, 2.2f));
        }
        Assert.Equal(SKColors.Black, Head());
        // One known name among several is enough for true; with none, the call returns false and
        // the hat stays on.
        Assert.True(imp.SetSkin("nothing", "cap_2"));
        Assert.Equal(SKColors.Lime, Head());
        Assert.False(imp.SetSkin("nothing"));
        Assert.Equal(SKColors.Lime, Head());
        Assert.True(imp.SetSkin("bare"));
        Assert.Equal(SKColors.Black, Head());
    }

    [Fact]
    public void A_part_that_a_recipe_has_recoloured_follows_its_drawing()
    {
        Write(
            "art/recipes/wood.xml",
            """
            <Recipes>
              <Palette name="wood" drawn="red"><Row name="red" paint="#ff0000" /><Row name="oak" paint="#aa7744" /></Palette>
              <Family of="imp_body" palette="wood" rows="oak" />
            </Recipes>
            """
        );
        Write(
            "skeletons/castles.json",
            """{ "keep": { "rig": "walker", "scale": 1, "parts": "body", "sprites": "body=imp_body_oak" } }"""
        );
        Assert.Empty(Build());
        Draw("imp_body", "200 140 80 200", "240 340", "#ff0000");
        // Only the drawing has changed, not the recipe or the skeleton's line, yet the figure must
        // be made again: from the ground at 440 up to the new top at 140 is 300.
        Assert.Equal(300, Make("keep").Data!.Height);
    }

    [Theory]
    [InlineData("imp", 1)]
    [InlineData("pmi", -1)]
    public void Animations_go_forward_wherever_a_figure_looks_and_feet_push_back_at_ground_speed(
        string name,
        int forward
    )
    {
        var figure = Make(name);
        figure.Play("walk", loop: true);
        game!.Seconds(0.2f);
        var before = figure.Bone("leg")!.Value.X * forward;
        game.Frames();
        // The leg's middle moves half as far as the foot, hence 2, and one frame is a sixtieth of
        // a second, hence 60. The foot swings from 0.5 to -0.5 in half a second, about 2 units a
        // second.
        var push = (before - figure.Bone("leg")!.Value.X * forward) * 60 * 2;
        Assert.InRange(figure.GroundSpeed("walk"), 2, 2.2f);
        Assert.InRange(push, 1.9f, 2.2f);
        Assert.Equal(0, figure.GroundSpeed("wave"));
    }

    /// <summary>
    /// Only the first half second, with y at 0, touches the ground: x goes from 20 to -20, which is
    /// 0.4 units in 0.5 seconds, or 0.8.
    /// </summary>
    [Fact]
    public void What_has_no_feet_keeps_to_the_ground_between_its_hops() =>
        Assert.Equal(0.8f, Make("egg").GroundSpeed("hop"), 0.05f);

    // It falls on its face, and its arm would point straight down.
    [Fact]
    public void Whoever_falls_lies_on_the_ground_with_all_their_limbs()
    {
        var imp = Make("imp");
        imp.Play("fall", loop: false);
        game!.Seconds(1.1f);
        // Turning about the feet alone would leave the body's middle at height 0. Lying on the
        // ground, it is raised by half the body's width of 0.8.
        Assert.InRange(imp.Bone("body")!.Value.Y, 0.39f, 0.41f);
        Assert.InRange(imp.Bone("arm")!.Value.Y, 0.05f, 0.6f);
    }

    [Theory]
    [InlineData("rigs/walker.json", "turn 0:30", "turn 0:thirty", 6, "0:thirty")]
    [InlineData("rigs/walker.json", "\"turn 0\"", "\"spin 0\"", 7, "spin")]
    [InlineData("rigs/walker.json", "100:90/linear", "100:90/quick", 5, "quick")]
    [InlineData("rigs/walker.json", "50:-90\"", "50:-90\", \"body\": \"as all soon\"", 10, "soon")]
    [InlineData("monsters.json", "\"imp\": {}", "\"imp\": { \"rig\": \"swimmer\" }", 3, "swimmer")]
    [InlineData("monsters.json", "\"imp\": {}", "\"imp\": { \"parts\": \"body tail\" }", 3, "imp_tail")]
    [InlineData("monsters.json", "\"imp\": {}", "\"ogre\": {}", 3, "ogre_")]
    [InlineData("monsters.json", "\"imp\": {}", "\"imp\": {", 3, "")]
    public void A_mistake_is_named_with_its_line(string file, string right, string wrong, int line, string about)
    {
        var path = Path.Combine(Content, "skeletons", file);
        File.WriteAllText(path, File.ReadAllText(path).Replace(right, wrong));
        // Only the first mistake is compared, since one wrong word may lead to others.
        var mistake = Build()[0];
        Assert.EndsWith(file, mistake.Path);
        Assert.Equal(line, mistake.Line);
        Assert.Contains(about, mistake.Text);
    }

    /// <summary>
    /// Call it once in a test, after all content is written: a second call would replace the game
    /// that Dispose has to end.
    /// </summary>
    private Skeleton Make(string name)
    {
        Assert.Empty(Build());
        game = new TestGame(o => o.Content = new ContentStore(Baked));
        var world = new SceneObject("world").Add<World>();
        var figure = new SceneObject("figure", world.Object).Add<Skeleton>();
        figure.Data = Skeletons.Get(name);
        return figure;
    }

    /// <summary>How far the arm is raised, in degrees.</summary>
    private float Turn()
    {
        // (0.4, 1.3) is the arm's pivot, (280 - 240, 440 - 310) / 100, so the difference points
        // from the shoulder to the arm's middle. This holds only for an unmirrored figure at the
        // origin.
        var way = game!.Get<Skeleton>().Bone("arm")!.Value - new Vector2(0.4f, 1.3f);
        return MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }

    private void After(float seconds, float turn)
    {
        // The clock runs on from call to call, so the times in a test add up.
        game!.Seconds(seconds);
        Assert.Equal(turn, Turn(), 0.5f);
    }

    private SKColor At(SKBitmap picture, Vector2 place)
    {
        var at = game!.Get<World>().ToScreen(place);
        // Screen places count up from the bottom, bitmap rows down from the top.
        return picture.GetPixel((int)at.X, picture.Height - 1 - (int)at.Y);
    }

    private static void Near(Vector2 expected, Vector2? found) =>
        Assert.True(found is { } at && Vector2.Distance(expected, at) < 0.001f, $"{found} is not {expected}");

    /// <summary>
    /// The path covers the whole 480 by 480 sheet, so each part is a solid rectangle as large as
    /// its box.
    /// </summary>
    private void Draw(string name, string box, string pivot, string color) =>
        Write(
            $"art/{name}.svg",
            $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="{box}" data-pivot="{pivot}">
              <path d="M0 0H480V480H0Z" fill="{color}"/>
            </svg>
            """
        );

    private IReadOnlyList<Mistake> Build() => Build(new Art(), new SkeletonKind());
}
