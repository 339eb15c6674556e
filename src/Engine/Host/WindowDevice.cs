using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The machine on which a game runs in a window.</summary>
internal sealed unsafe class WindowDevice(SDL_Window* window, string title) : Device
{
    public override float? BatteryLevel
    {
        get
        {
            int percent;
            SDL_GetPowerInfo(null, &percent);
            return percent < 0 ? null : percent / 100f;
        }
    }

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override void OpenLink(string address)
    {
        base.OpenLink(address);

        // Only web pages, e-mail addresses and local HTML files are opened. Other addresses could start a program.
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme is "https" or "http" or "mailto" ||
            (uri.IsFile && uri.AbsolutePath.EndsWith(".html", StringComparison.Ordinal))))
        {
            // Windows would decode an escaped "ü" (%C3%BC) in a file's address as two characters, and not find the
            // folder.
            SDL_OpenURL(uri.IsFile && OperatingSystem.IsWindows() ? uri.LocalPath : uri.AbsoluteUri);
        }
    }

    public override void ComeToFront()
    {
        // Only a minimised window is restored. A maximised one would shrink.
        if (!XServer.Activate() && (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
        {
            SDL_RestoreWindow(window);
        }

        SDL_RaiseWindow(window);
        SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    public override void RequestAttention(string text)
    {
        if ((SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) == 0)
        {
            SDL_SetWindowTitle(window, $"{text} - {title}");
            SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        }
    }

    public override void GiveBackMemory() => SystemMemory.GiveBackAll();
}
