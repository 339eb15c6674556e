using IAP;
using Membership;

namespace Game.Tests.Shop;

public sealed class MembershipTests : IDisposable
{
    private readonly Stage stage = new();

    public MembershipTests() => stage.Begin("en");

    private static MembershipService Member => PlayerService.MembershipService;

    private static double Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInDouble();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_second_month_begins_when_the_first_is_over()
    {
        Assert.False(Member.IsInActiveTime());
        Buy();
        stage.Sleep(TimeSpan.FromDays(10));
        Buy();
        Assert.Equal(50, Member.GetTimeRemain().TotalDays, 0.01);
        stage.Sleep(TimeSpan.FromDays(55));
        Assert.False(Member.IsInActiveTime());
        Buy();
        Assert.Equal(30, Member.GetTimeRemain().TotalDays, 0.01);
    }

    [Fact]
    public void Each_day_has_one_gift()
    {
        Assert.Equal(LogicCode.MEMBERSHIP_IS_NOT_ACTIVED, Member.OnClaimDailyBonus().LogicCode);
        Buy();
        var before = Gems;
        Assert.Equal(LogicCode.SUCCESS, Member.OnClaimDailyBonus().LogicCode);
        stage.Sleep(TimeSpan.FromHours(1));
        Assert.Equal(LogicCode.MEMBERSHIP_DAILY_BONUS_RECEIVED, Member.OnClaimDailyBonus().LogicCode);
        Assert.Equal(before + 150, Gems);
        stage.Sleep(TimeSpan.FromDays(1));
        Assert.True(Member.CanClaimDailyBonus());
    }

    [Fact]
    public void What_was_bought_and_taken_while_the_clock_was_ahead_costs_no_day_and_no_gift()
    {
        Buy();
        stage.Sleep(TimeSpan.FromDays(400));
        stage.Seconds(2);
        Buy();
        Assert.Equal(LogicCode.SUCCESS, Member.OnClaimDailyBonus().LogicCode);
        stage.Sleep(TimeSpan.FromDays(-400));
        stage.Seconds(2);
        Assert.Equal(60, Member.GetTimeRemain().TotalDays, 0.01);
        Assert.False(Member.CanClaimDailyBonus());
        stage.Sleep(TimeSpan.FromDays(1));
        Assert.True(Member.CanClaimDailyBonus());
    }

    [Fact]
    public void Whoever_closes_the_thanks_and_the_gift_has_taken_it()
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
    public void A_gift_that_was_shown_is_given_though_the_day_or_the_membership_is_over()
    {
        Buy();
        stage.Sleep(TimeSpan.FromDays(28));
        var before = Gems;
        for (var day = 1; day <= 2; day++)
        {
            // The window stays open at midnight: first into the next day, then beyond the last day.
            UIService.OpenActivityAsync(ActivityType.activity_membership_daily_bonus).Forget();
            stage.Seconds(1);
            stage.Sleep(TimeSpan.FromDays(1));
            Assert.Equal(day == 1, Member.IsInActiveTime());
            stage.Tap("Claim");
            stage.Seconds(1);
            Assert.Equal((before + (day * 150), day == 1), (Gems, Member.CanClaimDailyBonus()));
        }
    }

    [Fact]
    public void What_only_members_can_do_wears_a_crown_until_one_is_a_member()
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
    public void The_days_that_are_left_follow_the_clock()
    {
        Member.CheatDays(2);
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_membership));
        for (var left = 2; left > 0; left--)
        {
            Assert.Contains(stage.Texts(), label => label.Text.StartsWith($"Days of membership left: {left}", StringComparison.Ordinal));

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
    public void The_button_beside_the_battle_takes_no_day_that_was_only_begun(int days, string caption)
    {
        PlayerService.QuestService.CheatMainQuest(110);
        Member.CheatDays(days);
        stage.Sleep(TimeSpan.FromSeconds(1));
        var button = new SideButtonUI(SideButtons.All.Single(static button => button.Place == SideButtonPlace.membership));
        stage.Game.Interface.Add(button);
        button.Refresh();
        Assert.Contains(stage.Texts(), label => label.Text == caption);
    }

    private static void Buy() => Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack("membership"));
}
