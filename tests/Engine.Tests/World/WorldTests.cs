/*
 * Checks how worlds turn scene objects into a picture: coordinate conversion, drawing order,
 * covers, backdrops, trails and failing visuals. Most tests build a scene from coloured boxes,
 * change one property at a time and read the colour at a chosen place, so each assertion depends
 * on the state left by the steps before it. A box of 100 pixels is 1 unit wide and reaches 0.5
 * units from its centre, which explains the sample places just inside and outside that edge.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests.Worlds;

public sealed class WorldTests : WorldFixture
{
    private sealed class ThrowingVisual : Visual
    {
        /// <summary>
        /// Fails when the visual is asked for its bounds, so the empty Draw plays no part in the
        /// test.
        /// </summary>
        public override Rect Bounds => throw new InvalidOperationException("torn");

        protected override void Draw(Painter painter) { }
    }

    [Fact]
    public void A_visual_that_fails_spoils_no_other_world()
    {
        // Announces the error beforehand, as the failure only happens later, when ColorAt renders
        // the picture.
        Game.Expect("torn");
        Box(SKColors.Red);
        var beneath = new SceneObject("beneath").Add<World>();
        // Puts the failing world first in drawing order, so the red box has to be drawn after the
        // failure.
        beneath.Order = -1;
        Put<ThrowingVisual>(under: beneath.Object);
        Assert.Equal(SKColors.Red, ColorAt(Vector2.Zero));
    }

    [Fact]
    public void Places_turn_into_those_of_the_view_and_the_screen_and_back()
    {
        World.Camera.Object.Position = new Vector2(10, 5);
        Near(new Vector2(640, 360), World.ToScreen(new Vector2(10, 5)));
        Near(new Vector2(740, 460), World.ToScreen(new Vector2(11, 6)));
        Near(new Vector2(11, 6), World.FromScreen(new Vector2(740, 460)));
        // One in view coordinates is the edge of the view: 1280 by 720 pixels are 12.8 by 7.2
        // units, so the edge lies 6.4 and 3.6 from the camera at (10, 5).
        Near(Vector2.One, World.ToView(new Vector2(16.4f, 8.6f)));
        // The camera now fills only the right half of the screen, 640 by 720 pixels, whose middle
        // is at 640 + 320 = 960.
        World.Camera.Area = new Rect(0.5f, 0, 0.5f, 1);
        Near(new Vector2(960, 360), World.ToScreen(new Vector2(10, 5)));
        Assert.Equal(640f / 720, World.Camera.Aspect, 5);
    }

    [Fact]
    public void Things_lie_by_order_then_height_then_age_and_groups_as_one()
    {
        var red = Box(SKColors.Red);
        // The small offset matters only once sorting by height is on. Until then blue wins because
        // it was added later; afterwards red wins because its y is lower.
        var blue = Box(SKColors.Blue, new Vector2(0, 0.1f));
        Assert.Equal(SKColors.Blue, ColorAt(Vector2.Zero));
        World.SortByHeight = true;
        Assert.Equal(SKColors.Red, ColorAt(Vector2.Zero));
        blue.Order = 1;
        Assert.Equal(SKColors.Blue, ColorAt(Vector2.Zero));

        var group = Put<SortGroup>();
        // The 50 counts only inside the group. Against blue, which has order 1, the group's own
        // order of 0 decides, so lime stays hidden until the group is raised to 2.
        Box(SKColors.Lime, under: group.Object).Order = 50;
        Assert.Equal(SKColors.Blue, ColorAt(Vector2.Zero));
        group.Order = 2;
        Assert.Equal(SKColors.Lime, ColorAt(Vector2.Zero));
        group.Object.SetActive(false);
        blue.Object.Destroy();
        Assert.Equal(SKColors.Red, ColorAt(Vector2.Zero));
        red.Enabled = false;
        Assert.Equal(SKColors.Black, ColorAt(Vector2.Zero));
    }

    [Fact]
    public void Worlds_are_drawn_by_order_at_any_render_scale_and_only_while_their_camera_is_on()
    {
        Box(SKColors.Red);
        var above = new SceneObject("above").Add<World>();
        var blue = new SceneObject("box", above.Object).Add<SpriteView>();
        blue.Sprite = Pictures.Box(100, SKColors.Blue);
        Assert.Equal(SKColors.Blue, ColorAt(Vector2.Zero));
        // With equal orders the later world lay on top. The lower order now puts it beneath.
        above.Order = -1;
        foreach (var scale in new[] { 1, 0.5f, 1.5f })
        {
            Display.RenderScale = scale;
            Assert.Equal(SKColors.Red, ColorAt(Vector2.Zero));
            // Lies 0.05 units outside the box, so this fails if the render scale changes the size
            // at which things appear.
            Assert.Equal(SKColors.Black, ColorAt(new Vector2(0.55f, 0)));
        }
        World.Camera.Enabled = false;
        Assert.Equal(SKColors.Blue, ColorAt(Vector2.Zero));
    }

    [Fact]
    public void What_is_in_cover_shows_only_where_covers_are()
    {
        Box(SKColors.Red);
        Box(SKColors.Blue).InCover = true;
        Assert.Equal(SKColors.Red, ColorAt(Vector2.Zero));
        // The cover is half a unit wide and spans x from 0.25 to 0.75. Blue shows only where that
        // meets its own box, from 0.25 to 0.5. At 0.6 the picture is black, so the cover's own
        // white sprite is not drawn.
        Put<Cover>(new Vector2(0.5f, 0)).Sprite = Pictures.Box(50, SKColors.White);
        Assert.Equal(SKColors.Red, ColorAt(Vector2.Zero));
        Assert.Equal(SKColors.Blue, ColorAt(new Vector2(0.4f, 0)));
        Assert.Equal(SKColors.Black, ColorAt(new Vector2(0.6f, 0)));
    }

    [Fact]
    public void A_backdrop_repeats_sideways_scrolls_and_keeps_its_band_in_place()
    {
        var backdrop = Put<Backdrop>();
        // The picture is 2 units wide, red from -1 to 0 and blue from 0 to 1.
        backdrop.Sprite = Pictures.Draw(
            200,
            100,
            c =>
            {
                c.Clear(SKColors.Red);
                using var blue = new SKPaint { Color = SKColors.Blue };
                c.DrawRect(100, 0, 100, 100, blue);
            }
        );
        Assert.Equal(SKColors.Red, ColorAt(new Vector2(-0.5f, 0)));
        // Scroll is a fraction of the picture: 0.5 moves it by 1 unit and so swaps the two
        // colours.
        backdrop.Scroll = new Vector2(0.5f, 0);
        Assert.Equal(SKColors.Blue, ColorAt(new Vector2(-0.5f, 0)));
        Assert.Equal(SKColors.Red, ColorAt(new Vector2(0.5f, 0)));
        Assert.Equal(SKColors.Black, ColorAt(new Vector2(1.5f, 0)));
        // Repeats every 2 units, so 1.5 shows the same blue as -0.5.
        backdrop.Endless = true;
        Assert.Equal(SKColors.Blue, ColorAt(new Vector2(1.5f, 0)));
        // Start and height are fractions of the picture's height. Counted from its edge at -0.5,
        // the band runs from y = 0 to 0.25, so 0.1 lies inside it while 0.3 and -0.1 lie outside.
        backdrop.BandStart = 0.5f;
        backdrop.BandHeight = 0.25f;
        Assert.Equal(SKColors.Blue, ColorAt(new Vector2(1.5f, 0.1f)));
        Assert.Equal(SKColors.Black, ColorAt(new Vector2(1.5f, 0.3f)));
        Assert.Equal(SKColors.Black, ColorAt(new Vector2(1.5f, -0.1f)));

        World.Camera.Object.Position = new Vector2(1, 0);
        Assert.Equal(SKColors.Blue, ColorAt(new Vector2(1.5f, 0.1f)));
        // A parallax of 1 ties the backdrop to the camera. The camera stands at x = 1, so 1.5 now
        // shows what 0.5 showed before, which is red.
        backdrop.Parallax = Vector2.One;
        Assert.Equal(SKColors.Red, ColorAt(new Vector2(1.5f, 0.1f)));
    }

    [Fact]
    public void A_trail_follows_fades_in_place_and_starts_empty_when_switched_on_again()
    {
        var trail = Put<Trail>(new Vector2(-2, 0));
        trail.Seconds = 0.5f;
        trail.Width = 0.4f;
        // Covers part of the path from -2 to 0.4 but ends short of the object's last position, so
        // only what it left behind is counted.
        var behind = new Rect(-1.8f, -0.3f, 1.5f, 0.6f);
        for (var i = 0; i < 12; i++)
        {
            trail.Object.Position += new Vector2(0.2f, 0);
            Game.Frames();
            using var picture = Game.Picture();
        }
        Assert.True(LitPixels(behind) > 500);
        var rest = Put<Trail>(trail.Object.Position);
        // The tail must pass to the second trail before the first is switched off, since the area
        // has to stay lit without the first.
        rest.TakeOver(trail);
        trail.Object.SetActive(false);
        Assert.True(LitPixels(behind) > 500);
        rest.Object.SetActive(false);
        trail.Object.SetActive(true);
        Assert.Equal(0, LitPixels(behind));
        // Moves back from 0.4 to -1.6 across the watched area, to show that the trail records
        // again after its restart. The wait that follows is longer than its 0.5 seconds.
        trail.Object.Position += new Vector2(-2, 0);
        Game.Frames();
        Assert.True(LitPixels(behind) > 500);
        Game.Seconds(0.6f);
        Assert.Equal(0, LitPixels(behind));
    }

    private static void Near(Vector2 expected, Vector2 found) =>
        Assert.True(Vector2.Distance(expected, found) < 0.01f, $"{found} is not {expected}");
}
