using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The cached image of a canvas: rendered once it was unchanged for a frame, and reused until it changes.
/// </summary>
internal sealed class CanvasCache : IDisposable
{
    private readonly SKPaint paint = new();
    private SKSurface? surface;
    private (int Width, int Height, GRRecordingContext? Context) surfaceKey;
    private (int Look, Vector2 Size, float Density) shown;
    private (int Look, Vector2 Size, float Density) before;

    /// <summary>
    /// Draws the cached image if the content's hash still matches, else the visuals. Content without a hash is never
    /// cached.
    /// </summary>
    public void Draw(Painter painter, VisualList visuals, Rect window, Vector2 size, float density)
    {
        var now = (visuals.ContentHash() ?? 0, size, density);
        var last = before;
        before = now;
        if (now.Item1 == 0 || (now != shown && now != last))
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
        canvas.Concat(new SKMatrix(1 / density, 0, 0, 0, -1 / density, surfaceKey.Height / density, 0, 0, 1));
        canvas.DrawSurface(surface!, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }

    public void Dispose()
    {
        surface?.Dispose();
        paint.Dispose();
    }

    private void Render(Painter painter, VisualList visuals, Vector2 size, float density)
    {
        var screen = painter.Canvas;
        var wanted = ((int)MathF.Ceiling(size.X * density), (int)MathF.Ceiling(size.Y * density), screen.Context);
        if (surface == null || surfaceKey != wanted)
        {
            surfaceKey = wanted;
            surface?.Dispose();
            var info = new SKImageInfo(Math.Max(1, surfaceKey.Width), Math.Max(1, surfaceKey.Height));
            surface =
                (surfaceKey.Context == null ? null : SKSurface.Create(surfaceKey.Context, true, info))
                ?? SKSurface.Create(info);
        }
        var alpha = painter.Alpha;
        painter.Alpha = 1;
        painter.SwitchCanvas(surface.Canvas);
        surface.Canvas.Clear();
        surface.Canvas.SetMatrix(new SKMatrix(density, 0, 0, 0, -density, surfaceKey.Height, 0, 0, 1));
        visuals.Draw(painter, new Rect(0, 0, size.X, size.Y));
        painter.SwitchCanvas(screen);
        painter.Alpha = alpha;
    }
}
