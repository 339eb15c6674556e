using Direction.Message;
using Gameplay;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using SleepMode;

namespace Game.Tests.Campaign;

public sealed class StoryTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly TrueCampaign campaign;

    public StoryTests()
    {
        campaign = new TrueCampaign(folder, 10110);
        SingleBehaviour.Of<SleepModeManager>().Initialize();
        UIService.OpenScreenMainMenuAsync().Forget();
        campaign.AskForBoss();
    }

    private static bool IsTold => UIController.Activities.Find(ActivityType.activity_campaign_win) is not null;

    public void Dispose()
    {
        campaign.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void What_opens_by_itself_waits_until_the_giant_lies_and_the_story_is_told()
    {
        campaign.FellHero();
        campaign.Seconds(12);
        WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
        PopupQueue.Add(new QueuedPopup(PopupPriority.start_popup, "gifts", static () => UIService.OpenModalAsync(ModalType.modal_setting)));
        campaign.Seconds(6);
        Assert.Equal(0, UIController.Modals.Count);
        FellGiant();
        campaign.Seconds(1);
        Assert.False(IsTold);
        Assert.True(campaign.Until(static () => IsTold, 1));
        Assert.Equal(0, UIController.Modals.Count);
        Assert.True(campaign.Until(static () => UIController.Modals.Count == 1, 5));
        Assert.False(IsTold);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_story_waits_for_who_looks_elsewhere(bool isAway)
    {
        if (isAway)
        {
            campaign.Game.Pause();
        }
        else
        {
            WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        }

        FellGiant();
        campaign.Seconds(5);
        Assert.False(IsTold);
        Assert.Equal([10110], PlayerService.CampaignService.UnreadStories);
        campaign.Game.Resume();
        WorldMessenger.Pub(default(CloseMainMenu));
        Assert.True(campaign.Until(static () => IsTold, 2));
        Assert.Empty(PlayerService.CampaignService.UnreadStories);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_window_that_the_player_opens_lies_above_the_story_which_is_told_again(double after)
    {
        FellGiant();
        Assert.True(campaign.Until(static () => IsTold, 5));
        campaign.Seconds(after);
        UIService.ShowRewards([new(ResourceType.money, 1, 5), new(ResourceType.money, 2, 5)]);
        campaign.Seconds(0.05);
        Assert.False(IsTold);
        campaign.Seconds(0.5);
        Assert.Equal((false, 1), (IsTold, UIController.Modals.Count));
        Assert.Equal([10110], PlayerService.CampaignService.UnreadStories);
        UIService.CloseAllModals();
        Assert.True(campaign.Until(static () => IsTold, 2));
        campaign.Seconds(4);
        Assert.False(IsTold);
        Assert.Empty(PlayerService.CampaignService.UnreadStories);
    }

    [Fact]
    public void A_story_that_nobody_read_last_time_is_told_when_the_road_opens()
    {
        PlayerService.CampaignService.AddUnreadStory(10210);
        campaign.Seconds(5);
        Assert.False(IsTold);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.gem_dungeon);
        campaign.Seconds(2);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        Assert.True(campaign.Until(static () => IsTold, 10));
    }

    [Fact]
    public void Nobody_reads_of_a_win_above_the_next_boss()
    {
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        FellGiant();
        campaign.Seconds(5);
        ManagerModeBase.Instance!.StartCountdown(30);
        WorldMessenger.Pub(default(CloseMainMenu));
        campaign.Seconds(3);
        Assert.False(IsTold);
        ManagerModeBase.Instance.Countdown.Stop();
        Assert.True(campaign.Until(static () => IsTold, 2));
    }

    private void FellGiant() => campaign.Fell(Assert.Single(ManagerModeBase.Instance!.AliveEnemies).Value);
}
