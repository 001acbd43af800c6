/*
 * Draws each frame into a bitmap in memory and copies that to the window's own surface. Show times
 * its work and sets the moment before which IsReady stays false, so the caller has to ask IsReady
 * to skip frames. Resize must come before the first Show or Picture, as it creates the bitmap.
 */
using System.Diagnostics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// Presents frames without OpenGL. Drawing is slow, so most frames are skipped to keep the game at full speed.
/// </summary>
internal sealed unsafe class RasterScreen(SDL_Window* window) : IScreen
{
    /// <summary>The fraction of the time that may be spent drawing.</summary>
    private const double MaxDrawShare = 0.25;

    private readonly Stopwatch clock = Stopwatch.StartNew();
    private SKSurface? surface;
    private TimeSpan next;

    bool IScreen.VSync
    {
        set { }
    }

    public bool IsReady => clock.Elapsed >= next;

    public void Resize(int width, int height)
    {
        surface?.Dispose();
        surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        // Lets the new, still empty bitmap be drawn without waiting out the old pause.
        next = default;
    }

    public void Show(Action<SKCanvas> draw, bool presents)
    {
        var begin = clock.Elapsed;
        draw(surface!.Canvas);
        if (presents)
        {
            Copy();
            SDL_UpdateWindowSurface(window);
        }
        // Rests three times as long as the work took: after 20 ms the next frame waits 60 ms, so
        // drawing takes 20 of 80 ms.
        next = clock.Elapsed + (clock.Elapsed - begin) * (1 / MaxDrawShare - 1);
    }

    public SKImage Picture() => surface!.Snapshot();

    public void Dispose() => surface?.Dispose();

    private void Copy()
    {
        using var pixels = surface!.PeekPixels();
        // Only wraps the pixels, which must therefore outlive it.
        var picture = SDL_CreateSurfaceFrom(
            pixels.Width,
            pixels.Height,
            SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888,
            pixels.GetPixels(),
            pixels.RowBytes
        );
        SDL_BlitSurface(picture, null, SDL_GetWindowSurface(window), null);
        SDL_DestroySurface(picture);
    }
}
