using UI.Message;

namespace Game.Tests.Interface;

public sealed class PowerToastTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<BigNumber> told = [];
    private readonly BigNumber power;

    public PowerToastTests()
    {
        power = PlayerService.PlayerStatsService.GetPower();
        stage.Finish(UIController.ActivitiesNotification.Show(ActivityType.activity_toast_power));
        WorldMessenger.Sub<UpdatePowerMessage>(change => told.Add(change.Value));
    }

    private float Seen => stage.Nodes().OfType<ToastPowerItemUI>().SingleOrDefault()?.Alpha ?? 0;

    private string Delta => stage.Nodes().OfType<NumberLabel>().Last().Text.ToString();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Only_a_change_is_shown_and_told()
    {
        UIService.ShowToastPowerChange(power);
        stage.Seconds(0.3);
        Assert.Equal(0, Seen);
        Assert.Empty(told);

        UIService.ShowToastPowerChange(power + new BigNumber(UnitType.normal, 5));
        stage.Seconds(0.3);
        Assert.Equal(("+5", 1), (Delta, Seen));
        UIService.ShowToastPowerChange(power);
        Assert.Equal("-5", Delta);
        Assert.Equal([power + new BigNumber(UnitType.normal, 5), power], told);
    }

    [Fact]
    public void Steps_too_small_to_be_shown_are_told_all_the_same()
    {
        UIService.ShowToastPowerChange(power + new BigNumber(UnitType.normal, 0.3));
        stage.Seconds(0.3);
        Assert.Equal((1, 0), (told.Count, Seen));
    }

    [Fact]
    public void Another_change_while_it_is_shown_keeps_it_as_long_again()
    {
        UIService.ShowToastPowerChange(power * 2);
        stage.Seconds(0.9);
        UIService.ShowToastPowerChange(power * 3);
        stage.Seconds(0.7);
        Assert.Equal(1, Seen);
        stage.Seconds(0.4);
        Assert.Equal(0, Seen);
    }

    [Fact]
    public void What_a_reward_brought_stands_below_the_words_that_close_it()
    {
        UIService.ShowRewards([new ResourceItem(ResourceType.money, (int)MoneyType.gem, 5)]);
        stage.Seconds(1);
        UIService.ShowToastPowerChange(power * 2);
        stage.Seconds(0.3);
        var words = stage.Texts().Single(static label => label.Text == Text(LocalizeConstant.TAP_TO_CLOSE));
        var toast = stage.Nodes().OfType<ToastPowerItemUI>().Single();
        Assert.InRange(toast.ToCanvas(Vector2.Zero).Y, words.ToCanvas(words.Extent).Y, Canvas.Height - toast.Extent.Y);
    }
}
