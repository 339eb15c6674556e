using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class HeadlessHostTests : IDisposable
{
    private static readonly DateTime StartDate = new(2030, 1, 7, 8, 0, 0, DateTimeKind.Utc);
    private readonly GameOptions options = new()
    {
        DataFolder = Directory.CreateTempSubdirectory("host").FullName,
        ContentFolder = ContentFolder.Find(),
        Seed = 5,
        Now = () => StartDate,
    };

    public void Dispose() => Directory.Delete(options.DataFolder, true);

    [Fact]
    public void A_game_with_the_same_seed_runs_identically()
    {
        List<double> RecordFrameTimes()
        {
            var times = new List<double>();
            using var host = new HeadlessHost(options, game =>
            {
                async Task AddTimes()
                {
                    while (true)
                    {
                        await GameTask.Delay(game.Random.NextDouble());
                        times.Add(game.Clock.Time);
                    }
                }

                AddTimes().Forget();
            });
            host.RunSeconds(600);
            return times;
        }

        var firstTimes = RecordFrameTimes();
        Assert.True(firstTimes.Count > 1000);
        Assert.Equal(firstTimes, RecordFrameTimes());
    }

    [Fact]
    public void The_date_advances_with_the_frames_and_during_sleep()
    {
        using var host = new HeadlessHost(options, static _ => { });
        host.RunSeconds(90);
        Assert.Equal(StartDate.AddSeconds(90), host.Game.Options.Now(), TimeSpan.FromSeconds(0.1));

        host.Sleep(TimeSpan.FromHours(8));
        Assert.Equal(StartDate.AddHours(8).AddSeconds(90), host.Game.Options.Now(), TimeSpan.FromSeconds(0.1));
    }

    [Fact]
    public void All_subscribers_of_Quitting_run_even_if_one_fails()
    {
        var savedCount = 0;
        using (var host = new HeadlessHost(options, game =>
        {
            game.Quitting += () => throw new InvalidOperationException("This subscriber fails.");
            game.Quitting += () => savedCount++;
        }))
        {
            host.Game.Quit();
            Assert.False(host.RunUntil(static () => false));
        }

        Assert.Equal(1, savedCount);
    }

    [Fact]
    public void A_picture_shows_the_interface_at_its_own_size()
    {
        using var host = new PictureHost(options, game => game.Interface.Add(new WindowArea
        {
            Children =
            [
                new Box { Fill = SKColors.Red, Width = 100, Height = 100, Anchor = Anchor.TopLeft },
            ],
        }), 960, 960);
        host.RunFrames();
        using var picture = host.Draw();
        using var pixels = SKBitmap.FromImage(picture);

        Assert.Equal(SKColors.Red, pixels.GetPixel(20, 20));
        Assert.NotEqual(SKColors.Red, pixels.GetPixel(70, 20));
        Assert.Equal(new Vector2(-420, 0), host.Game.Canvas.FromPixels(Vector2.Zero));
    }
}
