namespace Game.Tests.Interface;

public sealed class TouchEffectTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Each_touch_has_an_effect_of_its_own_and_finished_ones_serve_again()
    {
        UIController.ActivitySleepMode.Show(ActivityType.activity_touch_effect, playAnimation: false).Forget();
        stage.Frames();
        stage.Tap(new Vector2(100, 200));
        stage.Tap(new Vector2(300, 400));
        var place = UIController.ActivitySleepMode.Find<TouchEffect>()!.Parent!;
        Assert.Equal([true, true], place.Children.Select(static effect => effect.Active));
        Assert.Equal(new Vector2(300, 400), ((Node)place.Children[1]).ToCanvas(default));
        stage.Seconds(1);
        stage.Tap(new Vector2(500, 600));
        Assert.Equal([true, false], place.Children.Select(static effect => effect.Active));
    }
}
