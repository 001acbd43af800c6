/*
 * Tints the visuals beneath it and later puts back their own colours. The colours are collected at
 * the first darkening and kept, so each tint starts from the stored colour and repeated switching
 * doesn't darken further.
 */
using Engine;

namespace Game;

/// <summary>Darkens all visuals beneath it to show that they cannot be used.</summary>
public sealed class HighlightGroup : Component
{
    private static readonly Color InactiveTint = new(0.5f, 0.5f, 0.5f);

    private List<(Visual Visual, Color Color)>? origin;
    private bool active = true;

    public void SetActiveState(bool active)
    {
        if (this.active == active)
            return;
        this.active = active;
        foreach (var (visual, color) in origin ??= FindAll())
        {
            // Visuals may have been destroyed since they were collected.
            if (visual.IsAlive())
                visual.Color = active ? color : color * InactiveTint;
        }
    }

    private List<(Visual, Color)> FindAll()
    {
        var visuals = new List<Visual>();
        Object.InChildren(visuals);
        return visuals.ConvertAll(v => (v, v.Color));
    }
}
