using SkiaSharp;

namespace Engine;

/// <summary>A visual that fills the box of its object.</summary>
public abstract class BoxVisual : Visual
{
    private Box? box;

    public Box Box => box ??= Object.GetOrAdd<Box>();
    public override Rect Bounds => Box.Rect;

    public override void OnWake()
    {
        base.OnWake();
        _ = Box;
    }

    /// <summary>The box as drawing code has it, where y goes down.</summary>
    protected static SKRect Down(Rect rect) => new(rect.Left, -rect.Top, rect.Right, -rect.Bottom);
}
