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
        Assert.Equal(LogicCode.MEMBERSHIP_DAILY_BONUS_RECEIVED, Member.OnClaimDailyBonus().LogicCode);
        Assert.Equal(before + 150, Gems);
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

    private static void Buy() => Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack("membership"));
}
