/*
 * Finds the visuals under a point in the lists that Fill builds, going backwards because what is
 * drawn last lies in front. An entry must pass its groups and clips, and a visual also its own
 * bounds and filters. A nested canvas is asked with the screen point and adds its own hits at its
 * place in the order.
 */
using System.Numerics;

namespace Engine;

/// <content>Hit testing.</content>
internal sealed partial class VisualList
{
    /// <summary>Adds the visuals hit at a canvas point, frontmost first.</summary>
    public void Hit(Vector2 place, Vector2 screen, List<Visual> into)
    {
        for (var i = entries.Count - 1; i >= 0; i--)
        {
            var (component, group, clip) = entries[i];
            if (!ReceivesTouch(group) || !IsInside(clip, place))
                continue;
            if (component is Canvas inner)
                inner.Hit(screen, into);
            else if (
                component is Visual { TakesTouch: true, IsLive: true } visual
                && visual.Bounds.Contains(visual.Object.ToLocal(place))
                && PassesFilters(visual, screen)
            )
                into.Add(visual);
        }
    }

    private bool ReceivesTouch(int group)
    {
        // A group that ignores its parents is still checked itself, but ends the climb.
        for (; group != None; group = groups[group].Component.IgnoresParents ? None : groups[group].Outer)
        {
            if (!groups[group].Component.BlocksTouch)
                return false;
        }
        return true;
    }

    private bool IsInside(int clip, Vector2 place)
    {
        for (; clip != None; clip = clips[clip].Outer)
        {
            var by = clips[clip].Component;
            // Each clip tests the point in its own local space, and one miss anywhere in the chain
            // is enough.
            if (!by.Box.Rect.Contains(by.Object.ToLocal(place)))
                return false;
        }
        return true;
    }

    private static bool PassesFilters(Visual visual, Vector2 screen)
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
