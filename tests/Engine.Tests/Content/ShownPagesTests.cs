using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

[Collection(nameof(OffscreenGl))]
public sealed class ShownPagesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("pages-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void What_appears_is_hidden_until_the_pages_in_view_are_in_video_memory()
    {
        using var gl = OffscreenGl.Open();
        Assert.SkipWhen(gl == null, "This machine has no GL.");
        // Pages in video memory belong to one game, so this one has content of its own.
        Directory.CreateDirectory(Path.Combine(folder, "art"));
        foreach (var atlas in new[] { "art/mimic.atlas", "art/wyvern.atlas" })
            File.Copy(Path.Combine(ContentStore.Open().Folder, atlas), Path.Combine(folder, atlas));
        using var game = new TestGame(options => options.Content = new ContentStore(folder));
        using var surface = SKSurface.Create(gl!.Skia, true, new SKImageInfo(1280, 720));
        game.App.Draw(surface.Canvas);

        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var window = new SceneObject("window", canvas);
        window.Add<Box>().Size = new Vector2(100);
        window.Add<Clip>();
        var seen = Put("mimic_body", 0);
        var scrolledAway = Put("wyvern_body", 500);

        var appearing = ShownPages.HideUntilLoaded(window, CancellationToken.None);
        game.Frames();
        Assert.True(SpinWait.SpinUntil(() => seen.IsReady, TimeSpan.FromMinutes(1)));
        game.Frames();
        Assert.Equal(0, window.Get<Group>()!.Alpha);

        game.App.Draw(surface.Canvas);
        game.Frames();
        Assert.Equal(1, window.Get<Group>()!.Alpha);
        Assert.True(appearing.IsCompletedSuccessfully);
        Assert.False(scrolledAway.IsReady);

        Page Put(string sprite, float x)
        {
            var image = new SceneObject(sprite, window).Add<Image>();
            image.Sprite = Sprites.Get(sprite);
            image.Object.Get<Box>()!.Size = new Vector2(50);
            image.Object.LocalPosition = new Vector2(x, 0);
            return image.Sprite!.Page;
        }
    }
}
