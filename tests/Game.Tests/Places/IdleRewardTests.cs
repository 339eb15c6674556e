using Ads;
using Gameplay.Campaign;
using IdleReward;

namespace Game.Tests.Places;

public sealed class IdleRewardTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly IdleRewardService service;

    public IdleRewardTests()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(120);
        service = PlayerService.IdleRewardService;
    }

    private static double Gold => PlayerService.MoneyService.GetMoney(MoneyType.gold).GetValueInDouble();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Idle_rewards_start_after_five_minutes_and_stop_growing_after_twelve_hours()
    {
        host.Sleep(TimeSpan.FromSeconds(299));
        Assert.Equal(LogicCode.IDLE_REWARD_NOT_REACH_MIN_TIME, service.OnClickClaimReward().LogicCode);
        Assert.Equal(0, Gold);

        host.Sleep(TimeSpan.FromSeconds(1));
        var firstClaim = service.OnClickClaimReward();
        Assert.Equal((LogicCode.SUCCESS, 50), (firstClaim.LogicCode, Math.Round(Gold)));
        Assert.Equal(LogicCode.IDLE_REWARD_NOT_REACH_MIN_TIME, service.OnClickClaimReward().LogicCode);

        host.Sleep(TimeSpan.FromDays(30));
        service.OnClickClaimReward();
        Assert.Equal(7250, Math.Round(Gold));
    }

    [Fact]
    public void A_long_absence_offers_half_as_many_rewards_again_for_one_ad()
    {
        host.Sleep(TimeSpan.FromHours(12));
        var claimResult = service.OnClickClaimReward();
        Assert.Equal(LogicCode.IDLE_REWARD_SUCCESS_WITH_EXTRA_REWARDS, claimResult.LogicCode);
        Assert.Equal(29, CountItems(claimResult.Rewards));
        Assert.Equal(9 + 4 + 1, CountItems(claimResult.RewardExtra));

        var extraResult = service.OnWatchAdSuccessClaimExtraReward();
        Assert.Equal(claimResult.RewardExtra, extraResult.RewardExtra);
        Assert.Equal(10800, Math.Round(Gold));
        Assert.Equal(
            LogicCode.IDLE_REWARD_NOT_HAVE_EXTRA_REWARDS_TO_CLAIM, service.OnWatchAdSuccessClaimExtraReward().LogicCode);
        Assert.Equal(10800, Math.Round(Gold));
    }

    [Fact]
    public void Idle_rewards_depend_on_the_highest_stage_and_not_on_the_current_one()
    {
        PlayerService.CampaignService.CheatState(10905);
        PlayerService.CampaignService.OnStageLose();
        PlayerService.CampaignService.OnStageLose();
        PlayerService.CampaignService.OnStageClear();
        host.Sleep(TimeSpan.FromHours(12));
        service.OnClickClaimReward();
        Assert.Equal(service.GetIdleReward(10905, 12 * 3600)[0].ResourceBigNumber.GetValueInDouble(), Gold, 1.0);
    }

    [Fact]
    public void A_claim_while_the_clock_was_ahead_does_not_delay_the_next_one()
    {
        host.Sleep(TimeSpan.FromDays(60));
        service.OnClickClaimReward();
        host.Sleep(TimeSpan.FromDays(-60));
        Assert.Equal(0, service.GetCurrentIdleTime());
        host.Sleep(TimeSpan.FromHours(1));
        Assert.Equal(LogicCode.SUCCESS, service.OnClickClaimReward().LogicCode);
    }

    [Fact]
    public void Each_stage_gives_more_idle_gold_than_the_one_before()
    {
        var stageId = CampaignConstant.FirstStage;
        for (var i = 0; i < 500; i++)
        {
            var nextStageId = CampaignHelper.GetNextCampaignLevel(stageId);
            Assert.True(GoldOf(nextStageId) > GoldOf(stageId), $"Stage {nextStageId} gives no more gold than {stageId}.");
            stageId = nextStageId;
        }

        BigNumber GoldOf(int id) => service.GetIdleReward(id, 3600)[0].ResourceBigNumber;
    }

    [Fact]
    public void A_returning_player_gets_idle_rewards_and_more_for_an_ad()
    {
        Singleton.Of<AdsService>().OnAddNewRemoveAd(-1);
        host.Sleep(TimeSpan.FromHours(3));
        host.RunUntilEnded(UI.UIService.OpenScreenMainMenuAsync());
        StartPopups.Enqueue(UI.StartPopupType.idle_rewards);
        host.RunSeconds(1);
        Assert.Equal(1800, Math.Round(Gold));
        host.Click("Take even more");
        host.RunSeconds(0.5);
        host.Click("Take");
        host.RunSeconds(1);
        Assert.Equal(2700, Math.Round(Gold));
        Assert.Equal(0, UI.UIController.Activities.Count);
    }

    [Fact]
    public void Opening_the_modal_too_early_counts_down_and_then_gives_the_rewards()
    {
        host.Sleep(TimeSpan.FromSeconds(297));
        host.RunUntilEnded(UI.UIService.OpenModalAsync(UI.ModalType.modal_idle_rewards));
        host.RunSeconds(1);
        Assert.Equal(0, Gold);

        host.RunSeconds(3);
        Assert.Equal(50, Math.Round(Gold));
    }

    private static int CountItems(IReadOnlyList<ResourceItem> rewards) => rewards
        .Where(static item => item.ResourceType != ResourceType.money).Sum(static item => item.ResourceBigNumber.GetValueInInteger());
}
