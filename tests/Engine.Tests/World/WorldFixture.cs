using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Worlds;

/// <summary>A game with one empty world at 100 pixels per unit, with its origin at the screen's centre.</summary>
public abstract class WorldFixture : IDisposable
{
    protected WorldFixture() => World = new SceneObject("world").Add<World>();

    protected TestGame Game { get; } = new();
    protected World World { get; }

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected T Put<T>(Vector2 at = default, SceneObject? under = null, string name = "thing")
        where T : Component, new()
    {
        var thing = new SceneObject(name, under ?? World.Object);
        thing.Position = at;
        return thing.Add<T>();
    }

    protected SpriteView Box(SKColor color, Vector2 at = default, SceneObject? under = null)
    {
        var view = Put<SpriteView>(at, under);
        view.Sprite = Pictures.Box(100, color);
        return view;
    }

    /// <summary>The colour drawn at a world position.</summary>
    protected SKColor ColorAt(Vector2 place)
    {
        using var picture = Game.Picture();
        return picture.At(World.ToScreen(place));
    }

    /// <summary>The number of pixels that are not black in an area of the world.</summary>
    protected int LitPixels(Rect area)
    {
        using var picture = Game.Picture();
        var min = World.ToScreen(area.Min);
        var max = World.ToScreen(area.Max);
        var count = 0;
        for (var y = min.Y; y < max.Y; y++)
        {
            for (var x = min.X; x < max.X; x++)
            {
                if (picture.At(new Vector2(x, y)) != SKColors.Black)
                    count++;
            }
        }
        return count;
    }
}
