/*
 * Builds small interfaces and checks what is drawn, mainly by the colour of single pixels, along
 * with the course of a film and the place of a world in its view. Each test has its own game and
 * canvas. Image makes a red picture to be placed, At reads a pixel counted from the centre of the
 * screen with y upwards, and Middle draws a fresh picture each time, so it sees the latest change.
 * Where nothing is drawn the picture is black.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class CanvasTests : IDisposable
{
    private static readonly SKColor Red = SKColors.Red;
    private static readonly SKColor Blue = SKColors.Blue;
    private static readonly SKColor Black = SKColors.Black;

    private readonly TestGame game = new();
    private readonly SceneObject canvas = new("canvas");

    public CanvasTests() => canvas.Add<Canvas>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Borders_keep_their_size()
    {
        using var surface = SKSurface.Create(new SKImageInfo(30, 30));
        surface.Canvas.Clear(SKColors.Red);
        surface.Canvas.DrawRect(10, 10, 10, 10, new SKPaint { Color = SKColors.Blue });
        // The red border must stay 10 wide: 7 in from an edge is red, 30 in is blue. Were the
        // sprite stretched as a whole, the border would be 200 / 3 = 67 wide and the point at -70
        // red.
        var frame = Image(canvas, new Vector2(200, 100));
        frame.Sprite = new Sprite(
            "frame",
            surface.Snapshot(),
            new SKRectI(0, 0, 30, 30),
            new(30, 30),
            new(15, 15),
            new Vector4(10)
        );
        using var picture = game.Picture();
        Assert.Equal(
            (Red, Blue, Blue, Red),
            (At(picture, -93, 0), At(picture, -70, 0), At(picture, 70, -30), At(picture, 0, 43))
        );
    }

    /// <summary>
    /// The digits stand for upper left, upper right, lower left and lower right, with 1 where the
    /// image shows, so 0101 is the right half.
    /// </summary>
    [Theory]
    [InlineData(FillKind.Horizontal, "1010")]
    [InlineData(FillKind.FromRight, "0101")]
    [InlineData(FillKind.Vertical, "0011")]
    [InlineData(FillKind.FromTop, "1100")]
    [InlineData(FillKind.Radial, "0101")]
    [InlineData(FillKind.RadialBack, "1010")]
    public void A_half_filled_image_begins_where_its_kind_says(FillKind kind, string quarters)
    {
        var image = Image(canvas, new Vector2(100, 80));
        image.Fill = 0.5f;
        image.FillKind = kind;
        using var picture = game.Picture();
        var seen = new[] { At(picture, -40, 30), At(picture, 40, 30), At(picture, -40, -30), At(picture, 40, -30) };
        Assert.Equal(quarters, string.Concat(seen.Select(c => c == Red ? 1 : 0)));
    }

    [Fact]
    public void Groups_fade_and_clips_cut_what_stands_beneath_them()
    {
        var window = new SceneObject("window", canvas);
        window.Add<Box>().Size = new(100, 100);
        window.Add<Group>().Alpha = 0.5f;
        // Only the upper left corner is round. Its arc has its centre at (-20, 20), and (-47, 47)
        // is 38 away from there, beyond the radius of 30.
        window.Add<Clip>().Radii = new(30, 0, 0, 0);
        Image(window, new Vector2(300, 100));
        using var picture = game.Picture();
        Assert.InRange(At(picture, 0, 0).Red, 126, 129);
        Assert.Equal((Black, Black), (At(picture, 60, 0), At(picture, -47, 47)));
        Assert.InRange(At(picture, 47, 47).Red, 126, 129);
    }

    [Fact]
    public void A_clip_fades_only_where_its_content_goes_on()
    {
        var view = new SceneObject("view", canvas);
        view.Add<Box>().Size = new(100, 100);
        view.Add<Clip>().Fade = 20;
        var list = Image(view, new Vector2(100, 300));
        // The list now reaches from -250 to 50. It ends with the view at the top and sides, where
        // nothing fades, but goes on below, where it fades from -30 to -50 and is half gone at
        // -40.
        list.Box.Place = new(0, -100);
        using var picture = game.Picture();
        Assert.Equal((Red, Red, Red), (At(picture, 0, 45), At(picture, -45, 0), At(picture, 0, -28)));
        Assert.InRange(At(picture, 0, -40).Red, 110, 145);
    }

    [Fact]
    public void An_inner_canvas_stays_in_its_place_unless_it_has_an_order()
    {
        var inner = new SceneObject("inner", canvas).Add<Canvas>();
        Image(inner.Object, new Vector2(50, 50));
        // Made after the inner canvas, this image covers it until that canvas gets an order of its
        // own.
        var above = Image(canvas, new Vector2(50, 50));
        above.Color = Color.Parse("#0000ff").Fade(1);
        above.Sprite = Pictures.Box(4, SKColors.White);
        Assert.Equal(Blue, Middle());
        inner.Order = 5;
        Assert.Equal(Red, Middle());
        inner.Enabled = false;
        Assert.Equal(Blue, Middle());
    }

    [Fact]
    public void A_kept_canvas_shows_every_change()
    {
        canvas.Get<Canvas>()!.Kept = true;
        var image = Image(canvas, new Vector2(50, 50));
        // Each state is drawn several times, so that a stale picture would show both right after a
        // change and later on.
        for (var i = 0; i < 4; i++)
            Assert.Equal(Red, Middle());
        image.Box.Place = new(100, 0);
        for (var i = 0; i < 4; i++)
            Assert.Equal(Black, Middle());
        image.Box.Place = default;
        image.Sprite = Pictures.Box(4, SKColors.Blue);
        for (var i = 0; i < 4; i++)
            Assert.Equal(Blue, Middle());
    }

    [Fact]
    public void A_dim_sheet_has_holes_that_follow_their_box()
    {
        var target = Image(canvas, new Vector2(50, 50));
        var dim = new SceneObject("dim", canvas).Add<Dim>();
        dim.Box.Fill();
        dim.Color = Color.Black;
        // A negative margin makes the hole smaller than its box: around a target from 75 to 125 it
        // reaches from 80 to 120, so the sheet still covers 77.
        dim.Holes.Add(
            new Hole
            {
                Around = target.Box,
                Margin = new(-5, -5),
                Radius = 4,
            }
        );
        Assert.Equal(Red, Middle());
        target.Box.Place = new(100, 0);
        using var picture = game.Picture();
        Assert.Equal((Red, Black, Black), (At(picture, 100, 0), At(picture, 77, 0), At(picture, 0, 0)));
    }

    [Fact]
    public void What_is_in_cover_shows_only_where_covers_are()
    {
        var frame = new SceneObject("frame", canvas);
        frame.Add<Box>().Size = new(60, 60);
        frame.Add<Cover>().Sprite = Pictures.Box(4, SKColors.White);
        var portrait = Image(frame, new Vector2(200, 200));
        // Of its 200 by 200 only the 60 by 60 of the cover remain, so (20, 20) shows and (50, 0)
        // does not. The image beside is not in cover and shows outside the frame.
        portrait.InCover = true;
        var beside = Image(canvas, new Vector2(20, 20));
        beside.Box.Place = new(80, 0);
        using var picture = game.Picture();
        Assert.Equal((Red, Black, Red), (At(picture, 20, 20), At(picture, 50, 0), At(picture, 80, 0)));
    }

    [Fact]
    public void A_film_plays_as_long_as_its_motions()
    {
        var film = new SceneObject("film", canvas).Add<Film>();
        var ended = 0;
        var failed = 0;
        film.Ended.Add(() => ended++);
        film.Failed.Add(() => failed++);
        // Without a scene there is nothing to play, which counts as a failure at once.
        film.Play();
        Assert.Equal((false, 1), (film.IsPrepared, failed));

        film.Scene = new Template(
            "story",
            story =>
            {
                var motion = story.Add<Engine.Motion>();
                motion.Auto = true;
                motion.Seconds = 1;
                // Delay and motion make the film 1.5 seconds long. It plays for 1 second, stands
                // still for another while paused, and ends during the last 0.6.
                motion.Delay = 0.5f;
            }
        );
        film.Play();
        game.Seconds(1);
        film.Pause();
        game.Seconds(1);
        Assert.Equal(0, ended);
        film.Play();
        game.Seconds(0.6f);
        Assert.Equal((1, 1), (ended, failed));
        film.Stop();
        film.Play();
        // Hiding a film that is playing counts as failed, not as ended.
        film.Object.SetActive(false);
        Assert.Equal((1, 2), (ended, failed));
    }

    [Fact]
    public void A_view_shows_its_world_in_its_box()
    {
        var world = new SceneObject("world").Add<Engine.World>();
        var monster = new SceneObject("monster", world.Object).Add<SpriteView>();
        monster.Sprite = Pictures.Box(100, SKColors.Blue);
        var view = new SceneObject("view", canvas).Add<WorldView>();
        view.Box.Size = new(320, 180);
        view.Box.Place = new(200, 100);
        // From here the world is drawn in the view, so its origin lies at (640 + 200, 360 + 100)
        // on the screen. Once the view is hidden the world is back in the middle.
        view.World = world;
        using var picture = game.Picture();
        Assert.Equal((Blue, Black), (At(picture, 200, 100), At(picture, 0, 0)));
        Assert.Equal(new Vector2(840, 460), world.ToScreen(Vector2.Zero));
        view.Object.SetActive(false);
        Assert.Equal(Blue, Middle());
    }

    private static Image Image(SceneObject parent, Vector2 size)
    {
        var image = new SceneObject("image", parent).Add<Image>();
        image.Sprite = Pictures.Box(4, SKColors.Red);
        image.Box.Size = size;
        return image;
    }

    private SKColor Middle()
    {
        using var picture = game.Picture();
        return At(picture, 0, 0);
    }

    // Coordinates are relative to the centre of the screen.
    private static SKColor At(SKBitmap picture, float x, float y) => picture.At(new Vector2(640 + x, 360 + y));

    /// <summary>
    /// x and y say where the colour goes from black to white. For 45 they are (1, 1), longer than
    /// one unit, because the gradient then runs from corner to corner.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(-90, 0, -1)]
    [InlineData(45, 1, 1)]
    public void A_gradient_runs_in_its_direction(float angle, float x, float y)
    {
        var panel = new SceneObject("panel", canvas).Add<Panel>();
        panel.Box.Size = new Vector2(200);
        panel.Color = Color.Black;
        panel.To = Color.White;
        panel.Angle = angle;
        using var picture = game.Picture();
        foreach (var share in new[] { -0.4f, 0, 0.4f })
        {
            // A share of -0.4 lies a tenth of the way along, where red is 25.5, and 0.4 lies at
            // nine tenths, where it is 229.5.
            var seen = picture.At(new Vector2(640, 360) + share * 200 * new Vector2(x, y)).Red;
            Assert.InRange(seen, 255 * (0.5f + share) - 4, 255 * (0.5f + share) + 4);
        }
    }
}
