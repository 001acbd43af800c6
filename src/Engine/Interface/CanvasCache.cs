using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The cached image of a canvas: rendered once it was unchanged for a frame, and reused until it changes.
/// </summary>
internal sealed class CanvasCache : IDisposable
{
    private readonly SKPaint paint = new();
    private readonly RenderTarget target = new();
    private (int? Hash, Vector2 Size, float Density) shown;
    private (int? Hash, Vector2 Size, float Density) before;

    /// <summary>
    /// Draws the cached image if the content's hash still matches, else the visuals. Content without a hash is never
    /// cached.
    /// </summary>
    public void Draw(Painter painter, VisualList visuals, Rect window, Vector2 size, float density)
    {
        var now = (Hash: visuals.ContentHash(), size, density);
        var last = before;
        before = now;
        if (now.Hash == null || (now != shown && now != last))
        {
            visuals.Draw(painter, window);
            return;
        }
        if (now != shown)
            Render(painter, visuals, size, density);
        shown = now;
        var canvas = painter.Canvas;
        paint.ColorF = painter.WithAlpha(Color.White);
        canvas.Save();
        canvas.Concat(new SKMatrix(1 / density, 0, 0, 0, -1 / density, target.Height / density, 0, 0, 1));
        canvas.DrawSurface(target.Surface, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }

    public void Dispose()
    {
        target.Dispose();
        paint.Dispose();
    }

    private void Render(Painter painter, VisualList visuals, Vector2 size, float density)
    {
        var screen = painter.Canvas;
        var canvas = target.Prepare(screen, size.X * density, size.Y * density);
        var alpha = painter.Alpha;
        painter.Alpha = 1;
        painter.SwitchCanvas(canvas);
        canvas.Clear();
        canvas.SetMatrix(new SKMatrix(density, 0, 0, 0, -density, target.Height, 0, 0, 1));
        visuals.Draw(painter, new Rect(0, 0, size.X, size.Y));
        painter.SwitchCanvas(screen);
        painter.Alpha = alpha;
    }
}
