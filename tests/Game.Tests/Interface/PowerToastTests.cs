using UI.Message;

namespace Game.Tests.Interface;

public sealed class PowerToastTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly List<BigNumber> publishedPowers = [];
    private readonly BigNumber power;

    public PowerToastTests()
    {
        power = PlayerService.PlayerStatsService.GetPower();
        host.RunUntilEnded(UIController.ActivitiesNotification.Show(ActivityType.activity_toast_power));
        WorldMessenger.Sub<UpdatePowerMessage>(change => publishedPowers.Add(change.Value));
    }

    private float ToastAlpha => host.Nodes().OfType<ToastPowerItemUI>().SingleOrDefault()?.Alpha ?? 0;

    private string ShownChange => host.Nodes().OfType<NumberLabel>().Last().Text.ToString();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Power_toast_appears_only_if_the_power_has_changed()
    {
        UIService.ShowToastPowerChange(power);
        host.RunSeconds(0.3);
        Assert.Equal(0, ToastAlpha);
        Assert.Empty(publishedPowers);

        UIService.ShowToastPowerChange(power + new BigNumber(UnitType.normal, 5));
        host.RunSeconds(0.3);
        Assert.Equal(("+5", 1), (ShownChange, ToastAlpha));
        UIService.ShowToastPowerChange(power);
        Assert.Equal("-5", ShownChange);
        Assert.Equal([power + new BigNumber(UnitType.normal, 5), power], publishedPowers);
    }

    [Fact]
    public void Very_small_power_changes_are_published_but_not_shown()
    {
        UIService.ShowToastPowerChange(power + new BigNumber(UnitType.normal, 0.3));
        host.RunSeconds(0.3);
        Assert.Equal((1, 0), (publishedPowers.Count, ToastAlpha));
    }

    [Fact]
    public void Power_toast_stays_for_the_full_time_after_another_change()
    {
        UIService.ShowToastPowerChange(power * 2);
        host.RunSeconds(0.9);
        UIService.ShowToastPowerChange(power * 3);
        host.RunSeconds(0.7);
        Assert.Equal(1, ToastAlpha);
        host.RunSeconds(0.4);
        Assert.Equal(0, ToastAlpha);
    }

    /// <summary>Rewards that make the hero stronger open just after the toast.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Power_toast_is_below_the_closing_hint_of_the_rewards(bool isToastFirst)
    {
        if (isToastFirst)
        {
            UIService.ShowToastPowerChange(power * 2);
        }

        UIService.ShowRewards([new ResourceItem(ResourceType.money, (int)MoneyType.gem, 5)]);
        if (!isToastFirst)
        {
            host.RunSeconds(1);
            UIService.ShowToastPowerChange(power * 2);
        }

        host.RunSeconds(0.1);
        var hint = host.Labels().Single(static label => label.Text == Text(LocalizeConstant.TAP_TO_CLOSE));
        var toast = host.Nodes().OfType<ToastPowerItemUI>().Single();
        Assert.InRange(toast.ToCanvas(Vector2.Zero).Y, hint.ToCanvas(hint.Extent).Y, Canvas.Height - toast.Extent.Y);
    }

    [Fact]
    public void Power_toast_does_not_cover_an_activity()
    {
        host.RunUntilEnded(UIService.OpenActivityAsync(ActivityType.activity_rate_us));
        UIService.ShowToastPowerChange(power * 2);
        host.RunSeconds(0.3);
        var panel = host.Nodes().OfType<ModalPanel>().Single();
        var toast = host.Nodes().OfType<ToastPowerItemUI>().Single();
        Assert.InRange(toast.ToCanvas(Vector2.Zero).Y, panel.ToCanvas(panel.Extent).Y, Canvas.Height - toast.Extent.Y);
    }
}
