using System.Numerics;
using Engine;

namespace Game;

/// <summary>A hand that shows where to tap.</summary>
public sealed class Finger : Component
{
    private const float Room = 100;

    /// <summary>Puts its tip on the middle of the target; at the right edge of the screen it comes from the left.</summary>
    public void PointAt(Box target)
    {
        if (Object.Space is not Canvas canvas || target.Object.Space is not { } space) return;
        var at = canvas.FromScreen(space.ToScreen(target.Object.ToWorld(target.Rect.Center)));
        Object.Position = at;
        Object.LocalScale = new Vector2(canvas.ToView(at).X > 1 - Room / canvas.Reference.X ? -1 : 1, 1);
    }
}
