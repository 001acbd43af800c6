using SkiaSharp;

namespace Engine;

/// <summary>Draws the running game's layers in their order.</summary>
internal sealed class Renderer : IDisposable
{
    private Painter? painter;

    public List<ILayer> Layers { get; } = [];

    /// <summary>From the backmost to the frontmost.</summary>
    public List<ILayer> Sorted
    {
        get
        {
            Sort();
            return Layers;
        }
    }

    /// <summary>Draw calls for quads since the start.</summary>
    public int Calls => painter?.Calls ?? 0;

    /// <summary>Where worlds are drawn first that are not drawn as they are.</summary>
    public Darkroom Darkroom { get; } = new();

    public void Draw(SKCanvas canvas)
    {
        painter ??= new Painter(canvas);
        painter.TextureLevel = Display.TextureLevel;
        painter.Switch(canvas);
        canvas.Clear(new SKColorF(Display.Bars.R, Display.Bars.G, Display.Bars.B));
        foreach (var layer in Sorted)
        {
            var saved = canvas.Save();
            try
            {
                layer.Draw(painter);
                painter.Flush();
            }
            catch (Exception failure)
            {
                Log.Failure(failure, layer);
                painter.Switch(canvas);
                painter.Alpha = 1;
            }
            canvas.RestoreToCount(saved);
        }
        App.Current.Shared<PageBudget>().Enforce();
        painter.Finish();
    }

    public void Dispose()
    {
        Darkroom.Dispose();
        painter?.Dispose();
    }

    // Few layers, mostly in order already; equal ones stay as they were added.
    private void Sort()
    {
        for (var i = 1; i < Layers.Count; i++)
        {
            var layer = Layers[i];
            var at = i;
            for (; at > 0 && IsAbove(Layers[at - 1], layer); at--)
                Layers[at] = Layers[at - 1];
            Layers[at] = layer;
        }
    }

    private static bool IsAbove(ILayer a, ILayer b) =>
        a.IsInterface == b.IsInterface ? a.Order > b.Order : a.IsInterface;
}
