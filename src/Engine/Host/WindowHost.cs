using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Runs a game in a window until the player closes it, or the game asks to quit.</summary>
public sealed unsafe class WindowHost : IDisposable
{
    /// <summary>The key of the preference for the position and size of the window.</summary>
    internal const string PlacementKey = "window";

    // Frames per second: in use; while another program has the focus, or the processor draws; while the battle is
    // hidden.
    private const double NormalFrameRate = 60;
    private const double BackgroundFrameRate = 30;
    private const double HiddenFrameRate = 20;

    /// <summary>For how many frames input may wait while SDL's audio system starts or stops.</summary>
    private const int MaxSkippedPolls = 30;

    private const SDL_WindowFlags HiddenFlags = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
    private const SDL_WindowFlags MaximizedFlags = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    /// <summary>If more time than this lies between two frames, the machine has slept.</summary>
    private static readonly TimeSpan MinMachineSleep = TimeSpan.FromSeconds(10);

    private readonly WindowOptions options;
    private readonly FrameLimiter limiter = new(NormalFrameRate);
    private readonly List<PosixSignalRegistration> signalHandlers = [];
    private readonly Game game;
    private readonly FramePainter painter;
    private readonly SDL_Window* window;
    private readonly WindowInput input;
    private Screen screen;
    private List<SKRectI> screenAreas;
    private WindowPlacement placement;
    private (SKSizeI Pixels, SKSizeI Units) windowSize;
    private int framesWithoutScreen;
    private long lastFrameTime = Stopwatch.GetTimestamp();
    private DateTime lastFrameDate;
    private int skippedPolls;
    private bool wasWindowShown;
    private bool isWindowHidden;
    private bool isRunningFrame;
    private bool haveScreensChanged;

    private WindowHost(GameOptions gameOptions, WindowOptions options)
    {
        this.options = options;
        try
        {
            StartVideo(options.Title);
            game = new Game(gameOptions);
            XServer.Watch(game.Dispose);
            screenAreas = FindScreenAreas();
            placement = WindowPlacement.Choose(game.Preferences[PlacementKey], screenAreas);
            screen = OpenWindow(options.Title, placement, out window);
            XServer.SetWindow(window);
            WindowsSession.Watch(window, SaveAndQuit);
            game.Device = new WindowDevice(window, options.Title);
            painter = new FramePainter(game);

            // Pictures that cannot be drawn into the atlas within this time appear in a later frame, so that no frame
            // is late.
            game.Pictures.BakingTimeout = TimeSpan.FromMilliseconds(12);
            game.Pictures.SpriteCache.IsWorldHidden = true;
            lastFrameDate = gameOptions.Now();
            input = new WindowInput(game, window);
            FitToWindow();
            TextStyle.UpdateSmallestSize(game.Canvas.Scale);
        }
        catch
        {
            game?.Dispose();
            SDL_Quit();
            throw;
        }
    }

    private SDL_WindowFlags WindowFlags => SDL_GetWindowFlags(window) is var flags && (flags & HiddenFlags) == 0 && XServer.IsUnmapped
        ? flags | SDL_WindowFlags.SDL_WINDOW_HIDDEN
        : flags;

    /// <summary>Opens the window, starts the game in it, and returns when the window is closed.</summary>
    /// <exception cref="HostException">There is no screen, or a system library is missing.</exception>
    public static void Run(GameOptions game, WindowOptions window, GameProgram program)
    {
        if (SystemLibraries.ExplainMissingForWindow() is { } missing)
        {
            throw new HostException(missing);
        }

        try
        {
            using var host = new WindowHost(game, window);
            host.Run(program);
        }
        catch (Exception error) when (SystemLibraries.Explain(error) is { } sentence)
        {
            throw new HostException(sentence, error);
        }
    }

    /// <summary>Shows the player a message in a small window of its own. No game has to run.</summary>
    public static void ShowMessage(string title, string message)
    {
        try
        {
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, WrapMessage(message), null);
        }
        catch (Exception error) when (SystemLibraries.Explain(error) is not null)
        {
            // The missing library may be the one that opens windows. The caller also writes the message to the console.
        }
    }

    /// <summary>
    /// Breaks a message into lines of at most 72 characters. SDL's own message box on Linux doesn't, and becomes wider
    /// than a small screen.
    /// </summary>
    internal static string WrapMessage(string message) => string.Join('\n', message.Split('\n').Select(
        static line => Regex.Replace(line, "(.{1,72})(?: +|$)|(.{72})", "$1$2\n").TrimEnd()));

    public void Dispose()
    {
        signalHandlers.ForEach(static signal => signal.Dispose());
        TextStyle.UpdateSmallestSize(1);
        if (XServer.IsWindowGone)
        {
            game.Dispose();
            return;
        }

        SDL_HideWindow(window);
        game.Preferences[PlacementKey] = placement.ToString();
        game.Dispose();
        screen.Dispose();
        SDL_DestroyWindow(window);
        if (!game.Sound.IsStuck)
        {
            // While the sound thread hangs, it still uses SDL, which must then not be closed.
            SDL_Quit();
        }
    }

    private static void StartVideo(string title)
    {
        SystemMemory.ReturnLargeBlocksEarly();

        // SDL must not turn touches into mouse events or the reverse. It must not catch signals, as Run handles them.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);

        if (!OperatingSystem.IsMacOS())
        {
            // The click that activates the window also counts as a click in the game, as in other programs.
            SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        }

        // Otherwise SDL asks the desktop to switch off its compositor, and all windows lose their shadows.
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
        if (OperatingSystem.IsLinux())
        {
            // X11 is preferred: under Wayland, windows are not notified when they are minimised, have no icon, and
            // cannot be brought to the front by a second start.
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        }

        SDL_SetAppMetadata(title, null, title);
        if (!XInputMethod.StartVideo())
        {
            var reason = SDL_GetError();
            throw new HostException(
                SystemLibraries.ExplainNoScreen() ?? $"{title} needs a screen, and there is none here ({reason}).");
        }
    }

    private static List<SKRectI> FindScreenAreas()
    {
        var screenAreas = new List<SKRectI>();
        var mainScreen = SDL_GetPrimaryDisplay();
        using var displays = SDL_GetDisplays();
        for (var i = 0; i < displays?.Count; i++)
        {
            SDL_Rect usableArea;
            if (SDL_GetDisplayUsableBounds(displays[i], &usableArea) && usableArea is { w: > 0, h: > 0 })
            {
                screenAreas.Insert(displays[i] == mainScreen ? 0 : screenAreas.Count,
                    SKRectI.Create(usableArea.x, usableArea.y, usableArea.w, usableArea.h));
            }
        }

        return screenAreas;
    }

    private static Screen OpenWindow(string title, WindowPlacement placement, out SDL_Window* window)
    {
        GlScreen.SetAttributes();
        window = CreateWindow(title, placement, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is not null)
        {
            if (GlScreen.Open(window) is { } screen)
            {
                return screen;
            }

            SDL_DestroyWindow(window);
        }

        Log.Warning($"The graphics card cannot be used, so drawing costs more. {SystemLibraries.ExplainNoGpu()}".TrimEnd());
        window = CreateWindow(title, placement, 0);
        return window is not null && MemoryScreen.Open(window) is { } memory
            ? memory
            : throw new HostException($"{title} cannot open its window: {SDL_GetError()}.");
    }

    // The window stays hidden until its first frame is drawn, so that it never appears empty.
    private static SDL_Window* CreateWindow(string title, WindowPlacement placement, SDL_WindowFlags flags)
    {
        flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY |
                 SDL_WindowFlags.SDL_WINDOW_HIDDEN | (placement.IsMaximized ? SDL_WindowFlags.SDL_WINDOW_MAXIMIZED : 0);
        var window = SDL_CreateWindow(title, placement.Area.Width, placement.Area.Height, flags);
        if (window is not null)
        {
            SDL_SetWindowPosition(window, placement.Area.Left, placement.Area.Top);
            SDL_SetWindowMinimumSize(window, WindowPlacement.MinWidth, WindowPlacement.MinHeight);
        }

        return window;
    }

    private void Run(GameProgram program)
    {
        foreach (var signal in (ReadOnlySpan<PosixSignal>)[PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP])
        {
            signalHandlers.Add(PosixSignalRegistration.Create(signal, context =>
            {
                context.Cancel = true;
                game.Quit();
            }));
        }

        game.Sound.StartThread();
        program(game);

        var hostHandle = GCHandle.Alloc(this);
        SDL_AddEventWatch(&OnEvent, GCHandle.ToIntPtr(hostHandle));
        try
        {
            while (!game.WantsToQuit)
            {
                PollEvents();
                RunFrame();
                if (XServer.IsWindowGone || game.Clock.Frame >= options.MaxFrames || game.Clock.RealTime >= options.MaxSeconds)
                {
                    game.Quit();
                }
                else
                {
                    var sleepTime = limiter.GetSleepTime(Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency);
                    SDL_DelayNS((ulong)(sleepTime * 1e9));
                }
            }
        }
        finally
        {
            SDL_RemoveEventWatch(&OnEvent, GCHandle.ToIntPtr(hostHandle));
            hostHandle.Free();
        }

        if (options.ScreenshotPath is { } screenshot)
        {
            painter.Draw(screen.Canvas, screen.Context);
            screen.Save(screenshot);
        }
    }

    // Some systems block the event loop while a window is being resized. Frames are then run from this callback.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint hostHandle, SDL_Event* sdlEvent)
    {
        if (sdlEvent->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && sdlEvent->window.data1 == 1)
        {
            ((WindowHost)GCHandle.FromIntPtr(hostHandle).Target!).RunFrame();
        }

        return true;
    }

    // Called when the player logs off Windows, which may end the program as soon as this returns.
    private void SaveAndQuit()
    {
        game.Pause();
        game.Preferences.Save();
        game.Storage.Flush();
        game.Quit();
    }

    private void PollEvents()
    {
        // No events may be polled while SDL's audio system starts or stops, normally for a frame or two. If the lock is
        // held for longer, the sound thread is waiting for a sound server that does not answer, and polling is safe.
        var hasLock = SoundDevice.RestartLock.TryEnter();
        skippedPolls = hasLock ? 0 : skippedPolls + 1;
        if (skippedPolls is > 0 and < MaxSkippedPolls)
        {
            return;
        }

        try
        {
            SDL_Event sdlEvent;
            while (SDL_PollEvent(&sdlEvent))
            {
                Handle(sdlEvent);
            }
        }
        finally
        {
            if (hasLock)
            {
                SoundDevice.RestartLock.Exit();
            }
        }
    }

    private void Handle(in SDL_Event sdlEvent)
    {
        switch (sdlEvent.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                game.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED or SDL_EventType.SDL_EVENT_WINDOW_RESIZED
                or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                SavePlacement();
                break;
            case >= SDL_EventType.SDL_EVENT_DISPLAY_FIRST and <= SDL_EventType.SDL_EVENT_DISPLAY_LAST:
                haveScreensChanged = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                // Removes the text that WindowDevice.RequestAttention has put into the title.
                SDL_SetWindowTitle(window, options.Title);
                game.Sound.FindDevice();
                XInputMethod.UpdateFocus();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // A mouse button that is released over another program is not reported to this window, and the end of a
                // touch may be lost, too: a "buy" button would stay pressed, and go on buying.
                input.CancelAll();
                XInputMethod.UpdateFocus();

                // The player does not notice a late frame now, and other programs may need the memory.
                SystemMemory.GiveBackAll();
                break;
            default:
                input.Handle(sdlEvent);
                break;
        }
    }

    // Fits the window to changed screens, such as that of a laptop which was taken from its dock.
    private void FitToScreens()
    {
        if (!haveScreensChanged || (WindowFlags & MaximizedFlags) != 0)
        {
            return;
        }

        haveScreensChanged = false;
        if (FindScreenAreas() is { Count: > 0 } newScreenAreas && !newScreenAreas.SequenceEqual(screenAreas))
        {
            screenAreas = newScreenAreas;
            placement = WindowPlacement.Choose(placement.ToString(), screenAreas);
            SDL_SetWindowSize(window, placement.Area.Width, placement.Area.Height);
            SDL_SetWindowPosition(window, placement.Area.Left, placement.Area.Top);
            SDL_SyncWindow(window);
        }
    }

    private void SavePlacement()
    {
        var flags = WindowFlags;
        if ((flags & (HiddenFlags | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) != 0)
        {
            return;
        }

        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        var area = SKRectI.Create(x, y, width, height);
        placement = (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0 ? placement.MaximizedOn(area) : placement.MovedTo(area);

        // Set after each move, not when the game ends: if the player logs off with the game open, there may be no time
        // then.
        game.Preferences[PlacementKey] = placement.ToString();
    }

    private void RunFrame()
    {
        if (isRunningFrame)
        {
            return;
        }

        isRunningFrame = true;
        try
        {
            var now = Stopwatch.GetTimestamp();
            var seconds = Stopwatch.GetElapsedTime(lastFrameTime, now).TotalSeconds;
            lastFrameTime = now;
            ClearPicturesAfterSleep();
            var isVisible = UpdateVisibility();
            if (isVisible)
            {
                FitToScreens();
                FitToWindow();
                isVisible = EnsureScreen();
            }

            game.RunFrame(seconds);
            input.UpdateTextInput();
            input.CancelMissedRelease();
            if (isVisible)
            {
                painter.Draw(screen.Canvas, screen.Context);
                ShowFrame();
                options.FrameShown?.Invoke(Stopwatch.GetElapsedTime(now));
            }

            game.Pictures.SpriteCache.IsWorldHidden = !isVisible || game.IsWorldHidden;
        }
        catch (Exception error)
        {
            // The game continues, because the next frame may succeed.
            Log.ErrorOnce("A frame failed", error);
        }
        finally
        {
            isRunningFrame = false;
        }
    }

    // Graphics cards may lose their textures without notice while the machine sleeps. Only the date shows that it has
    // slept, as the clock that measures frames may stand still meanwhile.
    private void ClearPicturesAfterSleep()
    {
        var now = game.Options.Now();
        if (now - lastFrameDate > MinMachineSleep)
        {
            game.Pictures.Atlas.Clear();
            screen.Context?.PurgeResources();
            game.Pictures.SpriteCache.IsWorldHidden = true;
        }

        lastFrameDate = now;
    }

    // Opens the screen again after the graphics driver has failed. Returns whether frames can be shown now.
    private bool EnsureScreen()
    {
        if (!screen.IsLost)
        {
            return true;
        }

        // Tries again only once a second, because the driver may need a while to recover.
        if (++framesWithoutScreen % NormalFrameRate != 0)
        {
            return false;
        }

        game.Pictures.Atlas.Clear();
        if (screen.Reopen() is not { } reopenedScreen)
        {
            return false;
        }

        Log.Warning("The graphics driver has lost the window's picture. The window draws again now.");
        screen.Dispose();
        screen = reopenedScreen;
        windowSize = default;
        FitToWindow();
        return true;
    }

    /// <summary>
    /// Pauses and resumes the game when the window is hidden and shown, and sets the frame rate. Returns whether the
    /// window can be seen.
    /// </summary>
    /// <remarks>
    /// While the window is minimised, hidden or covered by others, nothing is drawn, and the battle continues with fewer
    /// frames a second. A minimised or hidden window is also silent, and the game saves when it is paused.
    /// </remarks>
    private bool UpdateVisibility()
    {
        if (!wasWindowShown)
        {
            return true;
        }

        var flags = WindowFlags;
        if (isWindowHidden != ((flags & HiddenFlags) != 0))
        {
            isWindowHidden = !isWindowHidden;
            game.Sound.IsWindowHidden = isWindowHidden;
            if (isWindowHidden)
            {
                game.Pause();
            }
            else
            {
                game.Resume();
            }
        }

        var isVisible = (flags & (HiddenFlags | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) == 0;
        var isInUse = isVisible && ((flags & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0 || game.Input.IsTouched);
        var isBattleHidden = !isVisible || (game.IsWorldHidden && !game.Input.IsTouched);
        limiter.FrameRate = isBattleHidden ? HiddenFrameRate
            : isInUse && !screen.IsDrawnByProcessor ? NormalFrameRate
            : BackgroundFrameRate;
        KeepScreenOn(isInUse && !isBattleHidden);
        return isVisible;
    }

    private static void KeepScreenOn(bool on)
    {
        if (on && SDL_ScreenSaverEnabled())
        {
            SDL_DisableScreenSaver();
        }
        else if (!on && !SDL_ScreenSaverEnabled())
        {
            SDL_EnableScreenSaver();
        }
    }

    private void FitToWindow()
    {
        // Compares both sizes: a maximised window keeps its pixels when the player changes the desktop's scale.
        int pixelWidth, pixelHeight, width, height;
        if (!SDL_GetWindowSizeInPixels(window, &pixelWidth, &pixelHeight) || !SDL_GetWindowSize(window, &width, &height) ||
            (new SKSizeI(pixelWidth, pixelHeight), new SKSizeI(width, height)) is var newSize && newSize == windowSize)
        {
            return;
        }

        windowSize = newSize;
        screen.Resize(windowSize.Pixels);
        game.Canvas.Fit(screen.Size.Width, screen.Size.Height);
        input.PixelDensity = new Vector2(screen.Size.Width / (float)width, screen.Size.Height / (float)height);
    }

    private void ShowFrame()
    {
        if (!wasWindowShown)
        {
            wasWindowShown = true;
            SDL_ShowWindow(window);
            if (!OperatingSystem.IsWindows())
            {
                // The program file for Windows has an icon of its own, drawn for small sizes.
                ShowIcon();
            }
        }

        screen.Present();
    }

    private void ShowIcon()
    {
        const int IconSize = 128;
        if (game.Pictures.Open(options.Icon) is not { } drawing)
        {
            return;
        }

        using var surface = SKSurface.Create(new SKImageInfo(IconSize, IconSize));
        surface.Canvas.Scale(IconSize / drawing.Box.Width, IconSize / drawing.Box.Height);
        surface.Canvas.Translate(-drawing.Box.Left, -drawing.Box.Top);
        new DrawingPen(drawing, surface.Canvas, []).Draw(false);
        using var icon = new SKBitmap(new SKImageInfo(IconSize, IconSize, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        surface.ReadPixels(icon.Info, icon.GetPixels(), icon.RowBytes, 0, 0);
        var pixels = SDL_CreateSurfaceFrom(IconSize, IconSize, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(window, pixels);
        SDL_DestroySurface(pixels);
    }
}
