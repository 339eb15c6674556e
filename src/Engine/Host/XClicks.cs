using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Removes duplicate events of mouse buttons under X11, so that each click counts once.</summary>
/// <remarks>
/// The X server reports each click twice: for the mouse (the slave device) and for the pointer that it moves (the
/// master device). SDL ignores a second press while the button is down. But if a window manager inspects clicks first,
/// the second report of a short click comes when the button is up again, and would count as another click.
/// </remarks>
internal static unsafe class XClicks
{
    private static uint press;
    private static uint release;

    /// <summary>Whether SDL is to handle an event. False only for the second report of a click.</summary>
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

        // While the window does not have the focus, SDL handles the pointer's event for a mouse, but the device's own
        // event for a pen. Both have to pass.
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
        // The server's time is in milliseconds with 32 bits, and starts again from 0 after seven weeks.
        var isLater = last == 0 || (int)((uint)time - last) > 0;
        last = isLater ? (uint)time : last;
        return isLater;
    }

    // SDL believes that a button which was released over another window is still down, and ignores its next press: we
    // send that one ourselves.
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

    /// <summary>XGenericEventCookie of Xlib. For clicks, its data is the beginning of XIDeviceEvent.</summary>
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
