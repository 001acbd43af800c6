using System.Runtime.InteropServices;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// A second OpenGL context, by which a thread of its own uploads atlas pages. Its window is never shown: two threads
/// may not share one.
/// </summary>
internal sealed unsafe class UploadContext : IDisposable
{
    private const uint Renderer = 0x1F01;

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* gl;

    private UploadContext(SDL_Window* window, SDL_GLContextState* gl)
    {
        this.window = window;
        this.gl = gl;
        Uploader = new PageUploader(
            name => SDL_GL_GetProcAddress(name),
            begins => SDL_GL_MakeCurrent(window, begins ? gl : null)
        );
    }

    public PageUploader Uploader { get; }

    /// <summary>
    /// Returns null where a graphics card draws. It takes over a page within a short frame, and its driver may not like a
    /// second thread.
    /// </summary>
    /// <param name="screen">The game's window, whose context is current and stays so.</param>
    public static UploadContext? Open(SDL_Window* screen, SDL_GLContextState* shown)
    {
        var read = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        if (Marshal.PtrToStringUTF8(read(Renderer))?.Contains("llvmpipe") != true)
            return null;
        var window = SDL_CreateWindow("", 1, 1, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        if (window == null)
            return null;
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_SHARE_WITH_CURRENT_CONTEXT, 1);
        var gl = SDL_GL_CreateContext(window);
        SDL_GL_MakeCurrent(screen, shown);
        if (gl != null)
            return new UploadContext(window, gl);
        SDL_DestroyWindow(window);
        return null;
    }

    public void Dispose()
    {
        Uploader.Dispose();
        SDL_GL_DestroyContext(gl);
        SDL_DestroyWindow(window);
    }
}
