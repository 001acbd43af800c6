using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Presents frames through OpenGL, on a GPU or in software.</summary>
internal sealed unsafe class GlScreen : IScreen
{
    private const uint Rgba8 = 0x8058;

    /// <summary>How long a released texture is kept for reuse. By default that is up to 256 MB of them, for ever.</summary>
    private const int SpareTextureMilliseconds = 100;

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* gl;
    private readonly GRContext gpu;
    private SKSurface? surface;
    private bool? vsync;

    private GlScreen(SDL_Window* window, SDL_GLContextState* gl, GRContext gpu)
    {
        this.window = window;
        this.gl = gl;
        this.gpu = gpu;
    }

    public bool VSync
    {
        set
        {
            if (vsync == value)
                return;
            vsync = value;
            SDL_GL_SetSwapInterval(value ? 1 : 0);
        }
    }

    public bool IsReady => true;

    /// <summary>Returns null when the system has no OpenGL.</summary>
    public static GlScreen? Open(SDL_Window* window)
    {
        var gl = SDL_GL_CreateContext(window);
        if (gl == null)
            return null;
        using var calls = GRGlInterface.Create(name => SDL_GL_GetProcAddress(name));
        var gpu = calls == null ? null : GRContext.CreateGl(calls);
        if (gpu != null)
            return new GlScreen(window, gl, gpu);
        SDL_GL_DestroyContext(gl);
        return null;
    }

    public void Resize(int width, int height)
    {
        surface?.Dispose();
        using var target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        surface =
            SKSurface.Create(gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException("GL gives no surface to draw on.");
    }

    public void Show(Action<SKCanvas> draw, bool presents)
    {
        draw(surface!.Canvas);
        // Only the swap waits for a picture; unseen ones would queue up and hold on to released pages.
        gpu.Flush(submit: true, synchronous: !presents);
        gpu.PurgeUnusedResources(SpareTextureMilliseconds);
        if (presents)
            SDL_GL_SwapWindow(window);
    }

    public SKImage Picture()
    {
        using var texture = surface!.Snapshot(); // the garbage collector would free it on a thread of its own
        return texture.ToRasterImage(true);
    }

    public void Dispose()
    {
        surface?.Dispose();
        gpu.Dispose();
        SDL_GL_DestroyContext(gl);
    }
}
