using System.Numerics;
using Engine;

namespace Game;

/// <summary>A hand that shows where to tap.</summary>
public sealed class Finger : Component
{
    private const float Room = 100;

    /// <summary>Puts its tip on the middle of the target. It comes from the lower right, or from where there is room for it.</summary>
    public void PointAt(Box target)
    {
        if (Object.Space is not Canvas canvas || target.Object.Space is not { } space)
            return;
        var at = canvas.FromScreen(space.ToScreen(target.Object.ToWorld(target.Rect.Center)));
        Object.Position = at;
        var right = canvas.FromView(Vector2.One).X;
        Object.LocalScale = new Vector2(at.X > right - Room ? -1 : 1, at.Y < Room ? -1 : 1);
    }
}
