using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// X11 reports each press twice: from the mouse itself, and from the system's main pointer, which a window manager may
/// hold back until the button is up again. SDL would make two clicks of that, and its events tell neither the device nor
/// the time of the press, so the repetition is dropped before SDL handles it. Without X11 this is never called.
/// </summary>
internal sealed unsafe class X11Clicks
{
    private const int ExtensionEventType = 35;
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;

    /// <summary>The server's clock starts anew after 49 days, so only what is a little older counts as old.</summary>
    private const uint LongestDelayMilliseconds = 1000;

    private readonly Hook hook; // SDL does not keep it alive
    private uint heardAt;
    private uint countedAt;

    public X11Clicks()
    {
        hook = Handles;
        var call = (delegate* unmanaged[Cdecl]<nint, nint, SDLBool>)Marshal.GetFunctionPointerForDelegate(hook);
        SDL_SetX11EventHook(call, 0);
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate SDLBool Hook(nint data, ExtensionEvent* e);

    /// <param name="isDown">Whether SDL has counted the last press. It ignores some devices at times.</param>
    internal bool IsRepeated(bool isPress, uint time, bool isDown)
    {
        if (isDown)
            countedAt = heardAt;
        if (!isPress)
            return false;
        if (countedAt - time < LongestDelayMilliseconds)
            return true;
        heardAt = time;
        return false;
    }

    private SDLBool Handles(nint data, ExtensionEvent* e) =>
        e->Header.Type != ExtensionEventType
        || e->Header.Kind is not (ButtonPress or ButtonRelease)
        || !IsRepeated(
            e->Header.Kind == ButtonPress,
            (uint)((DeviceEvent*)e->Data)->Time,
            isDown: SDL_GetMouseState(null, null) != 0
        );

    private readonly record struct Header(int Type, nuint Serial, int IsSent, nint Display, int Extension, int Kind);

    private readonly record struct ExtensionEvent(Header Header, uint Cookie, nint Data);

    private readonly record struct DeviceEvent(Header Header, nuint Time);
}
