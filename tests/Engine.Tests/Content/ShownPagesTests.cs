/*
 * Checks that windows appear only once the pages of their pictures are in video memory, and that
 * closing ones make room for what comes next. Two tests need a GL context and draw to an offscreen
 * surface; NewWindow and Put build the scene, and Put returns the page to watch. Loading goes on
 * beside the frames, so a test waits for IsReady in real time and then runs frames and draws by
 * hand, in that order. The last test only counts pages and needs no GL.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

/// <summary>
/// Tests of one collection do not run side by side, which keeps users of the offscreen context
/// apart.
/// </summary>
[Collection(nameof(OffscreenGl))]
public sealed class ShownPagesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("pages-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void What_appears_is_hidden_until_the_pages_in_view_are_in_video_memory()
    {
        using var gl = OffscreenGl.Open();
        // Ends the test here without GL, so gl is not null below.
        Assert.SkipWhen(gl == null, "This machine has no GL.");
        using var game = NewGame();
        using var surface = SKSurface.Create(gl!.Skia, true, new SKImageInfo(1280, 720));
        game.App.Draw(surface.Canvas);
        var window = NewWindow();
        window.Add<Clip>();
        var seen = Put(window, "mimic_body", 0);
        // The window clips to its box of 100, and the card sits at 500, so the picture on it is
        // out of view and must not be waited for.
        var card = new SceneObject("card", window) { LocalPosition = new Vector2(500, 0) };
        card.Add<Box>().Size = new Vector2(50);
        card.Add<Clip>();
        var scrolledAway = Put(card, "wyvern_body", 0);

        // Not awaited: the task moves on only with the frames and draws that follow.
        var appearing = ShownPages.HideUntilLoaded(window, CancellationToken.None);
        game.Frames();
        Assert.True(SpinWait.SpinUntil(() => seen.IsReady, TimeSpan.FromMinutes(1)));
        game.Frames();
        // The page is loaded, but the window stays hidden until a picture has been drawn and
        // another frame has run.
        Assert.Equal(0, window.Get<Group>()!.Alpha);

        game.App.Draw(surface.Canvas);
        game.Frames();
        Assert.Equal(1, window.Get<Group>()!.Alpha);
        Assert.True(appearing.IsCompletedSuccessfully);
        game.App.Draw(surface.Canvas);
        // Even after the window was drawn, the page out of view has not been loaded.
        Assert.False(scrolledAway.IsReady);
    }

    [Fact]
    public void What_closes_gives_way_to_the_pages_that_it_has_hidden()
    {
        using var gl = OffscreenGl.Open();
        Assert.SkipWhen(gl == null, "This machine has no GL.");
        using var game = NewGame();
        using var surface = SKSurface.Create(gl!.Skia, true, new SKImageInfo(1280, 720));
        var window = NewWindow();
        var closing = Put(window, "mimic_body", 0);
        game.App.Draw(surface.Canvas);
        Assert.True(closing.IsReady);
        // With no bytes allowed, no page is kept beyond what is in use, so the closing window's
        // page can be seen to go.
        App.Current.Shared<PageBudget>().MaxBytes = 0;
        gl.Skia.Flush(); // allocates the surface itself
        gl.Skia.GetResourceCacheUsage(out _, out long before);

        var hidden = Sprites.Get("wyvern_body")!.Page;
        var loading = ShownPages.LoadInPlaceOf(window, [hidden], CancellationToken.None);
        // While the new page loads, the display holds its last picture; this has to end again once
        // loading is done.
        Assert.True(Display.KeepsPicture);
        Assert.True(SpinWait.SpinUntil(() => hidden.IsReady, TimeSpan.FromMinutes(1)));
        game.Seconds(0.2f); // until the limit is checked again
        game.App.Draw(surface.Canvas);
        game.Frames();
        Assert.False(closing.IsReady);
        gl.Skia.GetResourceCacheUsage(out _, out long after);
        // Width times height times 4 is the new page at four bytes a pixel.
        Assert.InRange(after, 1, before + hidden.Width * hidden.Height * 4); // not both at once
        Assert.True(loading.IsCompletedSuccessfully);
        Assert.False(Display.KeepsPicture);
        Assert.Equal(1, window.Get<Group>()!.Alpha);
    }

    [Fact]
    public void Scenery_counts_as_well_as_sprites_and_particles()
    {
        using var game = new TestGame();
        var field = new SceneObject("field");
        // The three sprites lie on three different pages, so a kind of component that was
        // overlooked would lower the count.
        field.Add<Backdrop>().Sprite = Sprites.Get("mimic_body");
        field.Add<SpriteView>().Sprite = Sprites.Get("wyvern_body");
        field.Add<Particles>().Sprite = Sprites.Get("fx_spark");
        Assert.Equal(3, ShownPages.Of(field).Count);
    }

    /// <summary>Pages in video memory belong to one game, so it has content of its own.</summary>
    private TestGame NewGame()
    {
        // Only the two atlases that the tests draw from are copied, into the folder that is
        // removed afterwards.
        Directory.CreateDirectory(Path.Combine(folder, "art"));
        foreach (var atlas in new[] { "art/mimic.atlas", "art/wyvern.atlas" })
            File.Copy(Path.Combine(ContentStore.Open().Folder, atlas), Path.Combine(folder, atlas));
        return new TestGame(options => options.Content = new ContentStore(folder));
    }

    private static SceneObject NewWindow()
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var window = new SceneObject("window", canvas);
        window.Add<Box>().Size = new Vector2(100);
        return window;
    }

    /// <summary>
    /// Shows the sprite in a box of 50 at the given place and returns its page, whose IsReady the
    /// tests watch.
    /// </summary>
    private static Page Put(SceneObject window, string sprite, float x)
    {
        var image = new SceneObject(sprite, window).Add<Image>();
        image.Sprite = Sprites.Get(sprite);
        image.Object.Get<Box>()!.Size = new Vector2(50);
        image.Object.LocalPosition = new Vector2(x, 0);
        return image.Sprite!.Page;
    }
}
