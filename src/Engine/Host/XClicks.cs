using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Lets each click of a mouse under X11 count, and count once.</summary>
/// <remarks>
/// The server tells of each twice: for the mouse itself and for the pointer that it moves. SDL takes the second press for a
/// repeated first one; but where a window manager looks at clicks first, a short one has come up again before that.
/// </remarks>
internal static unsafe class XClicks
{
    private static uint press;
    private static uint release;

    /// <summary>Whether something that happened is no click, or one that SDL is to hear of.</summary>
    public static bool IsNew(nint happened)
    {
        const int GenericEvent = 35;
        const int ButtonPress = 4;
        const int ButtonRelease = 5;
        var notice = (Notice*)happened;
        if (notice->Type != GenericEvent || notice->Kind is not (ButtonPress or ButtonRelease) || notice->Click is null)
        {
            return true;
        }

        // Without the focus SDL hears of a mouse only by its pointer, but of a pen only by the pen itself.
        ref readonly var click = ref *notice->Click;
        var hasFocus = SDL_GetMouseFocus() is not null && SDL_GetKeyboardFocus() is not null;
        if (!hasFocus && click.Device == click.Mouse)
        {
            return true;
        }

        if (notice->Kind == ButtonRelease)
        {
            return IsLater(ref release, click.Time);
        }

        var isNew = IsLater(ref press, click.Time);
        if (isNew)
        {
            PressAgain(click);
        }

        return isNew;
    }

    private static bool IsLater(ref uint last, nuint time)
    {
        // The server's milliseconds begin anew after seven weeks.
        var isLater = last == 0 || (int)((uint)time - last) > 0;
        last = isLater ? (uint)time : last;
        return isLater;
    }

    // A button that was lifted over another window is still down for SDL, which hears no second press of it.
    private static void PressAgain(in Click click)
    {
        if (click.Button == (int)SDLButton.SDL_BUTTON_LEFT && (SDL_GetMouseState(null, null) & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0)
        {
            var press = new SDL_Event
            {
                button = new SDL_MouseButtonEvent
                {
                    type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN,
                    button = (byte)click.Button,
                    down = true,
                    x = (float)click.X,
                    y = (float)click.Y,
                },
            };
            SDL_PushEvent(&press);
        }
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
        public int Device;
        public int Mouse;
        public int Button;
        public nint Root;
        public nint Window;
        public nint Child;
        public double RootX;
        public double RootY;
        public double X;
        public double Y;
    }
}
