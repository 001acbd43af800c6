using System.Numerics;
using Engine;

namespace Game;

/// <summary>A hand that shows where to tap.</summary>
public sealed class Finger : Component
{
    private const float EdgeMargin = 110;

    /// <summary>
    /// From the target's centre to the tip: the hand leaves the words readable, and the ring around the tip stays inside,
    /// where it cannot mean the control next to it.
    /// </summary>
    private static readonly Vector2 MostAside = new(90, 50);
    private static readonly Vector2 RingRadius = new(26);
    private const float LeastShareAside = 0.2f;

    /// <summary>From the target's centre to the wrist of a hand that comes from below.</summary>
    private static readonly Vector2 Wrist = new(0, -80);

    /// <summary>
    /// Puts the tip on the target. The hand comes from the lower right, or is mirrored near the screen's edge and where it
    /// would cover the quest's words.
    /// </summary>
    public void PointAt(Box target)
    {
        if (Object.Space is not Canvas canvas || target.Object.Space is not { } space)
            return;
        var centre = OnCanvas(target.Rect.Center);
        var right = canvas.FromView(Vector2.One).X;
        var side = new Vector2(
            centre.X > right - EdgeMargin ? -1 : 1,
            centre.Y < EdgeMargin || CoversQuest(target) ? -1 : 1
        );
        var size = target.Rect.Size;
        var aside = Vector2.Min(Vector2.Max(size / 2 - RingRadius, size * LeastShareAside), MostAside);
        var tip = OnCanvas(target.Rect.Center + aside * new Vector2(side.X, -side.Y));
        Object.Position = new Vector2(
            side.X > 0 ? Math.Min(tip.X, right - EdgeMargin) : tip.X,
            side.Y > 0 ? Math.Max(tip.Y, EdgeMargin) : tip.Y
        );
        Object.LocalScale = side;

        Vector2 OnCanvas(Vector2 place) => canvas.FromScreen(space.ToScreen(target.Object.ToWorld(place)));
    }

    private static bool CoversQuest(Box target) =>
        !PopupManager.IsAnyOpen
        && GuideAnchor.Find(GuideTarget.QuestPanel) is { } quest
        && quest.In(target).Contains(target.Rect.Center + Wrist);
}
