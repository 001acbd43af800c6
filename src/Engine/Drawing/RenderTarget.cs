using SkiaSharp;

namespace Engine;

/// <summary>An offscreen surface that is kept until another size is asked for.</summary>
internal sealed class RenderTarget : IDisposable
{
    private SKSurface? surface;
    private SKCanvas? canvas;
    private (int Width, int Height, GRRecordingContext? Context) key;

    /// <summary>What was drawn. Call <see cref="Prepare"/> before.</summary>
    public SKSurface Surface => surface!;
    public int Width => key.Width;
    public int Height => key.Height;

    /// <summary>Returns a canvas of this size, in video memory where the screen's is. It may show older contents.</summary>
    public SKCanvas Prepare(SKCanvas screen, float width, float height)
    {
        var wanted = (
            Math.Max(1, (int)MathF.Ceiling(width)),
            Math.Max(1, (int)MathF.Ceiling(height)),
            (GRRecordingContext?)screen.Context
        );
        if (canvas != null && key == wanted)
            return canvas;
        key = wanted;
        surface?.Dispose();
        var info = new SKImageInfo(Width, Height);
        surface = (key.Context == null ? null : SKSurface.Create(key.Context, true, info)) ?? SKSurface.Create(info);
        return canvas = surface.Canvas;
    }

    public void Dispose() => surface?.Dispose();
}
