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
    // The server times of the last press and release.
    private static uint lastPressTime;
    private static uint lastReleaseTime;

    /// <summary>Whether SDL has to handle an event. False only for the second report of a click.</summary>
    /// <param name="xEvent">A pointer to an XEvent of Xlib.</param>
    public static bool ShouldHandle(nint xEvent)
    {
        // Constants of Xlib and of XInput 2.
        const int GenericEvent = 35;
        const int ButtonPress = 4;
        const int ButtonRelease = 5;
        var cookie = (GenericEventCookie*)xEvent;
        if (cookie->Type != GenericEvent || cookie->EventType is not (ButtonPress or ButtonRelease) || cookie->Data is null)
        {
            return true;
        }

        // While the window does not have the focus, SDL handles the pointer's event for a mouse, but the device's own
        // event for a pen. Both have to pass.
        ref readonly var click = ref *cookie->Data;
        var hasFocus = SDL_GetMouseFocus() is not null && SDL_GetKeyboardFocus() is not null;
        if (!hasFocus && click.Device == click.SourceDevice)
        {
            return true;
        }

        if (cookie->EventType == ButtonRelease)
        {
            return IsLater(ref lastReleaseTime, click.Time);
        }

        var isNew = IsLater(ref lastPressTime, click.Time);
        if (isNew)
        {
            SendPress(click);
        }

        return isNew;
    }

    // Whether a time is later than the last one, which is then replaced by it.
    private static bool IsLater(ref uint lastTime, nuint time)
    {
        // The server's time has 32 bits and is in milliseconds, so that it starts again from 0 after seven weeks.
        var isLater = lastTime == 0 || (int)((uint)time - lastTime) > 0;
        lastTime = isLater ? (uint)time : lastTime;
        return isLater;
    }

    // If a button was released over another window, SDL takes it as still pressed, and ignores its next press. This
    // method sends the press that SDL ignores.
    private static void SendPress(in DeviceEvent click)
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

    /// <summary>XGenericEventCookie of Xlib. For clicks, its data is an XIDeviceEvent.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct GenericEventCookie
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int EventType;
        public uint Cookie;
        public DeviceEvent* Data;
    }

    /// <summary>The beginning of XIDeviceEvent of XInput 2.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct DeviceEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int EventType;
        public nuint Time;
        public int Device;
        public int SourceDevice;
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
