namespace Engine;

/// <summary>One drawing of a world: the part that is seen, and what covers there are.</summary>
internal readonly record struct View(Painter Painter, Rect Area, bool ByHeight, List<Cover> Covers)
{
    /// <summary>What is drawn from here on shows only where covers are. Returns the layer to end.</summary>
    public int BeginCovered() => Painter.Canvas.SaveLayer();

    public int EndCovered(int layer)
    {
        Painter.Canvas.SaveLayer(Painter.Keep);
        foreach (var cover in Covers) cover.Draw(Painter);
        Painter.Canvas.RestoreToCount(layer);
        return 0;
    }
}
