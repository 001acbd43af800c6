using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Whether the system may darken and lock the screen while nobody uses mouse or keys.</summary>
internal static unsafe partial class ScreenSaver
{
    private const string X11Library = "libXss.so.1";

    public static void Allow(SDL_Window* window, bool on)
    {
        if (on == SDL_ScreenSaverEnabled())
            return;
        if (!on)
        {
            SDL_DisableScreenSaver();
            return;
        }
        SDL_EnableScreenSaver();
        // Without a desktop service SDL asks X11 to forbid it, and then never takes that back.
        var display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display != 0 && NativeLibrary.TryLoad(X11Library, out _))
            XScreenSaverSuspend(display, 0);
    }

    [LibraryImport(X11Library)]
    private static partial void XScreenSaverSuspend(nint display, int on);
}
