using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine;

/// <summary>Keeps faults of an X server from ending the program on the spot, as they do by themselves.</summary>
internal static unsafe partial class XServer
{
    private static Action? lost;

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

    // A broken graphics driver refuses calls; the window is then drawn without it.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Refused(nint display, nint error)
    {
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
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
