using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class HeadlessHostTests : IDisposable
{
    private static readonly DateTime Monday = new(2030, 1, 7, 8, 0, 0, DateTimeKind.Utc);
    private readonly GameOptions options = new()
    {
        DataFolder = Directory.CreateTempSubdirectory("host").FullName,
        ContentFolder = ContentFolder.Find(),
        Seed = 5,
        Now = () => Monday,
    };

    public void Dispose() => Directory.Delete(options.DataFolder, true);

    [Fact]
    public void The_same_game_runs_the_same_again()
    {
        List<double> Play()
        {
            var told = new List<double>();
            using var host = new HeadlessHost(options, game =>
            {
                async Task Roll()
                {
                    while (true)
                    {
                        await GameTask.Delay(game.Random.NextDouble());
                        told.Add(game.Clock.Time);
                    }
                }

                Roll().Forget();
            });
            host.Seconds(600);
            return told;
        }

        var first = Play();
        Assert.True(first.Count > 1000);
        Assert.Equal(first, Play());
    }

    [Fact]
    public void The_day_passes_with_the_frames()
    {
        using var host = new HeadlessHost(options, static _ => { });
        host.Seconds(90);
        Assert.Equal(Monday.AddSeconds(90), host.Game.Options.Now(), TimeSpan.FromSeconds(0.1));

        host.Sleep(TimeSpan.FromHours(8));
        Assert.Equal(Monday.AddHours(8).AddSeconds(90), host.Game.Options.Now(), TimeSpan.FromSeconds(0.1));
    }

    [Fact]
    public void It_ends_when_the_game_quits_and_lets_everybody_save_first()
    {
        var saved = 0;
        using (var host = new HeadlessHost(options, game =>
        {
            game.Quitting += () => throw new InvalidOperationException("One that fails.");
            game.Quitting += () => saved++;
        }))
        {
            host.Game.Quit();
            Assert.False(host.Until(static () => false));
        }

        Assert.Equal(1, saved);
    }

    [Fact]
    public void A_picture_shows_the_interface_in_any_shape()
    {
        using var host = new PictureHost(options, game => game.Interface.Add(new WindowArea
        {
            Children =
            [
                new Box { Fill = SKColors.Red, Width = 100, Height = 100, Anchor = Anchor.TopLeft },
            ],
        }), 960, 960);
        host.Frames();
        using var picture = host.Draw();
        using var pixels = SKBitmap.FromImage(picture);

        Assert.Equal(SKColors.Red, pixels.GetPixel(20, 20));
        Assert.NotEqual(SKColors.Red, pixels.GetPixel(70, 20));
        Assert.Equal(new Vector2(-420, 0), host.Game.Canvas.FromPixels(Vector2.Zero));
    }
}
