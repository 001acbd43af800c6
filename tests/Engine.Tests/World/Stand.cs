using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Worlds;

/// <summary>A game with one empty world, 100 pixels a unit, its middle at the screen's.</summary>
public abstract class Stand : IDisposable
{
    protected Stand() => World = new SceneObject("world").Add<World>();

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

    /// <summary>What is drawn at a place of the world.</summary>
    protected SKColor Seen(Vector2 place)
    {
        using var picture = Game.Picture();
        return picture.At(World.ToScreen(place));
    }

    /// <summary>Whether anything is drawn in a part of the world.</summary>
    protected int Lit(Rect area)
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
