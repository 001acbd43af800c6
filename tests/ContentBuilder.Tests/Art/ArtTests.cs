/*
 * Bakes SVG drawings and XML recipes with the Art kind, then either opens the baked folder in a
 * TestGame to look at sprites, pages and pixels, or checks the mistakes or bytes that the build
 * gives. Draw writes a source beneath the art folder, Build bakes what is there, and only then can
 * a game open the result. xUnit makes a new instance for each test, so each has its own temporary
 * folder.
 */
using System.Numerics;
using ContentBuilder;
using Engine;
using SkiaSharp;
using Xunit;

public sealed class ArtTests : ContentFixture
{
    private const string Places = """
        <Places>
          <Place drawings="big/*" set="ui" page="big" pixels="30" />
          <Place drawings="vi/*" set="ui" page="all" pixels="2" />
          <Place drawings="*" set="figure" page="all" pixels="2" />
        </Places>
        """;

    [Fact]
    public void A_drawing_becomes_a_sprite_with_its_size_pivot_border_and_colours()
    {
        Draw("places.xml", Places);
        Draw(
            "hero/arm.svg",
            """<svg viewBox="100 200 40 20" data-pivot="110 205" data-border="1 2 3 4">"""
                + """<path d="M100 200H140V220H120V210H100Z" fill="#ff0000"/></svg>"""
        );
        // The Family recolours arm from the row it is drawn in, red, to the row blue, which gives
        // blue_arm_02. The Picture can use that name although the recipe itself makes it.
        Draw(
            "recipes/arms.xml",
            """
            <Recipes>
              <Palette name="side" drawn="red">
                <Row name="red" main="#ff0000" />
                <Row name="blue" main="#0000ff" />
              </Palette>
              <Family of="a*" palette="side" name="{row}_{drawing}_{nn}" />
              <Picture name="arms" of="arm blue_arm_02:170,235" />
            </Recipes>
            """
        );
        Assert.Empty(Build(new Art()));

        using var game = new TestGame(o => o.Content = new ContentStore(Baked));
        var arm = Sprites.Set("figure").Get("arm")!;
        // The pivot is counted from the lower left corner, while SVG counts down from the top: 110
        // - 100 = 10 across, and 20 - (205 - 200) = 15 up.
        Assert.Equal(
            (new Vector2(40, 20), new Vector2(10, 15), new Vector4(1, 2, 3, 4)),
            (arm.Size, arm.Pivot, arm.Border)
        );
        Assert.Same(arm, Sprites.Get("arm"));
        game.Expect("no sprite \"leg\"");
        Assert.Null(Sprites.Get("leg"));

        using var picture = Picture(game, arm);
        // The path leaves out the lower left quarter of the 40 by 20 box, so the pixel at (1, 18)
        // shows the black background. An upside-down sprite would fail here.
        Assert.Equal(SKColors.Red, picture.GetPixel(1, 1));
        Assert.Equal(SKColors.Red, picture.GetPixel(38, 18));
        Assert.Equal(SKColors.Black, picture.GetPixel(1, 18));
        using var blue = Picture(game, Sprites.Get("blue_arm_02")!);
        Assert.Equal(SKColors.Blue, blue.GetPixel(1, 1));

        // Two arms: the second stands 60 to the right and 30 lower.
        var arms = Sprites.Get("arms")!;
        // The second arm's pivot moves from (110, 205) to (170, 235), so the picture grows to 40 +
        // 60 by 20 + 30.
        Assert.Equal(new Vector2(100, 50), arms.Size);
        using var both = Picture(game, arms);
        Assert.Equal(
            (SKColors.Red, SKColors.Blue, SKColors.Black),
            (both.GetPixel(1, 1), both.GetPixel(98, 48), both.GetPixel(98, 1))
        );

        // Over the budget, a page that nobody has drawn for a while is released; it is read again when it is seen.
        foreach (var view in new[] { "blue_arm_02", "arms", arm.Name })
            while (Scenes.Object(view) is { } shown)
                shown.Destroy();
        bool StaysFor(float seconds)
        {
            // Time alone is not enough: a frame has to be drawn afterwards, before the page is
            // asked whether it is still loaded.
            game.Seconds(seconds);
            game.Picture().Dispose();
            return arm.Page.IsReady;
        }
        Assert.True(StaysFor(2) && StaysFor(20));
        // Under the usual budget the page outlasted 22 idle seconds; with no bytes allowed, 2
        // seconds are enough to lose it.
        App.Current.Shared<PageBudget>().MaxBytes = 0;
        Assert.False(StaysFor(2));
        using var again = Picture(game, arm);
        Assert.Equal(SKColors.Red, again.GetPixel(1, 1));

        // What a closed screen has shown does not wait that long.
        Assert.True(StaysFor(0.2f));
        // The budget is still zero, and the page has just survived 0.2 seconds. Letting go of an
        // object that shows it makes the same short wait enough to release it.
        var closed = new SceneObject("closed");
        closed.Add<SpriteView>().Sprite = arm;
        ShownPages.LetGo(closed);
        Assert.False(StaysFor(0.2f));
    }

    /// <summary>
    /// Draws one sprite alone, one pixel for each unit of its size. The caller owns the bitmap and
    /// has to dispose it.
    /// </summary>
    private static SKBitmap Picture(TestGame game, Sprite sprite)
    {
        game.Device.Size = sprite.Size;
        var world = new SceneObject("world").Add<World>();
        // A world unit is 100 sprite units and HalfHeight is half the view, hence 200: a sprite 20
        // high gets 0.1, so 0.2 world units fill 20 pixels.
        world.Camera.HalfHeight = sprite.Size.Y / 200;
        // The sprite's pivot lies on the world's origin, so the camera moves to the sprite's
        // middle: for the arm (20 - 10, 10 - 15) / 100 = (0.1, -0.05).
        world.Camera.Object.Position = (sprite.Size / 2 - sprite.Pivot) / 100;
        new SceneObject(sprite.Name, world.Object).Add<SpriteView>().Sprite = sprite;
        var picture = game.Picture();
        // Without this the sprite would still be in the scene when the next picture is taken.
        world.Object.Destroy();
        return picture;
    }

    [Fact]
    public void Large_drawings_share_only_pages_that_a_frame_can_upload()
    {
        Draw("places.xml", Places);
        string[] names = ["sky", "hills", "trees", "ground"];
        foreach (var name in names)
            Draw(
                $"field/{name}.svg",
                """<svg viewBox="0 0 800 200"><path d="M0 0H800V200H0Z" fill="#ff0000"/></svg>"""
            );
        Assert.Empty(Build(new Art()));

        using var game = new TestGame(o => o.Content = new ContentStore(Baked));
        var pages = names.Select(name => Sprites.Get(name)!.Page).Distinct().ToList();
        Assert.Equal(2, pages.Count);
        // Four bytes a pixel and at most 8 MiB a page: 2048 by 1024 pixels would be exactly the
        // limit.
        Assert.All(pages, page => Assert.InRange(page.Width * page.Height * 4, 1, 8 << 20));
    }

    [Fact]
    public void Every_build_packs_alike()
    {
        Draw("places.xml", Places);
        // Drawings of one size give a packer nothing but ties, where an unstable order would show.
        // Counting from 100 to 299 keeps each number a valid three-digit colour.
        for (var i = 100; i < 300; i++)
            Draw($"ui/{i}.svg", $"<svg viewBox='0 0 9 9'><path d='M0 0H9V9Z' fill='#{i}'/></svg>");
        // Each bake goes to a folder of its own, so no build finds the output of an earlier one
        // there.
        var atlases = Enumerable.Range(0, 3).Select(i => Path.Combine(Folder, $"out{i}")).Select(Bake).ToList();
        Assert.All(atlases, atlas => Assert.Equal(atlases[0], atlas));

        byte[] Bake(string baked)
        {
            Assert.Empty(Builder.Run(Content, baked, new Art()));
            return File.ReadAllBytes(Path.Combine(baked, "art/all.atlas"));
        }
    }

    /// <summary>
    /// Each case adds one broken file to a sound folder. The case with a tab after "&lt;svg" slips
    /// past the replacement in Draw, which looks for a space, and so stays without a namespace.
    /// </summary>
    [Theory]
    [InlineData("ui/a.svg", "<svg viewBox='0 0 9 9'>\n<path d='M0 0'", 2, "")]
    [InlineData("ui/a.svg", "<svg width='9' height='9'/>", 1, "viewBox")]
    [InlineData("ui/a.svg", "<svg\tviewBox='0 0 9 9'/>", 1, "xmlns")]
    [InlineData("ui/a.svg", "<svg viewBox='0 0 9 9'>\n<path d='M0 0L5' fill='#000'/></svg>", 2, "path")]
    [InlineData("ui/a.svg", "<svg viewBox='0 0 9 9'>\n\n<path d='M0 0' cut='redish'/></svg>", 3, "redish")]
    [InlineData("ui/a.svg", "<svg viewBox='0 0 9 9'>\n<path d='M0 0' cut='#000' k='0.5.'/></svg>", 2, "like 0.5")]
    [InlineData("ui/a.svg", "<svg viewBox='0 0 9 9' data-border='1 2'/>", 1, "like 8 or 8 12 8 12")]
    [InlineData("big/a.svg", "<svg viewBox='0 0 90 90'/>", 1, "too large")]
    [InlineData("vi/fine.svg", "<svg viewBox='0 0 9 9'/>", 1, "has a sprite \"fine\" already")]
    [InlineData("recipes/a.xml", "<Recipes>\n<Also name='b' of='gone'/></Recipes>", 2, "no drawing \"gone\"")]
    [InlineData(
        "recipes/a.xml",
        "<Recipes>\n<Also name='fine' of='fine'/></Recipes>",
        2,
        "has a sprite \"fine\" already"
    )]
    [InlineData("recipes/a.xml", "<Recipes>\n<Family of='fine' palette='x'/></Recipes>", 2, "no palette \"x\"")]
    [InlineData(
        "recipes/a.xml",
        "<Recipes><Palette name='x' drawn='a'>\n<Row name='a' main='blue'/></Palette></Recipes>",
        2,
        "blue"
    )]
    [InlineData(
        "recipes/a.xml",
        "<Recipes><Palette name='x' drawn='a'><Row name='a' main='#111'/><Row name='b' main='#222'/></Palette>\n"
            + "<Family of='fine' palette='x'/></Recipes>",
        2,
        "none of the palette's colours"
    )]
    [InlineData(
        "recipes/a.xml",
        "<Recipes><Palette name='x' drawn='a' mix='0.5'><Row name='a' main='#111'/></Palette>\n"
            + "<Family of='' palette='x' main='red'/></Recipes>",
        2,
        "red"
    )]
    public void A_broken_file_is_named_with_its_line(string file, string text, int line, string about)
    {
        Draw("places.xml", Places);
        // Gives the recipes a drawing to refer to, and the cases about a taken name something to
        // collide with.
        Draw("ui/fine.svg", "<svg viewBox='0 0 9 9'/>");
        Draw(file, text);
        // Exactly one mistake may come out, so one fault must not cause a second report. For a
        // taken name the blame falls on the added file, not on ui/fine.svg.
        var mistake = Assert.Single(Build(new Art()));
        Assert.EndsWith(file, mistake.Path);
        Assert.Equal(line, mistake.Line);
        Assert.Contains(about, mistake.Text);
    }

    /// <summary>
    /// Adds the SVG namespace to keep the test texts short. It inserts no line break, so the
    /// expected line numbers still hold; recipes and places pass through unchanged.
    /// </summary>
    private void Draw(string path, string text) =>
        Write("art/" + path, text.Replace("<svg ", "<svg xmlns='http://www.w3.org/2000/svg' "));
}
