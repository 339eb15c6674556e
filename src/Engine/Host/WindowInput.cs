/*
 * Passes SDL's events on to game.Input as pointer, wheel, key and text calls, with positions
 * converted from window to canvas units. Handle takes one event at a time and leaves touches to
 * HandleTouch and key presses to HandleKey. The mouse is pointer 0, and fingers have ids from 1.
 * UpdateTextInput and CancelMissedRelease work without an event: they compare the game's state
 * with what was last seen or what the system reports, so they have to be called regularly.
 * Positions are right only while PixelDensity matches the window.
 */
using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Turns SDL's events for mouse, touch and keyboard into the game's input.</summary>
internal sealed unsafe class WindowInput(Game game, SDL_Window* window)
{
    /// <summary>
    /// The finger at index i is pointer i + 1, and default marks a free place. Places are freed but
    /// not removed, so that the ids of other fingers stay the same: if fingers 1 and 2 are down and
    /// 1 is lifted, the other remains 2 and the next new one becomes 1.
    /// </summary>
    private readonly List<SDL_FingerID> fingers = [];
    /// <summary>
    /// Read once on construction, so SDL's video system must have been started before.
    /// </summary>
    private readonly bool mayMissRelease = SDL_GetCurrentVideoDriver() == "x11";
    /// <summary>
    /// The area last passed to SDL, in canvas units, or null while text input is stopped.
    /// </summary>
    private SKRect? textArea;
    private int framesSinceRelease;

    /// <summary>Pixels of the drawing per unit of the window.</summary>
    public Vector2 PixelDensity { get; set; } = Vector2.One;

    public void Handle(in SDL_Event sdlEvent)
    {
        switch (sdlEvent.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                game.Input.Move(ToCanvas(sdlEvent.motion.x, sdlEvent.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when sdlEvent.button.Button == SDLButton.SDL_BUTTON_LEFT:
                game.Input.Down(ToCanvas(sdlEvent.button.x, sdlEvent.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when sdlEvent.button.Button == SDLButton.SDL_BUTTON_LEFT:
                game.Input.Up(ToCanvas(sdlEvent.button.x, sdlEvent.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                game.Input.Wheel(ToCanvas(sdlEvent.wheel.mouse_x, sdlEvent.wheel.mouse_y),
                    new Vector2(sdlEvent.wheel.x, sdlEvent.wheel.y));
                break;
            // While a button is held, leaving the window cancels nothing, so that a drag can
            // continue outside.
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when SDL_GetMouseState(null, null) == 0:
                game.Input.Cancel();
                break;
            // Relies on SDL numbering its four finger events in succession.
            case >= SDL_EventType.SDL_EVENT_FINGER_DOWN and <= SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                HandleTouch(sdlEvent.tfinger);
                break;
            // Reacts to the release, because a held key repeats its press but is released only
            // once.
            case SDL_EventType.SDL_EVENT_KEY_UP when sdlEvent.key.key is SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK:
                game.Input.PressBack();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                HandleKey(sdlEvent.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                game.Input.Type(sdlEvent.text.GetText() ?? "");
                break;
            // Each such event stands for one text queued by XInputMethod.TryHandle. A user event
            // pushed for another purpose would take a text that is not its own, or throw on an
            // empty queue.
            case SDL_EventType.SDL_EVENT_USER:
                game.Input.Type(XInputMethod.DequeueText());
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                game.Input.Compose(sdlEvent.edit.GetText() ?? "", Math.Max(sdlEvent.edit.start, 0));
                break;
        }
    }

    /// <summary>
    /// Cancels the press of the mouse button and of all fingers. A finger that stays on the screen must be lifted before
    /// it counts again.
    /// </summary>
    public void CancelAll()
    {
        game.Input.Cancel();
        for (var i = 0; i < fingers.Count; i++)
        {
            game.Input.Cancel(i + 1);
        }

        // HandleTouch ignores movement and release of fingers that are not in the list, so those
        // still on the screen have no effect until they touch it anew.
        fingers.Clear();
    }

    /// <summary>Tells the system's input method where the player edits text, and starts and stops it.</summary>
    public void UpdateTextInput()
    {
        var newArea = game.Input.TextArea;
        if (newArea == textArea)
        {
            return;
        }

        if (newArea is { } area)
        {
            // The reverse of ToCanvas: with a density of 2, a corner at pixel (300, 200) is at
            // (150, 100) in the window.
            var corner = Vector2.Transform(new Vector2(area.Left, area.Top), game.Canvas.ToPixels) / PixelDensity;
            var size = new Vector2(area.Width, area.Height) * game.Canvas.Scale / PixelDensity;
            var rect = new SDL_Rect { x = (int)corner.X, y = (int)corner.Y, w = (int)size.X, h = (int)size.Y };
            SDL_SetTextInputArea(window, &rect, 0);
            if (textArea is null)
            {
                SDL_StartTextInput(window);
                // Comes before SetTextArea, which does nothing until UpdateFocus has opened a
                // context.
                XInputMethod.UpdateFocus();
            }

            XInputMethod.SetTextArea(rect);
        }
        else
        {
            SDL_StopTextInput(window);
            XInputMethod.UpdateFocus();
        }

        // Set last, because the test for null above needs the previous area.
        textArea = newArea;
    }

    /// <summary>Cancels the press of a mouse button that was released without an event.</summary>
    /// <remarks>Under X11, a lock screen or a menu of the desktop grabs the mouse without taking the focus.</remarks>
    public void CancelMissedRelease()
    {
        // The event of a normal release may arrive one frame later than the new state of the mouse.
        const int MaxFramesSinceRelease = 2;
        var isReleased = mayMissRelease && IsMouseDown() &&
                       (SDL_GetGlobalMouseState(null, null) & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) == 0;
        framesSinceRelease = isReleased ? framesSinceRelease + 1 : 0;
        // Cancels on the second call in a row that finds the button up while the game has it down.
        // Testing for equality does so once, even if the count goes on to 3.
        if (framesSinceRelease == MaxFramesSinceRelease)
        {
            game.Input.Cancel();
        }
    }

    private bool IsMouseDown()
    {
        for (var i = 0; i < game.Input.Pointers.Count; i++)
        {
            if (game.Input.Pointers[i] is { Id: 0, IsDown: true })
            {
                return true;
            }
        }

        return false;
    }

    private Vector2 ToCanvas(float x, float y) => game.Canvas.FromPixels(new Vector2(x, y) * PixelDensity);

    private void HandleTouch(in SDL_TouchFingerEvent touch)
    {
        var index = fingers.IndexOf(touch.fingerID);
        if (index < 0)
        {
            if (touch.type != SDL_EventType.SDL_EVENT_FINGER_DOWN)
            {
                return;
            }

            // Uses the lowest free index, so that the first finger always has the id 1.
            index = fingers.IndexOf(default);
            if (index < 0)
            {
                index = fingers.Count;
                fingers.Add(default);
            }

            fingers[index] = touch.fingerID;
        }

        // SDL gives touch positions as fractions of the window: 0.5 in a window 800 wide is 400.
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        var position = ToCanvas(touch.x * width, touch.y * height);
        switch (touch.type)
        {
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                game.Input.Down(position, index + 1);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                game.Input.Move(position, index + 1);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                game.Input.Up(position, index + 1);
                fingers[index] = default;
                break;
            // Only a cancelled touch gets here, as Handle passes on no other types.
            default:
                game.Input.Cancel(index + 1);
                fingers[index] = default;
                break;
        }
    }

    private void HandleKey(in SDL_KeyboardEvent press)
    {
        var isMac = OperatingSystem.IsMacOS();
        // Outside macOS, Ctrl sets both flags, so Ctrl+C arrives as Key.Copy with
        // KeyModifiers.Word.
        var isCommandHeld = (press.mod & (isMac ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL)) != 0;
        var movesByWord = (press.mod & (isMac ? SDL_Keymod.SDL_KMOD_ALT : SDL_Keymod.SDL_KMOD_CTRL)) != 0;
        // Enter counts once per press, while the other keys repeat when held. Letters without the
        // command key give Key.None, since typed text comes through SDL_EVENT_TEXT_INPUT.
        var key = press.key switch
        {
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER when !press.repeat => Key.Enter,
            SDL_Keycode.SDLK_TAB => Key.Tab,
            SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
            SDL_Keycode.SDLK_DELETE => Key.Delete,
            SDL_Keycode.SDLK_LEFT => Key.Left,
            SDL_Keycode.SDLK_RIGHT => Key.Right,
            SDL_Keycode.SDLK_UP => Key.Up,
            SDL_Keycode.SDLK_DOWN => Key.Down,
            SDL_Keycode.SDLK_HOME => Key.Home,
            SDL_Keycode.SDLK_END => Key.End,
            SDL_Keycode.SDLK_A when isCommandHeld => Key.SelectAll,
            SDL_Keycode.SDLK_C when isCommandHeld => Key.Copy,
            SDL_Keycode.SDLK_X when isCommandHeld => Key.Cut,
            SDL_Keycode.SDLK_V when isCommandHeld => Key.Paste,
            _ => Key.None,
        };
        if (key != Key.None)
        {
            var isShiftHeld = (press.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0;
            game.Input.Press(key, (isShiftHeld ? KeyModifiers.Shift : 0) | (movesByWord ? KeyModifiers.Word : 0));
        }
    }
}
