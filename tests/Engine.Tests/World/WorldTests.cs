using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests.World;

public sealed class WorldTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly Engine.World world;

    public WorldTests()
    {
        world = new SceneObject("world").Add<Engine.World>();
        world.Camera.HalfHeight = 3.6f;
    }

    public void Dispose() => game.Dispose();

    private SpriteView Put(SKColor color, Vector2 at, int order = 0, SceneObject? under = null)
    {
        var view = new SceneObject("box", under ?? world.Object).Add<SpriteView>();
        view.Sprite = Pictures.Box(100, color);
        view.Order = order;
        view.Object.Position = at;
        return view;
    }

    private static void Near(Vector2 expected, Vector2 found) => Assert.True(Vector2.Distance(expected, found) < 0.01f, $"{found} is not {expected}");

    private SKColor Seen(Vector2 place)
    {
        using var picture = game.Picture();
        return picture.At(world.ToScreen(place));
    }

    [Fact]
    public void Places_turn_into_those_of_the_view_and_the_screen_and_back()
    {
        world.Camera.Object.Position = new Vector2(10, 5);
        Near(new Vector2(640, 360), world.ToScreen(new Vector2(10, 5)));
        Near(new Vector2(740, 460), world.ToScreen(new Vector2(11, 6)));
        Near(new Vector2(11, 6), world.FromScreen(new Vector2(740, 460)));
        Near(Vector2.One, world.ToView(new Vector2(16.4f, 8.6f)));
        world.Camera.Area = new Rect(0.5f, 0, 0.5f, 1);
        Near(new Vector2(960, 360), world.ToScreen(new Vector2(10, 5)));
        Assert.Equal(640f / 720, world.Camera.Aspect, 5);
    }

    [Fact]
    public void Things_lie_by_order_then_height_then_age_and_groups_as_one()
    {
        var red = Put(SKColors.Red, Vector2.Zero);
        var blue = Put(SKColors.Blue, new Vector2(0, 0.1f));
        Assert.Equal(SKColors.Blue, Seen(Vector2.Zero));
        world.SortByHeight = true;
        Assert.Equal(SKColors.Red, Seen(Vector2.Zero));
        blue.Order = 1;
        Assert.Equal(SKColors.Blue, Seen(Vector2.Zero));

        var group = new SceneObject("group", world.Object).Add<SortGroup>();
        Put(SKColors.Lime, Vector2.Zero, order: 50, group.Object);
        Assert.Equal(SKColors.Blue, Seen(Vector2.Zero));
        group.Order = 2;
        Assert.Equal(SKColors.Lime, Seen(Vector2.Zero));
        group.Object.SetActive(false);
        blue.Object.Destroy();
        Assert.Equal(SKColors.Red, Seen(Vector2.Zero));
        red.Enabled = false;
        Assert.Equal(SKColors.Black, Seen(Vector2.Zero));
    }
}
