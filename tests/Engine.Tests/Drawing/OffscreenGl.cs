/*
 * Opens a GL context through EGL and hands it to Skia, so that tests can draw on the graphics card
 * without a window. Open takes the steps in the order EGL needs: display, initialisation, API,
 * configuration, context, and making it current, before Skia looks up its GL functions. Where a
 * step it checks fails, the caller gets null instead of an exception. The context is current only
 * on the thread that called Open, so drawing and Dispose belong on that thread too.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>A GL context without a window, where the machine has one.</summary>
internal sealed class OffscreenGl : IDisposable
{
    private const int Surfaceless = 0x31DD;
    private const int OpenGl = 0x30A2;
    private const int SurfaceType = 0x3033;
    private const int PixelBuffer = 1;
    private const int RenderableType = 0x3040;
    private const int OpenGlBit = 8;
    /// <summary>
    /// Ends an attribute list, which EGL reads in pairs of name and value until it meets this.
    /// </summary>
    private const int None = 0x3038;

    private readonly nint display;
    private readonly nint context;

    private OffscreenGl(nint display, nint context, GRContext skia)
    {
        this.display = display;
        this.context = context;
        Skia = skia;
    }

    public GRContext Skia { get; }

    public static OffscreenGl? Open()
    {
        try
        {
            var display = eglGetPlatformDisplay(Surfaceless, 0, 0);
            int[] wanted = [SurfaceType, PixelBuffer, RenderableType, OpenGlBit, None];
            var configs = new nint[1];
            // Choosing succeeds even when no configuration matches, so the count is checked as
            // well.
            if (
                !eglInitialize(display, out _, out _)
                || !eglBindAPI(OpenGl)
                || !eglChooseConfig(display, wanted, configs, 1, out var found)
                || found == 0
            )
                return null;
            var context = eglCreateContext(display, configs[0], 0, [None]);
            // No surface is bound for drawing or reading, so users have to draw into a surface of
            // their own.
            if (!eglMakeCurrent(display, 0, 0, context))
                return null;
            using var gl = GRGlInterface.Create(eglGetProcAddress);
            return gl != null && GRContext.CreateGl(gl) is { } skia ? new OffscreenGl(display, context, skia) : null;
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            return null;
        }
    }

    public void Dispose()
    {
        // Skia frees its GL objects while the context is still current. The context is then
        // released before it is destroyed, as EGL puts off destroying a current one.
        Skia.Dispose();
        eglMakeCurrent(display, 0, 0, 0);
        eglDestroyContext(display, context);
    }

#pragma warning disable SYSLIB1054 // the tests have no unsafe code
    [DllImport("libEGL.so.1")]
    private static extern nint eglGetPlatformDisplay(int platform, nint native, nint attributes);

    [DllImport("libEGL.so.1")]
    private static extern bool eglInitialize(nint display, out int major, out int minor);

    [DllImport("libEGL.so.1")]
    private static extern bool eglBindAPI(int api);

    [DllImport("libEGL.so.1")]
    private static extern bool eglChooseConfig(nint display, int[] wanted, nint[] configs, int size, out int found);

    [DllImport("libEGL.so.1")]
    private static extern nint eglCreateContext(nint display, nint config, nint share, int[] attributes);

    [DllImport("libEGL.so.1")]
    private static extern bool eglMakeCurrent(nint display, nint draw, nint read, nint context);

    [DllImport("libEGL.so.1")]
    private static extern bool eglDestroyContext(nint display, nint context);

    [DllImport("libEGL.so.1", CharSet = CharSet.Ansi, BestFitMapping = false)]
    private static extern nint eglGetProcAddress(string name);
#pragma warning restore SYSLIB1054
}
