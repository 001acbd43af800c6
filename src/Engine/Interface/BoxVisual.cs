using SkiaSharp;

namespace Engine;

/// <summary>A visual that fills the box of its object.</summary>
public abstract class BoxVisual : Visual
{
    public Box Box => (Box)Object.Placing!;
    public override Rect Bounds => Box.Rect;

    internal override void OnAdding() => Object.GetOrAdd<Box>();

    /// <summary>Converts a rectangle to canvas coordinates, where y points down.</summary>
    protected static SKRect Down(Rect rect) => new(rect.Left, -rect.Top, rect.Right, -rect.Bottom);
}
