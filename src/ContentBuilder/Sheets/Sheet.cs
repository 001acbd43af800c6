using System.Numerics;
using Engine;

namespace ContentBuilder;

/// <summary>
/// A world as large as a picture of any shape: a hundredth of a unit is a pixel, from the lower left.
/// </summary>
internal static class Sheet
{
    public static World Lay(TestGame game, Vector2 size, string color)
    {
        game.Device.Size = size;
        var world = new SceneObject("sheet").Add<World>();
        world.Camera.HalfHeight = size.Y / 200;
        world.Camera.Object.Position = size / 200;
        world.Camera.Clear = Color.Parse(color);

        // The game shows bars on screens of unusual shape; a sheet uses the whole picture.
        var frame = Display.Frame;
        world.Camera.Area = new Rect(
            -frame.X / frame.Width,
            -frame.Y / frame.Height,
            size.X / frame.Width,
            size.Y / frame.Height
        );
        return world;
    }
}
