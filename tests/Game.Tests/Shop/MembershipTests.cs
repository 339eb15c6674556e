using IAP;
using Membership;

namespace Game.Tests.Shop;

public sealed class MembershipTests : IDisposable
{
    private readonly Stage stage = new();

    public MembershipTests() => stage.Begin("en");

    private static MembershipService Service => PlayerService.MembershipService;

    private static double Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInDouble();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_second_purchase_extends_the_membership()
    {
        Assert.False(Service.IsInActiveTime());
        Buy();
        stage.Sleep(TimeSpan.FromDays(10));
        Buy();
        Assert.Equal(50, Service.GetTimeRemain().TotalDays, 0.01);
        stage.Sleep(TimeSpan.FromDays(55));
        Assert.False(Service.IsInActiveTime());
        Buy();
        Assert.Equal(30, Service.GetTimeRemain().TotalDays, 0.01);
    }

    [Fact]
    public void Members_can_claim_one_gift_a_day()
    {
        Assert.Equal(LogicCode.MEMBERSHIP_IS_NOT_ACTIVED, Service.OnClaimDailyBonus().LogicCode);
        Buy();
        var before = Gems;
        Assert.Equal(LogicCode.SUCCESS, Service.OnClaimDailyBonus().LogicCode);
        stage.Sleep(TimeSpan.FromHours(1));
        Assert.Equal(LogicCode.MEMBERSHIP_DAILY_BONUS_RECEIVED, Service.OnClaimDailyBonus().LogicCode);
        Assert.Equal(before + 150, Gems);
        stage.Sleep(TimeSpan.FromDays(1));
        Assert.True(Service.CanClaimDailyBonus());
    }

    [Fact]
    public void A_clock_that_was_ahead_costs_no_membership_day_and_no_gift()
    {
        Buy();
        stage.Sleep(TimeSpan.FromDays(400));
        stage.Seconds(2);
        Buy();
        Assert.Equal(LogicCode.SUCCESS, Service.OnClaimDailyBonus().LogicCode);
        stage.Sleep(TimeSpan.FromDays(-400));
        stage.Seconds(2);
        Assert.Equal(60, Service.GetTimeRemain().TotalDays, 0.01);
        Assert.False(Service.CanClaimDailyBonus());
        stage.Sleep(TimeSpan.FromDays(1));
        Assert.True(Service.CanClaimDailyBonus());
    }

    [Fact]
    public void Closing_the_views_after_a_purchase_claims_the_first_gift()
    {
        var before = Gems;
        Buy();
        stage.Seconds(1);
        UIService.CloseModal();
        stage.Seconds(1);
        Assert.Equal(ModalType.modal_membership_daily_bonus, UIController.Modals.CurrentKey);
        UIService.CloseModal();
        stage.Seconds(1);
        Assert.Equal(before + 150, Gems);
    }

    [Fact]
    public void A_shown_gift_is_given_even_if_the_day_or_membership_has_ended()
    {
        Buy();
        stage.Sleep(TimeSpan.FromDays(28));
        var before = Gems;
        for (var day = 1; day <= 2; day++)
        {
            // The view stays open at midnight: first into the next day, then beyond the end of the membership.
            UIService.OpenActivityAsync(ActivityType.activity_membership_daily_bonus).Forget();
            stage.Seconds(1);
            stage.Sleep(TimeSpan.FromDays(1));
            Assert.Equal(day == 1, Service.IsInActiveTime());
            stage.Tap("Claim");
            stage.Seconds(1);
            Assert.Equal((before + (day * 150), day == 1), (Gems, Service.CanClaimDailyBonus()));
        }
    }

    [Fact]
    public void Members_only_features_show_a_crown_to_other_players()
    {
        PlayerService.QuestService.CheatMainQuest(110);
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_mini_game));
        var crown = Assert.Single(stage.Nodes().OfType<MembersOnlyIcon>());
        Assert.Equal(1, crown.Alpha);
        Buy();
        stage.Seconds(1);
        UIService.CloseModal();
        stage.Seconds(1);
        Assert.Equal(0, crown.Alpha);
    }

    [Fact]
    public void The_membership_modal_updates_the_days_left()
    {
        Service.CheatDays(2);
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_membership));
        for (var daysLeft = 2; daysLeft > 0; daysLeft--)
        {
            Assert.Contains(stage.Texts(), label => label.Text.StartsWith($"Days of membership left: {daysLeft}", StringComparison.Ordinal));

            // In steps of a few hours, as membership does not end at midnight.
            for (var part = 0; part < 4; part++)
            {
                stage.Sleep(TimeSpan.FromHours(6));
                stage.Seconds(2);
            }
        }

        Assert.DoesNotContain(stage.Texts(), static label => label.Text.StartsWith("Days of", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(30, "30 d")]
    [InlineData(2, "47:59:59")]
    public void The_side_button_rounds_the_days_of_membership_up(int days, string caption)
    {
        PlayerService.QuestService.CheatMainQuest(110);
        Service.CheatDays(days);
        stage.Sleep(TimeSpan.FromSeconds(1));
        var button = new SideButtonUI(SideButtons.All.Single(static button => button.Place == SideButtonPlace.membership));
        stage.Game.Interface.Add(button);
        button.Refresh();
        Assert.Contains(stage.Texts(), label => label.Text == caption);
    }

    private static void Buy() => Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack("membership"));
}
