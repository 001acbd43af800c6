using System.Numerics;

namespace Engine;

/// <content>What lies beneath a finger.</content>
internal sealed partial class VisualList
{
    /// <summary>Adds what takes a press at a place of the canvas, the frontmost first.</summary>
    public void Hit(Vector2 place, Vector2 screen, List<Visual> into)
    {
        for (var i = things.Count - 1; i >= 0; i--)
        {
            var (what, group, clip) = things[i];
            if (!IsOpen(group) || !IsInside(clip, place))
                continue;
            if (what is Canvas inner)
                inner.Hit(screen, into);
            else if (
                what is Visual { TakesTouch: true, IsLive: true } visual
                && visual.Bounds.Contains(visual.Object.ToLocal(place))
                && Agrees(visual, screen)
            )
                into.Add(visual);
        }
    }

    private bool IsOpen(int group)
    {
        for (; group != None; group = groups[group].By.IgnoresParents ? None : groups[group].Outer)
        {
            if (!groups[group].By.BlocksTouch)
                return false;
        }
        return true;
    }

    private bool IsInside(int clip, Vector2 place)
    {
        for (; clip != None; clip = clips[clip].Outer)
        {
            var by = clips[clip].By;
            if (!by.Box.Rect.Contains(by.Object.ToLocal(place)))
                return false;
        }
        return true;
    }

    private static bool Agrees(Visual visual, Vector2 screen)
    {
        var parts = visual.Object.Components;
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i] is ITouchFilter filter && parts[i].IsLive && !filter.Takes(screen))
                return false;
        }
        return true;
    }
}
