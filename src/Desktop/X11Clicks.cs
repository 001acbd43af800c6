using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// X11 reports each press twice: from the mouse itself, and from the main pointer, which all mice move. The window manager
/// may hold the second back until the button is up again, or keep it, as when it moves the window. SDL would count both, so
/// the mouse's own is dropped before SDL handles it.
/// </summary>
internal static unsafe class X11Clicks
{
    private const int ExtensionEventType = 35;
    private const int ButtonPress = 4;
    private const int LeftButton = 1; // the game hears no other; SDL takes the wheel, which has buttons too, from the mouse

    /// <summary>Does nothing without X11.</summary>
    public static void CountOnce() => SDL_SetX11EventHook(&Hear, 0);

    internal static bool IsForSdl(nint xEvent)
    {
        var (header, _, content) = *(ExtensionEvent*)xEvent;
        if (header.Type != ExtensionEventType || header.Kind != ButtonPress)
            return true;
        var press = *(DeviceEvent*)content;
        return press.Button != LeftButton || press.Device != press.Source;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Hear(nint data, nint xEvent) => IsForSdl(xEvent);

    // X11's own structures. "long" is as wide as a pointer on all its systems.
    private readonly record struct Header(int Type, nuint Serial, int IsSent, nint Display, int Extension, int Kind);

    private readonly record struct ExtensionEvent(Header Header, uint Cookie, nint Content);

    private readonly record struct DeviceEvent(Header Header, nuint Time, int Device, int Source, int Button);
}
