using Ads;
using Gameplay.Campaign;
using IdleReward;

namespace Game.Tests.Places;

public sealed class IdleRewardTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly IdleRewardService service;

    public IdleRewardTests()
    {
        stage.Begin("en");
        PlayerService.QuestService.CheatMainQuest(120);
        service = PlayerService.IdleRewardService;
    }

    private static double Gold => PlayerService.MoneyService.GetMoney(MoneyType.gold).GetValueInDouble();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Rest_pays_from_five_minutes_on_and_in_full_after_twelve_hours()
    {
        stage.Sleep(TimeSpan.FromSeconds(299));
        Assert.Equal(LogicCode.IDLE_REWARD_NOT_REACH_MIN_TIME, service.OnClickClaimReward().LogicCode);
        Assert.Equal(0, Gold);

        stage.Sleep(TimeSpan.FromSeconds(1));
        var little = service.OnClickClaimReward();
        Assert.Equal((LogicCode.SUCCESS, 50), (little.LogicCode, Math.Round(Gold)));
        Assert.Equal(LogicCode.IDLE_REWARD_NOT_REACH_MIN_TIME, service.OnClickClaimReward().LogicCode);

        stage.Sleep(TimeSpan.FromDays(30));
        service.OnClickClaimReward();
        Assert.Equal(7250, Math.Round(Gold));
    }

    [Fact]
    public void A_long_rest_has_half_as_much_again_for_an_ad_but_once()
    {
        stage.Sleep(TimeSpan.FromHours(12));
        var paid = service.OnClickClaimReward();
        Assert.Equal(LogicCode.IDLE_REWARD_SUCCESS_WITH_EXTRA_REWARDS, paid.LogicCode);
        Assert.Equal(29, Things(paid.Rewards));
        Assert.Equal(9 + 4 + 1, Things(paid.RewardExtra));

        var extra = service.OnWatchAdSuccessClaimExtraReward();
        Assert.Equal(paid.RewardExtra, extra.RewardExtra);
        Assert.Equal(10800, Math.Round(Gold));
        Assert.Equal(
            LogicCode.IDLE_REWARD_NOT_HAVE_EXTRA_REWARDS_TO_CLAIM, service.OnWatchAdSuccessClaimExtraReward().LogicCode);
        Assert.Equal(10800, Math.Round(Gold));
    }

    [Fact]
    public void The_farthest_stage_pays_wherever_the_hero_fights_now()
    {
        PlayerService.CampaignService.CheatState(10905);
        PlayerService.CampaignService.OnStageLose();
        PlayerService.CampaignService.OnStageLose();
        PlayerService.CampaignService.OnStageClear();
        stage.Sleep(TimeSpan.FromHours(12));
        service.OnClickClaimReward();
        Assert.Equal(service.GetIdleReward(10905, 12 * 3600)[0].ResourceBigNumber.GetValueInDouble(), Gold, 1.0);
    }

    [Fact]
    public void Pay_that_was_taken_while_the_clock_was_ahead_holds_up_no_other()
    {
        stage.Sleep(TimeSpan.FromDays(60));
        service.OnClickClaimReward();
        stage.Sleep(TimeSpan.FromDays(-60));
        Assert.Equal(0, service.GetCurrentIdleTime());
        stage.Sleep(TimeSpan.FromHours(1));
        Assert.Equal(LogicCode.SUCCESS, service.OnClickClaimReward().LogicCode);
    }

    [Fact]
    public void Every_stage_pays_more_than_the_one_before()
    {
        var stageId = CampaignConstant.FirstStage;
        for (var i = 0; i < 500; i++)
        {
            var next = CampaignHelper.GetNextCampaignLevel(stageId);
            Assert.True(GoldOf(next) > GoldOf(stageId), $"{next} pays no more than {stageId}.");
            stageId = next;
        }

        BigNumber GoldOf(int id) => service.GetIdleReward(id, 3600)[0].ResourceBigNumber;
    }

    [Fact]
    public void A_player_who_was_away_is_welcomed_with_the_pay_and_more_for_an_ad()
    {
        Singleton.Of<AdsService>().OnAddNewRemoveAd(-1);
        stage.Sleep(TimeSpan.FromHours(3));
        stage.Finish(UI.UIService.OpenScreenMainMenuAsync());
        StartPopups.CheckShow(UI.StartPopupType.idle_rewards);
        stage.Seconds(1);
        Assert.Equal(1800, Math.Round(Gold));
        stage.Tap("Take even more");
        stage.Seconds(0.5);
        stage.Tap("Take");
        stage.Seconds(1);
        Assert.Equal(2700, Math.Round(Gold));
        Assert.Equal(0, UI.UIController.Activities.Count);
    }

    [Fact]
    public void Who_comes_too_early_is_told_how_long_and_paid_when_that_is_over()
    {
        stage.Sleep(TimeSpan.FromSeconds(297));
        stage.Finish(UI.UIService.OpenModalAsync(UI.ModalType.modal_idle_rewards));
        stage.Seconds(1);
        Assert.Equal(0, Gold);

        stage.Seconds(3);
        Assert.Equal(50, Math.Round(Gold));
    }

    private static int Things(IReadOnlyList<ResourceItem> rewards) => rewards
        .Where(static item => item.ResourceType != ResourceType.money).Sum(static item => item.ResourceBigNumber.GetValueInInteger());
}
