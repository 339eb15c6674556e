using SDL;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

/// <summary>Tests the real window with SDL's dummy video driver.</summary>
public sealed class WindowHostTests : IDisposable
{
    private readonly GameOptions options = new()
    {
        DataFolder = Directory.CreateTempSubdirectory("window").FullName,
        ContentFolder = ContentFolder.Find(),
    };

    public void Dispose() => Directory.Delete(options.DataFolder, true);

    [Fact]
    public void The_first_frame_is_complete_and_Quitting_is_raised_before_the_window_closes()
    {
        var quittingCount = 0;
        var screenshotPath = Path.Combine(options.DataFolder, "missing folder", "shot.png");
        Run(new WindowOptions { Title = "Test", Icon = "title/icon", MaxFrames = 1, ScreenshotPath = screenshotPath }, game =>
        {
            game.Quitting += () => quittingCount++;
            game.Interface.Add(new WindowArea
            {
                Children = [new Picture("title/splash") { Anchor = Anchor.Fill, Fit = PictureFit.Cover }],
            });
        });

        Assert.Equal(1, quittingCount);
        Assert.False(Game.IsRunning);
        using var picture = SKBitmap.Decode(screenshotPath);
        Assert.Equal(picture.Height, picture.Width * 16 / 9.0, 2.0);
        Assert.True(picture.Pixels.Distinct().Count() > 1000);
    }

    [Fact]
    public void Another_game_can_start_after_one_has_failed_to_start()
    {
        var window = new WindowOptions { Title = "Test", Icon = "title/icon" };
        Assert.Throws<InvalidDataException>(() => Run(window, _ => throw new InvalidDataException()));
        Run(window, game => game.Quit());
    }

    [Fact]
    public void Long_messages_are_wrapped_between_words_and_long_paths_anywhere()
    {
        var path = "/" + new string('a', 100);
        var lines = WindowHost.WrapMessage($"Short line.\n\n{string.Join(' ', Enumerable.Repeat("word", 20))} {path}").Split('\n');
        Assert.Equal(["Short line.", ""], lines[..2]);
        Assert.Equal((14, 6), (lines[2].Split(' ').Length, lines[3].Split(' ').Length));
        Assert.Equal(path, string.Concat(lines[4..]));
        Assert.All(lines, static line => Assert.InRange(line.Length, 0, 72));
    }

    [Fact]
    public void The_screen_saver_is_enabled_while_a_view_covers_the_game()
    {
        var isScreenSaverEnabled = new List<bool>();
        Run(new WindowOptions { Title = "Test", Icon = "title/icon", MaxFrames = 20 }, game =>
        {
            async Task CoverGame()
            {
                await GameTask.Delay(0.05);
                isScreenSaverEnabled.Add(SDL3.SDL_ScreenSaverEnabled());
                game.IsWorldHidden = true;
                await GameTask.Delay(0.05);
                isScreenSaverEnabled.Add(SDL3.SDL_ScreenSaverEnabled());
            }

            CoverGame().Forget();
        });
        Assert.Equal([false, true], isScreenSaverEnabled);
    }

    [Fact]
    public void No_picture_is_baked_in_a_hidden_window_and_none_is_missing_when_it_is_shown()
    {
        const string LargePicture = "title/splash";
        var (bakedBeforeHiding, bakedWhileHidden, isShown) = (0, -1, false);
        bool? isDrawnCompletely = null;
        var window = new WindowOptions
        {
            Title = "Test",
            Icon = "title/icon",
            MaxSeconds = 20,
            FrameShown = _ =>
            {
                isShown = true;
                if (bakedWhileHidden >= 0 && isDrawnCompletely is null)
                {
                    isDrawnCompletely = IsInAtlas(LargePicture);
                    Game.Current.Quit();
                }
            },
        };
        Run(window, game =>
        {
            async Task HideAndShowWindow()
            {
                while (!isShown)
                {
                    await GameTask.NextFrame();
                }

                SetVisible(false);

                // The host finds out in its next frame that the window is hidden.
                await GameTask.NextFrame();
                await GameTask.NextFrame();
                bakedBeforeHiding = game.Pictures.BakedCount;
                await game.Pictures.Preload([LargePicture]);
                game.Interface.Add(new Picture(LargePicture) { Anchor = Anchor.Fill });
                await GameTask.Delay(0.2);
                bakedWhileHidden = game.Pictures.BakedCount;
                SetVisible(true);
            }

            HideAndShowWindow().Forget();
        });

        Assert.Equal(bakedBeforeHiding, bakedWhileHidden);
        Assert.True(isDrawnCompletely);
    }

    [Fact]
    public void Pictures_are_drawn_again_after_the_machine_has_slept()
    {
        var sleptTime = TimeSpan.Zero;
        var isDrawnAgain = false;
        var window = new WindowOptions { Title = "Test", Icon = "title/icon", MaxSeconds = 20 };
        Run(options with { Now = () => DateTime.UtcNow + sleptTime }, window, game =>
        {
            async Task SimulateSleep()
            {
                game.Interface.Add(new Picture("title/icon") { Size = 200 });
                await GameTask.Until(static () => IsInAtlas("title/icon"));
                var oldPixels = game.Pictures.Get("title/icon")!.Baked[0];
                sleptTime = TimeSpan.FromHours(8);
                await GameTask.Until(() => oldPixels.Stage == BakedStage.Dropped && IsInAtlas("title/icon"));
                isDrawnAgain = true;
                game.Quit();
            }

            SimulateSleep().Forget();
        });

        Assert.True(isDrawnAgain);
    }

    [Fact]
    public void A_window_that_loses_the_focus_lets_go_of_all_fingers()
    {
        var pointers = new List<int[]>();
        Run(new WindowOptions { Title = "Test", Icon = "title/icon", MaxSeconds = 20 }, game =>
        {
            async Task SendEvents(params SDL_Event[] events)
            {
                Array.ForEach(events, Push);
                await GameTask.NextFrame();
                await GameTask.NextFrame();
                pointers.Add([.. game.Input.Pointers.Select(static pointer => pointer.Id)]);
            }

            async Task LoseFocus()
            {
                await SendEvents(MakeTouch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7));
                await SendEvents(
                    MakeTouch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 8),
                    new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST });
                await SendEvents(MakeTouch(SDL_EventType.SDL_EVENT_FINGER_MOTION, 7));
                await SendEvents(MakeTouch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 9));
                game.Quit();
            }

            LoseFocus().Forget();
        });
        Assert.Equal([[1], [], [], [1]], pointers);
    }

    // A player may log off without closing the window.
    [Fact]
    public void The_size_of_the_window_is_saved_while_the_game_is_open()
    {
        string? savedPlace = null;
        Run(new WindowOptions { Title = "Test", Icon = "title/icon", MaxSeconds = 20 }, game =>
        {
            async Task ResizeWindow()
            {
                await GameTask.Delay(0.1);
                Resize(420, 700);
                await GameTask.Until(() => game.Preferences[WindowHost.PlacementKey]?.Contains(" 420 700 ") == true);
                savedPlace = game.Preferences[WindowHost.PlacementKey];
                game.Quit();
            }

            ResizeWindow().Forget();
        });
        Assert.NotNull(savedPlace);
    }

    [Fact]
    public void A_window_whose_renderer_was_lost_opens_another_one()
    {
        var (isRendererDestroyed, framesAfterLoss) = (false, 0);
        var window = new WindowOptions
        {
            Title = "Test",
            Icon = "title/icon",
            MaxSeconds = 20,
            FrameShown = _ =>
            {
                if (!isRendererDestroyed)
                {
                    DestroyRenderer();
                    isRendererDestroyed = true;
                }
                else if (HasRenderer() && ++framesAfterLoss == 3)
                {
                    Game.Current.Quit();
                }
            },
        };
        Run(window, static game => game.Interface.Add(new Picture("title/icon") { Size = 200 }));
        Assert.Equal(3, framesAfterLoss);
    }

    private static bool IsInAtlas(string key) =>
        Game.Current.Pictures.Get(key)!.Baked.Exists(static baked => baked.Stage == BakedStage.Placed);

    private static SDL_Event MakeTouch(SDL_EventType type, ulong finger) => new()
    {
        tfinger = new SDL_TouchFingerEvent { type = type, fingerID = (SDL_FingerID)finger, x = 0.5f, y = 0.5f },
    };

    private static unsafe void Push(SDL_Event sdlEvent) => SDL3.SDL_PushEvent(&sdlEvent);

    private static unsafe void Resize(int width, int height)
    {
        using var windows = SDL3.SDL_GetWindows();
        SDL3.SDL_SetWindowSize(windows![0], width, height);
    }

    private static unsafe void SetVisible(bool isVisible)
    {
        using var windows = SDL3.SDL_GetWindows();
        _ = isVisible ? SDL3.SDL_ShowWindow(windows![0]) : SDL3.SDL_HideWindow(windows![0]);
    }

    private static unsafe void DestroyRenderer()
    {
        using var windows = SDL3.SDL_GetWindows();
        SDL3.SDL_DestroyRenderer(SDL3.SDL_GetRenderer(windows![0]));
    }

    private static unsafe bool HasRenderer()
    {
        using var windows = SDL3.SDL_GetWindows();
        return SDL3.SDL_GetRenderer(windows![0]) is not null;
    }

    private void Run(WindowOptions window, GameProgram program) => Run(options, window, program);

    // The hints are set for each run, because SDL drops them when it quits.
    private static void Run(GameOptions options, WindowOptions window, GameProgram program)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "dummy");
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        WindowHost.Run(options, window, program);
    }
}
