using System.Numerics;
using Engine;

namespace Game;

/// <summary>A hand that shows where to tap.</summary>
public sealed class Finger : Component
{
    private const float EdgeMargin = 100;

    /// <summary>From the target's centre to the tip, as a share of its size: the hand leaves the words readable.</summary>
    private static readonly Vector2 TipShare = new(0.35f, -0.25f);

    /// <summary>
    /// Puts the tip on the target. The hand comes from the lower right, or is mirrored near the screen's edge.
    /// </summary>
    public void PointAt(Box target)
    {
        if (Object.Space is not Canvas canvas || target.Object.Space is not { } space)
            return;
        var centre = OnCanvas(target.Rect.Center);
        var right = canvas.FromView(Vector2.One).X;
        var side = new Vector2(centre.X > right - EdgeMargin ? -1 : 1, centre.Y < EdgeMargin ? -1 : 1);
        var tip = OnCanvas(target.Rect.Center + target.Rect.Size * TipShare * side);
        Object.Position = new Vector2(
            side.X > 0 ? Math.Min(tip.X, right - EdgeMargin) : tip.X,
            side.Y > 0 ? Math.Max(tip.Y, EdgeMargin) : tip.Y
        );
        Object.LocalScale = side;

        Vector2 OnCanvas(Vector2 place) => canvas.FromScreen(space.ToScreen(target.Object.ToWorld(place)));
    }
}
