using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Saves the game when the player logs off Windows. Only a window is notified of this in time, by the message
/// WM_ENDSESSION.
/// </summary>
internal static unsafe partial class WindowsSession
{
    // The constants WM_ENDSESSION and GWLP_WNDPROC.
    private const uint EndSession = 0x16;
    private const int WindowProcedureIndex = -4;

    private static Action? onEnding;
    private static nint previousProcedure;

    /// <param name="window">The game's window.</param>
    /// <param name="onSessionEnding">Called at the last moment to save.</param>
    public static void Watch(SDL_Window* window, Action onSessionEnding)
    {
        if (OperatingSystem.IsWindows())
        {
            onEnding = onSessionEnding;
            var handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
            previousProcedure = SetWindowLongPtr(handle, WindowProcedureIndex, &OnMessage);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    private static nint OnMessage(nint window, uint message, nint wParam, nint lParam)
    {
        // wParam is 0 if logging off was cancelled.
        if (message == EndSession && wParam != 0)
        {
            onEnding?.Invoke();
        }

        return CallWindowProc(previousProcedure, window, message, wParam, lParam);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(
        nint window, int index, delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint> procedure);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint wParam, nint lParam);
}
