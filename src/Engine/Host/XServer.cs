using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Talks to the X server, and handles its errors, for which Xlib would end the program.</summary>
internal static unsafe partial class XServer
{
    private const byte BadWindow = 3;
    private const byte BadDrawable = 9;
    private const string WindowDesktop = "_NET_WM_DESKTOP";

    private static Action? lost;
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

    /// <param name="whenLost">Called at the last moment to save, when the server is gone, as after a logout.</param>
    public static void Watch(Action whenLost)
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            lost = whenLost;
            XSetErrorHandler(&Refused);
            XSetIOErrorHandler(&Lost);
            SDL_SetX11EventHook(&OnEvent, 0);
        }
    }

    /// <summary>Sets the game's window.</summary>
    public static void SetWindow(SDL_Window* opened)
    {
        var properties = SDL_GetWindowProperties(opened);
        Window = (nuint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        Display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        isUnmapped = false;
        XScreens.Watch();
    }

    /// <summary>Asks the window manager to bring the window to the player. Returns false without an X server.</summary>
    /// <remarks>SDL's own way would block until the player switches to the virtual desktop of the window.</remarks>
    public static bool Activate()
    {
        const int ByPlayer = 2;
        const uint AllDesktops = uint.MaxValue;
        if (Window == 0)
        {
            return false;
        }

        if (Read(XDefaultRootWindow(Display), "_NET_CURRENT_DESKTOP") is { } desktop &&
            Read((nint)Window, WindowDesktop) is not (null or AllDesktops))
        {
            SendClientMessage(WindowDesktop, (nint)desktop, ByPlayer);
        }

        SendClientMessage("_NET_ACTIVE_WINDOW", ByPlayer, 0);
        _ = XFlush(Display);
        return true;
    }

    // Called for each event before SDL handles it. SDL ignores the event if this returns false.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint data, nint happened)
    {
        // Not every way of showing the window again sends an event, so IsUnmapped asks the server for that.
        const int Unmapped = 18;
        var change = (Change*)happened;
        isUnmapped |= change->Type == Unmapped && change->Window == Window;
        XScreens.Translate(happened);
        return !XInputMethod.TryHandle(happened) && XClicks.IsNew(happened);
    }

    private static bool IsViewable()
    {
        // The position of map_state in XWindowAttributes, in 32-bit units.
        const int MapState = 23;
        const int Viewable = 2;
        var found = stackalloc int[64];
        return XGetWindowAttributes(Display, (nint)Window, found) == 0 || found[MapState] == Viewable;
    }

    private static void SendClientMessage(string wish, nint first, nint second)
    {
        const int ClientMessage = 33;
        const int ToManager = 0x180000;
        var message = stackalloc nint[24];
        message[0] = ClientMessage;
        message[4] = (nint)Window;
        message[5] = XInternAtom(Display, wish, false);
        message[6] = 32;
        message[7] = first;
        message[8] = second;
        _ = XSendEvent(Display, XDefaultRootWindow(Display), false, ToManager, message);
    }

    private static uint? Read(nint from, string name)
    {
        const int Cardinal = 6;
        nint kind, count, rest;
        int format;
        nuint* found;
        if (XGetWindowProperty(Display, from, XInternAtom(Display, name, false), 0, 1, false, Cardinal,
            &kind, &format, &count, &rest, &found) != 0 || found is null)
        {
            return null;
        }

        uint? value = count == 1 ? (uint)*found : null;
        _ = XFree(found);
        return value;
    }

    // Errors must not end the program. After one of the graphics driver, the window is drawn without it.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Refused(nint display, Fault* fault)
    {
        IsWindowGone |= fault->Code is BadWindow or BadDrawable && fault->Resource == Window;
        Log.WarningOnce("The X server has refused a call.");
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Lost(nint display)
    {
        lost?.Invoke();
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, Fault*, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, [MarshalAs(UnmanagedType.Bool)] bool onlyIfExists);

    [LibraryImport("libX11.so.6")]
    internal static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XSendEvent(
        nint display, nint to, [MarshalAs(UnmanagedType.Bool)] bool propagate, nint mask, nint* message);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetWindowProperty(
        nint display, nint from, nint property, nint offset, nint length, [MarshalAs(UnmanagedType.Bool)] bool deletes, nint wanted,
        nint* kind, int* format, nint* count, nint* rest, nuint** value);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetWindowAttributes(nint display, nint from, int* found);

    [LibraryImport("libX11.so.6")]
    internal static partial int XFree(void* data);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    /// <summary>The beginning of XErrorEvent of Xlib.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Fault
    {
        public int Type;
        public nint Display;
        public nuint Resource;
        public nuint Serial;
        public byte Code;
    }

    /// <summary>The beginning of XUnmapEvent of Xlib.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Change
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Listener;
        public nuint Window;
    }
}
