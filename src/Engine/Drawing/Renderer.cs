using SkiaSharp;

namespace Engine;

/// <summary>Draws the running game's layers in their order.</summary>
internal sealed class Renderer : IDisposable
{
    private Painter? painter;

    public List<ILayer> Layers { get; } = [];

    /// <summary>The layers from back to front.</summary>
    public List<ILayer> Sorted
    {
        get
        {
            Sort();
            return Layers;
        }
    }

    /// <summary>Whether the last picture was drawn by a graphics card, or by a program in its place.</summary>
    public bool HasVideoMemory { get; private set; }

    /// <summary>Used by worlds with a render scale or bloom.</summary>
    public PostProcessor PostProcessor { get; } = new();

    /// <summary>Whether a page can be drawn at once.</summary>
    public bool IsUploaded(Page page) => painter?.IsUploaded(page) == true;

    public void Draw(SKCanvas canvas)
    {
        HasVideoMemory = canvas.Context != null;
        painter ??= new Painter(canvas);
        painter.TextureLevel = Display.TextureLevel;
        painter.SwitchCanvas(canvas);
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
                painter.SwitchCanvas(canvas);
                painter.Alpha = 1;
            }
            canvas.RestoreToCount(saved);
        }
        var budget = App.Current.Shared<PageBudget>();
        budget.Enforce();
        painter.FreeReleasedPages();
        painter.UploadNext(budget.Pages);
    }

    public void Dispose()
    {
        PostProcessor.Dispose();
        painter?.Dispose();
    }

    // Insertion sort: it is stable, and the few layers are mostly sorted already.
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
