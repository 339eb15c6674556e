using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Text from input methods under X11 (XIM), as for Vietnamese, Chinese, Japanese and Korean.</summary>
/// <remarks>
/// SDL can do this itself, but versions before September 2026 crash when the input method ends or restarts. This class
/// can go with a later version. Keys that the input method does not handle still come from SDL.
/// </remarks>
internal static unsafe partial class XInputMethod
{
    private const string VariableName = "XMODIFIERS";

    private static readonly string? ChosenMethod = Environment.GetEnvironmentVariable(VariableName);
    private static readonly Queue<string> TypedTexts = [];
    private static nint context;

    /// <summary>Starts SDL's video system without its own connection to the input method.</summary>
    public static bool StartVideo()
    {
        const SDL_InitFlags Video = SDL_InitFlags.SDL_INIT_VIDEO;
        context = 0;
        if (string.IsNullOrEmpty(ChosenMethod))
        {
            return SDL_InitSubSystem(Video);
        }

        // Xlib reads the variable from the process, and SDL from its own copy of the environment. SDL needs the real
        // value on systems with only Wayland.
        SDL_setenv_unsafe(VariableName, "@im=none", 1);
        SDL_SetEnvironmentVariable(SDL_GetEnvironment(), VariableName, ChosenMethod, true);
        var isStarted = SDL_InitSubSystem(Video);
        SDL_setenv_unsafe(VariableName, ChosenMethod, 1);
        return isStarted;
    }

    /// <summary>Tells the input method whether the window has the focus, and ends an unfinished composition.</summary>
    public static void UpdateFocus()
    {
        var window = SDL_GetKeyboardFocus();
        if (context != 0)
        {
            XUnsetICFocus(context);
        }
        else if (window is not null && !string.IsNullOrEmpty(ChosenMethod))
        {
            OpenContext();
        }

        // The context that was focused last gets the keys first, and SDL has one of its own for accents.
        if (window is not null && context != 0)
        {
            XSetICFocus(context);
        }
    }

    /// <summary>Lets the input method show its composition below the edited text.</summary>
    public static void SetTextArea(SDL_Rect text)
    {
        if (context == 0)
        {
            return;
        }

        fixed (byte* name = "spotLocation"u8)
        {
            var corner = stackalloc short[] { (short)text.x, (short)(text.y + text.h) };
            var values = XVaCreateNestedList(0, name, corner, 0);
            XSetICValues(context, "preeditAttributes", values, 0);
            _ = XServer.XFree((void*)values);
        }
    }

    /// <summary>
    /// If an X event brings text from the input method, queues the text and an SDL event for it. Returns whether it
    /// did.
    /// </summary>
    /// <param name="xEvent">A pointer to an XEvent of Xlib.</param>
    public static bool TryHandle(nint xEvent)
    {
        const int KeyPress = 2;

        // The offset of keycode in XKeyEvent, in 32-bit units. The keycode is 0 in events that come from the input
        // method.
        const int KeyCodeOffset = 21;
        const int MaxBytes = 4096;
        var eventFields = (int*)xEvent;
        if (context == 0 || eventFields[0] != KeyPress || eventFields[KeyCodeOffset] != 0)
        {
            return false;
        }

        _ = XFilterEvent(xEvent, 0);
        var text = stackalloc byte[MaxBytes];
        var length = Xutf8LookupString(context, xEvent, text, MaxBytes, null, null);
        var wakeUp = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        if (length is <= 0 or > MaxBytes || !SDL_PushEvent(&wakeUp))
        {
            return false;
        }

        TypedTexts.Enqueue(Marshal.PtrToStringUTF8((nint)text, length));
        return true;
    }

    /// <summary>
    /// Returns the next queued text. Called once for each event that <see cref="TryHandle"/> has queued.
    /// </summary>
    public static string DequeueText() => TypedTexts.Dequeue();

    private static void OpenContext()
    {
        // LC_CTYPE, and XIMPreeditNothing | XIMStatusNothing: the input method shows its composition in a window of its
        // own.
        const int CharacterTypeCategory = 0;
        const nint NoCallbacks = 0x408;
        if (XServer.Display == 0)
        {
            return;
        }

        var oldLocale = Marshal.PtrToStringUTF8(setlocale(CharacterTypeCategory, null));
        setlocale(CharacterTypeCategory, "");
        XSetLocaleModifiers("");
        if (XOpenIM(XServer.Display, 0, 0, 0) is not 0 and var method)
        {
            var onDestroy = stackalloc nint[] { 0, (nint)(delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&OnDestroy };
            context = XCreateIC(method, "inputStyle", NoCallbacks, "clientWindow", (nint)XServer.Window, "destroyCallback", onDestroy, 0);
        }

        setlocale(CharacterTypeCategory, oldLocale);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnDestroy(nint method, nint clientData, nint callData) => context = 0;

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint setlocale(int category, string? name);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XSetLocaleModifiers(string modifiers);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenIM(nint display, nint database, nint name, nint kind);

    // This and the next two functions are variadic. On Linux, that makes no difference for the caller.
    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XCreateIC(
        nint method, string first, nint style, string second, nint window, string third, nint* onDestroy, nint end);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XSetICValues(nint context, string name, nint values, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial nint XVaCreateNestedList(int unused, byte* name, void* value, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial void XSetICFocus(nint context);

    [LibraryImport("libX11.so.6")]
    private static partial void XUnsetICFocus(nint context);

    [LibraryImport("libX11.so.6")]
    private static partial int XFilterEvent(nint xEvent, nint window);

    [LibraryImport("libX11.so.6")]
    private static partial int Xutf8LookupString(nint context, nint xEvent, byte* text, int maxBytes, nint* symbol, int* status);
}
