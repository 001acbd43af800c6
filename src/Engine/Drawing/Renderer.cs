using SkiaSharp;

namespace Engine;

/// <summary>Something that fills its share of the screen: a world or a canvas.</summary>
internal interface ILayer
{
    /// <summary>Canvases lie above all worlds.</summary>
    bool IsInterface { get; }
    int Order { get; }

    /// <summary>Draws on the screen, whose origin is still the top left.</summary>
    void Draw(SKCanvas canvas);
}

/// <summary>Draws the running game's layers in their order.</summary>
internal sealed class Renderer
{
    public List<ILayer> Layers { get; } = [];

    public void Draw(SKCanvas canvas)
    {
        canvas.Clear(SKColors.Black);
        foreach (var layer in Layers.OrderBy(l => l.IsInterface).ThenBy(l => l.Order)) layer.Draw(canvas);
    }
}
