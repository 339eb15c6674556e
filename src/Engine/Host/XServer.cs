using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Keeps faults of an X server from ending the program on the spot, as they do by themselves.</summary>
internal static unsafe partial class XServer
{
    private const byte BadWindow = 3;
    private const byte BadDrawable = 9;

    private static Action? lost;
    private static nuint window;

    /// <summary>Whether another program has destroyed the window. Whatever waits for it then waits for ever.</summary>
    public static bool IsWindowGone { get; private set; }

    /// <param name="whenLost">The last moment to save: called when the server has gone, as it does when the player logs out.</param>
    public static void Watch(Action whenLost)
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            lost = whenLost;
            XSetErrorHandler(&Refused);
            XSetIOErrorHandler(&Lost);
        }
    }

    /// <summary>Tells which window is the game's.</summary>
    public static void Follow(SDL_Window* opened) => window =
        (nuint)SDL_GetNumberProperty(SDL_GetWindowProperties(opened), SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);

    // A broken graphics driver refuses calls; the window is then drawn without it.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Refused(nint display, Fault* fault)
    {
        IsWindowGone |= fault->Code is BadWindow or BadDrawable && fault->Resource == window;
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
}
