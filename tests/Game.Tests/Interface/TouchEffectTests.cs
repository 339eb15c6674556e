namespace Game.Tests.Interface;

public sealed class TouchEffectTests
{
    [Fact]
    public void Each_click_gets_its_own_effect_and_finished_effects_are_reused()
    {
        // In a tall window the upper edge of the window is not that of the canvas.
        using var folder = new TempFolder();
        var options = new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find() };
        using var host = new PictureHost(options, static _ => { }, 50, 134);
        UIController.ActivitySleepMode.Show(ActivityType.activity_touch_effect, playAnimation: false).Forget();
        host.RunFrames();
        host.Click(new Vector2(100, 200));
        host.Click(new Vector2(300, 400));
        var layer = UIController.ActivitySleepMode.Find<TouchEffect>()!.Parent!;
        Assert.Equal([true, true], layer.Children.Select(static effect => effect.Active));
        Assert.Equal(new Vector2(300, 400), ((Node)layer.Children[1]).ToCanvas(default));
        host.RunSeconds(1);
        host.Click(new Vector2(500, 600));
        Assert.Equal([true, false], layer.Children.Select(static effect => effect.Active));
    }
}
