using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The kept picture of a canvas: made when nothing on it changed for a frame, and shown until something does.</summary>
internal sealed class Snapshot : IDisposable
{
    private readonly SKPaint paint = new();
    private SKSurface? surface;
    private (int Width, int Height, GRRecordingContext? Context) kind;
    private (int Look, Vector2 Size, float Density) shown,
        before;

    /// <summary>Draws the canvas or its picture. The look is a number that changes with whatever is seen on it; without one it is never kept.</summary>
    public void Draw(Painter painter, VisualList things, Rect window, Vector2 size, float density)
    {
        var now = (things.Look() ?? 0, size, density);
        var last = before;
        before = now;
        if (now.Item1 == 0 || (now != shown && now != last))
        {
            things.Draw(painter, window);
            return;
        }
        if (now != shown)
            Take(painter, things, size, density);
        shown = now;
        var canvas = painter.Canvas;
        paint.ColorF = painter.Ink(Color.White);
        canvas.Save();
        canvas.Concat(new SKMatrix(1 / density, 0, 0, 0, -1 / density, kind.Height / density, 0, 0, 1));
        canvas.DrawSurface(surface!, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }

    public void Dispose()
    {
        surface?.Dispose();
        paint.Dispose();
    }

    private void Take(Painter painter, VisualList things, Vector2 size, float density)
    {
        var screen = painter.Canvas;
        var wanted = ((int)MathF.Ceiling(size.X * density), (int)MathF.Ceiling(size.Y * density), screen.Context);
        if (surface == null || kind != wanted)
        {
            kind = wanted;
            surface?.Dispose();
            var info = new SKImageInfo(Math.Max(1, kind.Width), Math.Max(1, kind.Height));
            surface =
                (kind.Context == null ? null : SKSurface.Create(kind.Context, true, info)) ?? SKSurface.Create(info);
        }
        var alpha = painter.Alpha;
        painter.Alpha = 1;
        painter.Switch(surface.Canvas);
        surface.Canvas.Clear();
        surface.Canvas.SetMatrix(new SKMatrix(density, 0, 0, 0, -density, kind.Height, 0, 0, 1));
        things.Draw(painter, new Rect(0, 0, size.X, size.Y));
        painter.Switch(screen);
        painter.Alpha = alpha;
    }
}
