using System.Numerics;
using Engine;

namespace Game;

/// <summary>A hand that shows where to tap.</summary>
public sealed class Finger : Component
{
    private const float EdgeMargin = 100;

    /// <summary>
    /// Puts the tip on the target's centre. The hand comes from the lower right, or is mirrored near the screen's edge.
    /// </summary>
    public void PointAt(Box target)
    {
        if (Object.Space is not Canvas canvas || target.Object.Space is not { } space)
            return;
        var at = canvas.FromScreen(space.ToScreen(target.Object.ToWorld(target.Rect.Center)));
        Object.Position = at;
        var right = canvas.FromView(Vector2.One).X;
        Object.LocalScale = new Vector2(at.X > right - EdgeMargin ? -1 : 1, at.Y < EdgeMargin ? -1 : 1);
    }
}
