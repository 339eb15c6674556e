using ScreenNavigator;

namespace Game.Tests.Home;

public sealed class GreetersTests
{
    [Theory]
    [InlineData(StartPopupTurn.first_purchase, ActivityType.activity_first_purchase)]
    [InlineData(StartPopupTurn.event_login, ActivityType.activity_event_login)]
    [InlineData(StartPopupTurn.event_packs, ActivityType.activity_event_pack_suggest)]
    [InlineData(StartPopupTurn.christmas_packs, ActivityType.activity_christmas_pack_suggest)]
    [InlineData(StartPopupTurn.membership_daily_bonus, ActivityType.activity_membership_daily_bonus)]
    [InlineData(StartPopupTurn.idle_rewards, ActivityType.activity_idle_rewards)]
    [InlineData(StartPopupTurn.seven_day_login, ActivityType.activity_seven_day_login)]
    public void Who_can_greet_does(StartPopupTurn turn, ActivityType view)
    {
        using var stage = new Stage();
        Assert.True(Views.Find(view) is null || StartPopups.All.Any(popup => popup.Turn == turn),
            $"{view} is built: let its feature add a StartPopup to StartPopups.");
    }
}
