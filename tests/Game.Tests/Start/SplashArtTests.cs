using SkiaSharp;

namespace Game.Tests.Start;

/// <summary>Tests the title picture, which is composed of several pieces, so that it fills windows of any shape.</summary>
public sealed class SplashArtTests
{
    private static readonly SKColor BackgroundColor = SKColors.Magenta;

    [Fact]
    public void Window_with_the_shape_of_the_canvas_shows_the_whole_drawing()
    {
        var shownPixels = Blur(Draw(270, 480, 1));
        var expectedPixels = Blur(Draw(270, 480, 1, new Picture("title/splash") { Anchor = Anchor.Fill }, new Picture("title/logo")
        {
            Width = 900,
            Anchor = Anchor.Top,
            Margin = (0, 130, 0, 0),
        }));
        Assert.All(shownPixels.Zip(expectedPixels), static pair => Assert.InRange(Distance(pair.First, pair.Second), 0, 60));
    }

    [Theory]
    [InlineData(200, 600, 1)]
    [InlineData(320, 200, 1)]
    [InlineData(860, 240, 1)]
    [InlineData(860, 240, 0.5f)]
    public void Splash_art_leaves_no_gap_in_windows_of_other_shapes_or_while_it_fades(int width, int height, float alpha)
    {
        using var picture = Draw(width, height, alpha);
        Assert.DoesNotContain(picture.Pixels, static color => Distance(color, BackgroundColor) < 60);
    }

    [Fact]
    public void Darkened_sides_begin_without_a_visible_line()
    {
        // At this size the darkness begins within a pixel, as in most windows, and not between two of them.
        using var picture = Draw(800, 300, 1);
        Assert.DoesNotContain(Enumerable.Range(1, picture.Width - 2), x => Enumerable.Range(0, picture.Height).Count(y =>
            Brightness(x, y) < Math.Min(Brightness(x - 1, y), Brightness(x + 1, y)) - 20) > picture.Height / 3);

        int Brightness(int x, int y) => Distance(picture.GetPixel(x, y), SKColors.Black);
    }

    /// <summary>Scales a picture down, as edges may differ by half a pixel.</summary>
    private static SKColor[] Blur(SKBitmap picture)
    {
        using (picture)
        using (var smallPicture = picture.Resize(
            new SKSizeI(picture.Width / 10, picture.Height / 10), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)))
        {
            return smallPicture.Pixels;
        }
    }

    private static int Distance(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue);

    /// <summary>Draws the title picture, or other nodes in its place.</summary>
    private static SKBitmap Draw(int width, int height, float alpha, params Node[] replacement)
    {
        using var folder = new TempFolder();
        var options = new GameOptions { DataFolder = folder.Path, ContentFolder = ContentFolder.Find() };
        using var host = new PictureHost(options, static _ => { }, width, height);
        host.Game.Interface.Add(new WindowArea { Fill = BackgroundColor });
        if (replacement.Length > 0)
        {
            host.Game.Interface.Add(new Box { Children = replacement });
        }
        else
        {
            UIController.Activities.Show(ActivityType.activity_splash_art, playAnimation: false).GetAwaiter().GetResult();
            UIController.Activities.Find(ActivityType.activity_splash_art)!.Alpha = alpha;
        }

        host.RunFrames(2);
        using var image = host.Draw();
        return SKBitmap.FromImage(image);
    }
}
