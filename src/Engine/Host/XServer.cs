using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Speaks with the X server, and keeps its faults from ending the program on the spot, as they do by themselves.</summary>
internal static unsafe partial class XServer
{
    private const byte BadWindow = 3;
    private const byte BadDrawable = 9;
    private const string WindowDesktop = "_NET_WM_DESKTOP";

    private static Action? lost;
    private static bool isUnmapped;

    /// <summary>The connection to the server, or none where there is no X server.</summary>
    public static nint Display { get; private set; }

    /// <summary>The number under which the server knows the game's window.</summary>
    public static nuint Window { get; private set; }

    /// <summary>Whether another program has destroyed the window. Whatever waits for it then waits for ever.</summary>
    public static bool IsWindowGone { get; private set; }

    /// <summary>Whether the desktop has taken the window from the screen, as some do with all of another desktop.</summary>
    /// <remarks>SDL takes it for shown again as soon as it calls for the player, and nobody would see what is drawn.</remarks>
    public static bool IsUnmapped => isUnmapped && (isUnmapped = !IsViewable());

    /// <param name="whenLost">The last moment to save: called when the server has gone, as it does when the player logs out.</param>
    public static void Watch(Action whenLost)
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            lost = whenLost;
            XSetErrorHandler(&Refused);
            XSetIOErrorHandler(&Lost);
            SDL_SetX11EventHook(&Hear, 0);
        }
    }

    /// <summary>Tells which window is the game's.</summary>
    public static void Follow(SDL_Window* opened)
    {
        var properties = SDL_GetWindowProperties(opened);
        Window = (nuint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        Display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        isUnmapped = false;
        XScreens.Watch();
    }

    /// <summary>Has the desktop bring a window to where the player is, or tells that there is no X server.</summary>
    /// <remarks>SDL would ask the server itself, and wait until the player comes to the desktop on which the window stands.</remarks>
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
            Ask(WindowDesktop, (nint)desktop, ByPlayer);
        }

        Ask("_NET_ACTIVE_WINDOW", ByPlayer, 0);
        _ = XFlush(Display);
        return true;
    }

    // Before SDL hears of it, and only if this says so.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Hear(nint data, nint happened)
    {
        // Not every way back to the screen is told, so that it has to be asked for.
        const int Unmapped = 18;
        var change = (Change*)happened;
        isUnmapped |= change->Type == Unmapped && change->Window == Window;
        XScreens.Translate(happened);
        return !XWriting.Hear(happened) && XClicks.IsNew(happened);
    }

    private static bool IsViewable()
    {
        // Where Xlib tells it, among much else.
        const int MapState = 23;
        const int Viewable = 2;
        var found = stackalloc int[64];
        return XGetWindowAttributes(Display, (nint)Window, found) == 0 || found[MapState] == Viewable;
    }

    private static void Ask(string wish, nint first, nint second)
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

    // A broken graphics driver refuses calls; the window is then drawn without it.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Refused(nint display, Fault* fault)
    {
        IsWindowGone |= fault->Code is BadWindow or BadDrawable && fault->Resource == Window;
        Log.Once("The X server has refused a call.");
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

    /// <summary>What the server tells of a fault, as far as it is read here.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Fault
    {
        public int Type;
        public nint Display;
        public nuint Resource;
        public nuint Serial;
        public byte Code;
    }

    /// <summary>What it tells when it takes a window away.</summary>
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
