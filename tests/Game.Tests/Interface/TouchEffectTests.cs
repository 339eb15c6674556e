namespace Game.Tests.Interface;

public sealed class TouchEffectTests
{
    [Fact]
    public void Each_touch_has_an_effect_of_its_own_and_finished_ones_serve_again()
    {
        // In a tall window the upper edge of the window is not that of the canvas.
        using var folder = new TempFolder();
        var options = new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find() };
        using var host = new PictureHost(options, static _ => { }, 50, 134);
        UIController.ActivitySleepMode.Show(ActivityType.activity_touch_effect, playAnimation: false).Forget();
        host.Frames();
        host.Tap(new Vector2(100, 200));
        host.Tap(new Vector2(300, 400));
        var place = UIController.ActivitySleepMode.Find<TouchEffect>()!.Parent!;
        Assert.Equal([true, true], place.Children.Select(static effect => effect.Active));
        Assert.Equal(new Vector2(300, 400), ((Node)place.Children[1]).ToCanvas(default));
        host.Seconds(1);
        host.Tap(new Vector2(500, 600));
        Assert.Equal([true, false], place.Children.Select(static effect => effect.Active));
    }
}
