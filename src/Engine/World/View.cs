using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>One drawing of a world: the part that is seen, and what covers there are.</summary>
internal readonly record struct View(Painter Painter, Rect Area, bool ByHeight, List<Cover> Covers)
{
    /// <summary>What is drawn from here on shows only where covers are. Returns the layer to end.</summary>
    public int BeginCovered()
    {
        var (min, max) = (Area.Max, Area.Min);
        foreach (var cover in Covers)
        {
            var part = cover.Area.Intersect(Area);
            if (part.Width > 0)
                (min, max) = (Vector2.Min(min, part.Min), Vector2.Max(max, part.Max));
        }
        max = Vector2.Max(min, max);
        var layer = Painter.Canvas.Save();
        Painter.Canvas.ClipRect(new SKRect(min.X, min.Y, max.X, max.Y));
        Painter.Canvas.SaveLayer();
        return layer;
    }

    public int EndCovered(int layer)
    {
        Painter.Canvas.SaveLayer(Painter.Keep);
        foreach (var cover in Covers)
            cover.Draw(Painter);
        Painter.Canvas.RestoreToCount(layer);
        return 0;
    }
}
