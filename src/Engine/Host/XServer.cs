using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Talks to the X server, and handles its errors, for which Xlib would end the program.</summary>
internal static unsafe partial class XServer
{
    // Error codes of the X protocol.
    private const byte BadWindow = 3;
    private const byte BadDrawable = 9;

    // The property of a window with the number of its virtual desktop.
    private const string DesktopProperty = "_NET_WM_DESKTOP";

    private static Action? onConnectionLost;
    private static bool isUnmapped;

    /// <summary>The connection to the X server, or 0 if there is none.</summary>
    public static nint Display { get; private set; }

    /// <summary>The X server's id of the game's window.</summary>
    public static nuint Window { get; private set; }

    /// <summary>Whether another program has destroyed the window. SDL would then wait for it forever.</summary>
    public static bool IsWindowGone { get; private set; }

    /// <summary>
    /// Whether the window manager has unmapped the window, as some do with all windows of a virtual desktop that is not
    /// shown.
    /// </summary>
    /// <remarks>SDL's own flags say that the window is shown again as soon as it flashes to call the player.</remarks>
    public static bool IsUnmapped => isUnmapped && (isUnmapped = !IsViewable());

    /// <summary>Handles the events and errors of the server.</summary>
    /// <param name="connectionLost">
    /// Called when the connection to the server is lost, as after a logout. This is the last moment to save.
    /// </param>
    public static void Watch(Action connectionLost)
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            onConnectionLost = connectionLost;
            XSetErrorHandler(&OnError);
            XSetIOErrorHandler(&OnConnectionLost);
            SDL_SetX11EventHook(&OnEvent, 0);
        }
    }

    /// <summary>Sets the game's window.</summary>
    public static void SetWindow(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        Window = (nuint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        Display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        isUnmapped = false;
        XScreens.Watch();
    }

    /// <summary>Asks the window manager to bring the window to the player. Returns false without an X server.</summary>
    /// <remarks>SDL's own way would block until the player switches to the virtual desktop of the window.</remarks>
    public static bool Activate()
    {
        // The source of the request, by which the window manager decides whether to obey: an action of the user.
        const int RequestedByUser = 2;
        const uint AllDesktops = uint.MaxValue;
        if (Window == 0)
        {
            return false;
        }

        if (ReadNumber(XDefaultRootWindow(Display), "_NET_CURRENT_DESKTOP") is { } desktop &&
            ReadNumber((nint)Window, DesktopProperty) is not (null or AllDesktops))
        {
            SendClientMessage(DesktopProperty, (nint)desktop, RequestedByUser);
        }

        SendClientMessage("_NET_ACTIVE_WINDOW", RequestedByUser, 0);
        _ = XFlush(Display);
        return true;
    }

    // Called for each event before SDL handles it. SDL ignores the event if this returns false.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint data, nint xEvent)
    {
        // The server does not always send an event when the window is shown again, so IsUnmapped asks it.
        const int UnmapNotify = 18;
        var unmapEvent = (UnmapEvent*)xEvent;
        isUnmapped |= unmapEvent->Type == UnmapNotify && unmapEvent->Window == Window;
        XScreens.Translate(xEvent);
        return !XInputMethod.TryHandle(xEvent) && XClicks.ShouldHandle(xEvent);
    }

    private static bool IsViewable()
    {
        // The offset of map_state in XWindowAttributes, in 32-bit units.
        const int MapStateOffset = 23;
        const int Viewable = 2;
        var attributes = stackalloc int[64];
        return XGetWindowAttributes(Display, (nint)Window, attributes) == 0 || attributes[MapStateOffset] == Viewable;
    }

    private static void SendClientMessage(string type, nint first, nint second)
    {
        const int ClientMessage = 33;

        // SubstructureNotifyMask | SubstructureRedirectMask, as the EWMH standard demands.
        const int WindowManagerMask = 0x180000;

        // XClientMessageEvent, in 64-bit units.
        var message = stackalloc nint[24];
        message[0] = ClientMessage;
        message[4] = (nint)Window;
        message[5] = XInternAtom(Display, type, false);
        message[6] = 32;
        message[7] = first;
        message[8] = second;
        _ = XSendEvent(Display, XDefaultRootWindow(Display), false, WindowManagerMask, message);
    }

    // Returns the first number of a window's property, or null if there is none.
    private static uint? ReadNumber(nint window, string name)
    {
        const int CardinalType = 6;
        nint type, count, rest;
        int format;
        nuint* data;
        if (XGetWindowProperty(Display, window, XInternAtom(Display, name, false), 0, 1, false, CardinalType,
            &type, &format, &count, &rest, &data) != 0 || data is null)
        {
            return null;
        }

        uint? value = count == 1 ? (uint)*data : null;
        _ = XFree(data);
        return value;
    }

    // Errors must not end the program. After an error of the graphics driver, the processor draws the window.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnError(nint display, ErrorEvent* error)
    {
        IsWindowGone |= error->Code is BadWindow or BadDrawable && error->Resource == Window;
        Log.WarningOnce("The X server has refused a call.");
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnConnectionLost(nint display)
    {
        onConnectionLost?.Invoke();
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, ErrorEvent*, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, [MarshalAs(UnmanagedType.Bool)] bool onlyIfExists);

    [LibraryImport("libX11.so.6")]
    internal static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XSendEvent(
        nint display, nint window, [MarshalAs(UnmanagedType.Bool)] bool propagate, nint mask, nint* message);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetWindowProperty(
        nint display, nint window, nint property, nint offset, nint length, [MarshalAs(UnmanagedType.Bool)] bool deletes,
        nint requestedType, nint* type, int* format, nint* count, nint* rest, nuint** value);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetWindowAttributes(nint display, nint window, int* attributes);

    [LibraryImport("libX11.so.6")]
    internal static partial int XFree(void* data);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    /// <summary>The beginning of XErrorEvent of Xlib.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct ErrorEvent
    {
        public int Type;
        public nint Display;
        public nuint Resource;
        public nuint Serial;
        public byte Code;
    }

    /// <summary>The beginning of XUnmapEvent of Xlib.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct UnmapEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Receiver;
        public nuint Window;
    }
}
