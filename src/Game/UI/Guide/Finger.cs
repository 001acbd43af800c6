using System.Numerics;
using Engine;

namespace Game;

/// <summary>A hand that shows where to tap.</summary>
public sealed class Finger : Component
{
    private const float EdgeMargin = 100;

    /// <summary>
    /// From the target's centre to the tip, as a share of its size up to a limit: the hand leaves the words readable, and
    /// does not seem to mean the control beside them.
    /// </summary>
    private static readonly Vector2 TipShare = new(0.35f, 0.25f);
    private static readonly Vector2 MostAside = new(50);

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
        var aside = Vector2.Min(target.Rect.Size * TipShare, MostAside) * new Vector2(side.X, -side.Y);
        var tip = OnCanvas(target.Rect.Center + aside);
        Object.Position = new Vector2(
            side.X > 0 ? Math.Min(tip.X, right - EdgeMargin) : tip.X,
            side.Y > 0 ? Math.Max(tip.Y, EdgeMargin) : tip.Y
        );
        Object.LocalScale = side;

        Vector2 OnCanvas(Vector2 place) => canvas.FromScreen(space.ToScreen(target.Object.ToWorld(place)));
    }
}
