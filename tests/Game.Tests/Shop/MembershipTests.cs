using IAP;
using Membership;

namespace Game.Tests.Shop;

public sealed class MembershipTests : IDisposable
{
    private readonly TestHost host = new();

    public MembershipTests() => host.StartAsNewPlayer("en");

    private static MembershipService Service => PlayerService.MembershipService;

    private static double Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInDouble();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_second_purchase_extends_the_membership()
    {
        Assert.False(Service.IsInActiveTime());
        BuyMembership();
        host.Sleep(TimeSpan.FromDays(10));
        BuyMembership();
        Assert.Equal(50, Service.GetTimeRemain().TotalDays, 0.01);
        host.Sleep(TimeSpan.FromDays(55));
        Assert.False(Service.IsInActiveTime());
        BuyMembership();
        Assert.Equal(30, Service.GetTimeRemain().TotalDays, 0.01);
    }

    [Fact]
    public void Members_can_claim_one_gift_a_day()
    {
        Assert.Equal(LogicCode.MEMBERSHIP_IS_NOT_ACTIVED, Service.OnClaimDailyBonus().LogicCode);
        BuyMembership();
        var gemsBefore = Gems;
        Assert.Equal(LogicCode.SUCCESS, Service.OnClaimDailyBonus().LogicCode);
        host.Sleep(TimeSpan.FromHours(1));
        Assert.Equal(LogicCode.MEMBERSHIP_DAILY_BONUS_RECEIVED, Service.OnClaimDailyBonus().LogicCode);
        Assert.Equal(gemsBefore + 150, Gems);
        host.Sleep(TimeSpan.FromDays(1));
        Assert.True(Service.CanClaimDailyBonus());
    }

    [Fact]
    public void A_clock_that_was_ahead_costs_no_membership_day_and_no_gift()
    {
        BuyMembership();
        host.Sleep(TimeSpan.FromDays(400));
        host.RunSeconds(2);
        BuyMembership();
        Assert.Equal(LogicCode.SUCCESS, Service.OnClaimDailyBonus().LogicCode);
        host.Sleep(TimeSpan.FromDays(-400));
        host.RunSeconds(2);
        Assert.Equal(60, Service.GetTimeRemain().TotalDays, 0.01);
        Assert.False(Service.CanClaimDailyBonus());
        host.Sleep(TimeSpan.FromDays(1));
        Assert.True(Service.CanClaimDailyBonus());
    }

    [Fact]
    public void Closing_the_views_after_a_purchase_claims_the_first_gift()
    {
        var gemsBefore = Gems;
        BuyMembership();
        host.RunSeconds(1);
        UIService.CloseModal();
        host.RunSeconds(1);
        Assert.Equal(ModalType.modal_membership_daily_bonus, UIController.Modals.CurrentKey);
        UIService.CloseModal();
        host.RunSeconds(1);
        Assert.Equal(gemsBefore + 150, Gems);
    }

    [Fact]
    public void A_shown_gift_is_given_even_if_the_day_or_membership_has_ended()
    {
        BuyMembership();
        host.Sleep(TimeSpan.FromDays(28));
        var gemsBefore = Gems;
        for (var day = 1; day <= 2; day++)
        {
            // The view stays open at midnight: first into the next day, then beyond the end of the membership.
            UIService.OpenActivityAsync(ActivityType.activity_membership_daily_bonus).Forget();
            host.RunSeconds(1);
            host.Sleep(TimeSpan.FromDays(1));
            Assert.Equal(day == 1, Service.IsInActiveTime());
            host.Click("Claim");
            host.RunSeconds(1);
            Assert.Equal((gemsBefore + (day * 150), day == 1), (Gems, Service.CanClaimDailyBonus()));
        }
    }

    [Fact]
    public void Members_only_features_show_a_crown_to_other_players()
    {
        PlayerService.QuestService.CheatMainQuest(110);
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_mini_game));
        var crown = Assert.Single(host.Nodes().OfType<MembersOnlyIcon>());
        Assert.Equal(1, crown.Alpha);
        BuyMembership();
        host.RunSeconds(1);
        UIService.CloseModal();
        host.RunSeconds(1);
        Assert.Equal(0, crown.Alpha);
    }

    [Fact]
    public void The_membership_modal_updates_the_days_left()
    {
        Service.CheatDays(2);
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_membership));
        for (var daysLeft = 2; daysLeft > 0; daysLeft--)
        {
            Assert.Contains(
                host.Labels(), label => label.Text.StartsWith($"Days of membership left: {daysLeft}", StringComparison.Ordinal));

            // The time passes in steps of a few hours, as a membership does not end at midnight.
            for (var part = 0; part < 4; part++)
            {
                host.Sleep(TimeSpan.FromHours(6));
                host.RunSeconds(2);
            }
        }

        Assert.DoesNotContain(host.Labels(), static label => label.Text.StartsWith("Days of", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(30, "30 d")]
    [InlineData(2, "47:59:59")]
    public void The_side_button_rounds_the_days_of_membership_up(int days, string caption)
    {
        PlayerService.QuestService.CheatMainQuest(110);
        Service.CheatDays(days);
        host.Sleep(TimeSpan.FromSeconds(1));
        var button = new SideButtonUI(SideButtons.All.Single(static button => button.Place == SideButtonPlace.membership));
        host.Game.Interface.Add(button);
        button.Refresh();
        Assert.Contains(host.Labels(), label => label.Text == caption);
    }

    private static void BuyMembership() => Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack("membership"));
}
