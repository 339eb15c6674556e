using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Lets each click of a mouse under X11 count once.</summary>
/// <remarks>
/// The server tells of each twice: for the mouse itself and for the pointer that it moves. SDL takes the second press for a
/// repeated first one; but where a window manager looks at clicks first, a short one has come up again before that.
/// </remarks>
internal static unsafe class XClicks
{
    private const int GenericEvent = 35;
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;

    private static uint press;
    private static uint release;

    /// <summary>Listens before SDL does.</summary>
    public static void Watch()
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            SDL_SetX11EventHook(&IsNew, 0);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsNew(nint data, nint happened)
    {
        XServer.Hear(happened);
        XScreens.Translate(happened);
        if (XWriting.Hear(happened))
        {
            return false;
        }

        var notice = (Notice*)happened;
        return notice->Type != GenericEvent || notice->Click is null || notice->Kind switch
        {
            ButtonPress => IsLater(ref press, notice->Click->Time),
            ButtonRelease => IsLater(ref release, notice->Click->Time),
            _ => true,
        };
    }

    private static bool IsLater(ref uint last, nuint time)
    {
        // The server's milliseconds begin anew after seven weeks.
        var isLater = last == 0 || (int)((uint)time - last) > 0;
        last = isLater ? (uint)time : last;
        return isLater;
    }

    /// <summary>What the server tells, as far as it is read here.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Notice
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public uint Cookie;
        public Click* Click;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Click
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public nuint Time;
    }
}
