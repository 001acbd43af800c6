using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The context of one draw of a space: the visible area and its masks.</summary>
internal readonly record struct DrawContext(Painter Painter, Rect Area, bool ByHeight, List<Cover> Covers)
{
    /// <summary>Starts a layer that is masked by the covers. Pass the result to <see cref="EndCovered"/>.</summary>
    public int BeginCovered()
    {
        var min = Area.Max;
        var max = Area.Min;
        foreach (var cover in Covers)
        {
            var part = cover.Area.Intersect(Area);
            if (part.Width > 0)
            {
                min = Vector2.Min(min, part.Min);
                max = Vector2.Max(max, part.Max);
            }
        }
        max = Vector2.Max(min, max);
        var layer = Painter.Canvas.Save();
        Painter.Canvas.ClipRect(new SKRect(min.X, min.Y, max.X, max.Y));
        Painter.Canvas.SaveLayer();
        return layer;
    }

    public int EndCovered(int layer)
    {
        Painter.Canvas.SaveLayer(Painter.MaskPaint);
        foreach (var cover in Covers)
            cover.Draw(Painter);
        Painter.Canvas.RestoreToCount(layer);
        return 0;
    }
}
