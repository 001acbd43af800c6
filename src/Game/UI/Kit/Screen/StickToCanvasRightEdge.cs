/*
 * Checks the canvas width after each frame's updates and, when it differs from the last one seen,
 * moves both horizontal anchors of its box to the canvas's right edge.
 */
using Engine;

namespace Game;

/// <summary>Anchors its box to the right edge of the canvas, however narrow its parent is.</summary>
public sealed class StickToCanvasRightEdge : Component
{
    [Wired(".")]
    private Box box = null!;
    /// <summary>
    /// No canvas has a width of -1, so the first check goes on to Apply.
    /// </summary>
    private float width = -1;

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var reference = box.Root.Object.Get<Box>()!;
        if (reference.Size.X == width)
            return;
        width = reference.Size.X;
        Apply(reference);
    }

    private void Apply(Box reference)
    {
        if (Object.Parent?.Get<Box>() is not { Rect: { Width: > 0 } room } parent)
            return;
        // With a parent from -200 to 200 and a canvas edge at 300, this is 500 / 400 = 1.25,
        // beyond the parent's own right edge.
        var share = (reference.In(parent).Right - room.Left) / room.Width;
        box.AnchorMin = box.AnchorMin with { X = share };
        box.AnchorMax = box.AnchorMax with { X = share };
    }
}
