using SDL;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

/// <summary>The real window on a screen that SDL only pretends to have.</summary>
public sealed class WindowHostTests : IDisposable
{
    private readonly GameOptions options = new()
    {
        DataFolder = Directory.CreateTempSubdirectory("window").FullName,
        ContentFolder = ContentFolder.Find(),
    };

    public void Dispose() => Directory.Delete(options.DataFolder, true);

    [Fact]
    public void Its_first_frame_is_complete_and_the_game_may_save_before_it_closes()
    {
        var saved = 0;
        var shot = Path.Combine(options.DataFolder, "shot.png");
        Run(new WindowOptions { Title = "Test", Icon = "title/icon", Frames = 1, Shot = shot }, game =>
        {
            game.Quitting += () => saved++;
            game.Interface.Add(new WindowArea
            {
                Children = [new Picture("title/splash") { Anchor = Anchor.Fill, Fit = PictureFit.Cover }],
            });
        });

        Assert.Equal(1, saved);
        Assert.False(Game.IsRunning);
        using var picture = SKBitmap.Decode(shot);
        Assert.Equal(picture.Height, picture.Width * 16 / 9.0, 2.0);
        Assert.True(picture.Pixels.Distinct().Count() > 1000);
    }

    [Fact]
    public void A_game_that_fails_while_it_is_built_leaves_room_for_the_next()
    {
        var window = new WindowOptions { Title = "Test", Icon = "title/icon" };
        Assert.Throws<InvalidDataException>(() => Run(window, _ => throw new InvalidDataException()));
        Run(window, game => game.Quit());
    }

    [Fact]
    public void The_screen_may_rest_as_soon_as_nobody_watches_the_world()
    {
        var rests = new List<bool>();
        Run(new WindowOptions { Title = "Test", Icon = "title/icon", Frames = 20 }, game =>
        {
            async Task Watch()
            {
                await GameTask.Delay(0.05);
                rests.Add(SDL3.SDL_ScreenSaverEnabled());
                game.IsCovered = true;
                await GameTask.Delay(0.05);
                rests.Add(SDL3.SDL_ScreenSaverEnabled());
            }

            Watch().Forget();
        });
        Assert.Equal([false, true], rests);
    }

    // SDL forgets what it was told each time it ends.
    private void Run(WindowOptions window, GameProgram program)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "dummy");
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        WindowHost.Run(options, window, program);
    }
}
