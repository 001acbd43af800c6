using SkiaSharp;

namespace Engine;

/// <summary>
/// The cached image of the backdrops behind a world: rendered once neither they nor the camera have moved for a frame,
/// as in most of a fight. Without a graphics card backdrops are half of the work of drawing.
/// </summary>
internal sealed class BackdropCache : IDisposable
{
    private readonly SKPaint paint = new();
    private readonly RenderTarget target = new();
    private int? shownHash;
    private int? lastHash;

    /// <summary>The backdrops to draw, from back to front.</summary>
    public List<Backdrop> Backdrops { get; } = [];

    public void Draw(Painter painter)
    {
        var canvas = painter.Canvas;
        var area = canvas.DeviceClipBounds;
        var hash = Hash(painter, canvas.TotalMatrix, area);
        var isResting = hash == lastHash;
        lastHash = hash;
        // In main memory they are cheap, and an extra surface would slow down the only picture of a test.
        if (canvas.Context == null || area.IsEmpty || (hash != shownHash && !isResting))
        {
            DrawAll(painter);
            return;
        }
        if (hash != shownHash)
            Render(painter, area);
        shownHash = hash;
        foreach (var backdrop in Backdrops)
            backdrop.Sprite!.Page.WasUsed = true;
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawSurface(target.Surface, area.Left, area.Top, new SKSamplingOptions(SKFilterMode.Nearest), paint);
        canvas.Restore();
    }

    public void Dispose()
    {
        target.Dispose();
        paint.Dispose();
    }

    private int Hash(Painter painter, in SKMatrix matrix, SKRectI area)
    {
        var hash = new HashCode();
        hash.Add(matrix);
        hash.Add(area);
        hash.Add(painter.Alpha);
        foreach (var backdrop in Backdrops)
        {
            hash.Add(backdrop.Version);
            hash.Add(backdrop.Look);
            hash.Add(backdrop.Object.Matrix);
        }
        return hash.ToHashCode();
    }

    private void Render(Painter painter, SKRectI area)
    {
        var screen = painter.Canvas;
        var matrix = screen.TotalMatrix;
        var canvas = target.Prepare(screen, area.Width, area.Height);
        painter.SwitchCanvas(canvas);
        canvas.Clear();
        canvas.SetMatrix(SKMatrix.CreateTranslation(-area.Left, -area.Top).PreConcat(matrix));
        DrawAll(painter);
        painter.SwitchCanvas(screen);
    }

    private void DrawAll(Painter painter)
    {
        foreach (var backdrop in Backdrops)
            backdrop.DrawGuarded(painter);
    }
}
