using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class WindowPlacementTests
{
    private static readonly SKRectI MainScreen = new(0, 25, 1920, 1080);
    private static readonly SKRectI SecondScreen = new(1920, 0, 3200, 1024);

    [Theory]
    [InlineData(1920, 1040)]
    [InlineData(1366, 728)]
    [InlineData(3840, 2120)]
    [InlineData(800, 1280)]
    public void The_first_window_is_in_portrait_format_and_fits_the_screen(int width, int height)
    {
        var screen = SKRectI.Create(10, 20, width, height);
        var area = WindowPlacement.Choose(null, [screen]).Area;

        Assert.True(screen.Contains(area));
        Assert.Equal(9 / 16.0, area.Width / (double)area.Height, 2);
        Assert.InRange(area.Height, Math.Min(height * 0.7, 1900), 1920);
    }

    [Theory]
    [InlineData("2000 100 500 800 0")]
    [InlineData("0 25 1920 1055 0")]
    [InlineData("900 200 500 800 1")]
    public void The_window_opens_at_its_saved_place(string saved) =>
        Assert.Equal(saved, WindowPlacement.Choose(saved, [MainScreen, SecondScreen]).ToString());

    [Theory]
    [InlineData("-200 300 500 800 1", "0 280 500 800 1")]
    [InlineData("1800 100 500 800 0", "1920 100 500 800 0")]
    [InlineData("5000 100 500 800 0", "1420 100 500 800 0")]
    [InlineData("100 -700 500 800 0", "100 77 500 800 0")]
    [InlineData("200 60 1000 2006 0", "200 77 500 1003 0 1000 2006")]
    [InlineData("700 90 3000 1003 0", "0 90 1920 641 0 3000 1003")]
    public void The_window_shrinks_and_moves_to_fit_the_present_screens(string saved, string expected) =>
        Assert.Equal(expected, WindowPlacement.Choose(saved, [MainScreen, SecondScreen]).ToString());

    [Fact]
    public void A_window_shrunk_for_a_small_screen_grows_again_unless_the_player_resized_it()
    {
        var smallScreen = SKRectI.Create(0, 0, 1366, 728);
        var shrunkPlacement = WindowPlacement.Choose("200 60 540 960 0", [smallScreen]);
        Assert.True(smallScreen.Contains(shrunkPlacement.Area));
        var movedPlacement = shrunkPlacement.MovedTo(SKRectI.Create(new SKPointI(300, 37), shrunkPlacement.Area.Size));
        Assert.Equal(
            SKRectI.Create(300, 37, 540, 960),
            WindowPlacement.Choose(movedPlacement.ToString(), [SKRectI.Create(0, 0, 1920, 1040)]).Area);

        var resizedPlacement = movedPlacement.MovedTo(SKRectI.Create(300, 37, 300, 500));
        Assert.Equal(resizedPlacement, WindowPlacement.Choose(resizedPlacement.ToString(), [MainScreen]));
    }

    [Fact]
    public void A_maximised_window_opens_on_its_last_screen_and_keeps_its_normal_size()
    {
        var maximizedPlacement = WindowPlacement.Choose("600 60 540 960 0", [MainScreen, SecondScreen]).MaximizedOn(MainScreen);
        Assert.Equal("600 60 540 960 1", maximizedPlacement.ToString());
        var savedOnSecondScreen = maximizedPlacement.MaximizedOn(SecondScreen).ToString();
        Assert.Equal("2290 32 540 960 1", WindowPlacement.Choose(savedOnSecondScreen, [MainScreen, SecondScreen]).ToString());
    }

    [Theory]
    [InlineData("100 100 5 5 0")]
    [InlineData("100 100 500")]
    [InlineData("2147483647 0 2147483647 800 0")]
    [InlineData("nonsense")]
    public void An_invalid_saved_place_is_ignored(string saved) =>
        Assert.Equal(WindowPlacement.Choose(null, [MainScreen]), WindowPlacement.Choose(saved, [MainScreen]));
}
