using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Saves the game when the player logs off Windows, of which only a window is notified in time.</summary>
internal static unsafe partial class WindowsSession
{
    private const uint EndSession = 0x16;
    private const int WindowProcedure = -4;

    private static Action? ending;
    private static nint next;

    /// <param name="window">The game's window.</param>
    /// <param name="whenEnding">Called at the last moment to save.</param>
    public static void Watch(SDL_Window* window, Action whenEnding)
    {
        if (OperatingSystem.IsWindows())
        {
            ending = whenEnding;
            var handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
            next = SetWindowLongPtr(handle, WindowProcedure, &OnMessage);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    private static nint OnMessage(nint window, uint message, nint first, nint second)
    {
        // The first parameter is 0 if logging off was cancelled.
        if (message == EndSession && first != 0)
        {
            ending?.Invoke();
        }

        return CallWindowProc(next, window, message, first, second);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(
        nint window, int index, delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint> procedure);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint first, nint second);
}
