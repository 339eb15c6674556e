using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Lets the player's input method write under X11, as Vietnamese, Chinese, Japanese and Korean need it.</summary>
/// <remarks>
/// SDL does so too, but until September 2026 it ended the program when the method had ended or begun anew. With a later one this
/// can go. Keys that the method leaves alone still come from SDL.
/// </remarks>
internal static unsafe partial class XWriting
{
    private const string Choice = "XMODIFIERS";

    private static readonly string? Method = Environment.GetEnvironmentVariable(Choice);
    private static readonly Queue<string> Written = [];
    private static nint context;

    /// <summary>Starts SDL's windows in such a way that they leave the method alone.</summary>
    public static bool Start()
    {
        const SDL_InitFlags Windows = SDL_InitFlags.SDL_INIT_VIDEO;
        context = 0;
        if (string.IsNullOrEmpty(Method))
        {
            return SDL_InitSubSystem(Windows);
        }

        // Xlib reads it from the system; SDL has a copy, which it needs where there is only Wayland.
        SDL_setenv_unsafe(Choice, "@im=none", 1);
        SDL_SetEnvironmentVariable(SDL_GetEnvironment(), Choice, Method, true);
        var isStarted = SDL_InitSubSystem(Windows);
        SDL_setenv_unsafe(Choice, Method, 1);
        return isStarted;
    }

    /// <summary>Tells the method anew whether the player is here, which also ends what it has not finished.</summary>
    public static void Focus()
    {
        var window = SDL_GetKeyboardFocus();
        if (context != 0)
        {
            XUnsetICFocus(context);
        }
        else if (window is not null && !string.IsNullOrEmpty(Method))
        {
            Open();
        }

        // Of all who want to hear of keys the last is asked first, and SDL wants to for the sake of accents.
        if (window is not null && context != 0)
        {
            XSetICFocus(context);
        }
    }

    /// <summary>Has the method show what it is at below the text.</summary>
    public static void Place(SDL_Rect text)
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

    /// <summary>Whether something that happened brings what the method has written. SDL then tells of it in its turn.</summary>
    public static bool Hear(nint happened)
    {
        // Where Xlib tells of a key. The method's own has no number.
        const int KeyPress = 2;
        const int Number = 21;
        const int Room = 4096;
        var key = (int*)happened;
        if (context == 0 || key[0] != KeyPress || key[Number] != 0)
        {
            return false;
        }

        _ = XFilterEvent(happened, 0);
        var text = stackalloc byte[Room];
        var length = Xutf8LookupString(context, happened, text, Room, null, null);
        var news = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        if (length is <= 0 or > Room || !SDL_PushEvent(&news))
        {
            return false;
        }

        Written.Enqueue(Marshal.PtrToStringUTF8((nint)text, length));
        return true;
    }

    /// <summary>What it has written, once for each time that SDL tells of it.</summary>
    public static string Take() => Written.Dequeue();

    private static void Open()
    {
        const int Letters = 0;
        const nint Plain = 0x408;
        if (XServer.Display == 0)
        {
            return;
        }

        var before = Marshal.PtrToStringUTF8(setlocale(Letters, null));
        setlocale(Letters, "");
        XSetLocaleModifiers("");
        if (XOpenIM(XServer.Display, 0, 0, 0) is not 0 and var opened)
        {
            var ended = stackalloc nint[] { 0, (nint)(delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&Forget };
            context = XCreateIC(opened, "inputStyle", Plain, "clientWindow", (nint)XServer.Window, "destroyCallback", ended, 0);
        }

        setlocale(Letters, before);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Forget(nint ended, nint data, nint nothing) => context = 0;

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint setlocale(int category, string? name);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XSetLocaleModifiers(string modifiers);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenIM(nint display, nint database, nint name, nint kind);

    // This and the next two take any number of values. On Linux those are handed over like any others.
    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XCreateIC(
        nint method, string first, nint style, string second, nint window, string third, nint* ended, nint end);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XSetICValues(nint context, string name, nint values, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial nint XVaCreateNestedList(int unused, byte* name, void* value, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial void XSetICFocus(nint context);

    [LibraryImport("libX11.so.6")]
    private static partial void XUnsetICFocus(nint context);

    [LibraryImport("libX11.so.6")]
    private static partial int XFilterEvent(nint happened, nint window);

    [LibraryImport("libX11.so.6")]
    private static partial int Xutf8LookupString(nint context, nint happened, byte* text, int room, nint* symbol, int* status);
}
