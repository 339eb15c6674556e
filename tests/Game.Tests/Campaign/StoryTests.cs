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
    private readonly CampaignHost campaign;

    public StoryTests()
    {
        campaign = new CampaignHost(folder, 10110);
        SingleBehaviour.Of<SleepModeManager>().Initialize();
        UIService.OpenScreenMainMenuAsync().Forget();
        campaign.StartBossFight();
    }

    private static bool IsStoryShown => UIController.Activities.Find(ActivityType.activity_campaign_win) is not null;

    public void Dispose()
    {
        campaign.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Queued_popups_wait_for_the_end_of_the_boss_fight_and_of_the_story()
    {
        campaign.KillHero();
        campaign.RunSeconds(12);
        WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
        PopupQueue.Add(new QueuedPopup(PopupPriority.start_popup, "gifts", static () => UIService.OpenModalAsync(ModalType.modal_setting)));
        campaign.RunSeconds(6);
        Assert.Equal(0, UIController.Modals.Count);
        KillBoss();
        campaign.RunSeconds(1);
        Assert.False(IsStoryShown);
        Assert.True(campaign.RunUntil(static () => IsStoryShown, 1));
        Assert.Equal(0, UIController.Modals.Count);
        Assert.True(campaign.RunUntil(static () => UIController.Modals.Count == 1, 5));
        Assert.False(IsStoryShown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_story_waits_while_the_player_is_away_or_in_a_menu(bool isAway)
    {
        if (isAway)
        {
            campaign.Game.Pause();
        }
        else
        {
            WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        }

        KillBoss();
        campaign.RunSeconds(5);
        Assert.False(IsStoryShown);
        Assert.Equal([10110], PlayerService.CampaignService.UnreadStories);
        campaign.Game.Resume();
        WorldMessenger.Pub(default(CloseMainMenu));
        Assert.True(campaign.RunUntil(static () => IsStoryShown, 2));
        Assert.Empty(PlayerService.CampaignService.UnreadStories);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_modal_closes_the_story_which_is_shown_again_afterwards(double secondsShown)
    {
        KillBoss();
        Assert.True(campaign.RunUntil(static () => IsStoryShown, 5));
        campaign.RunSeconds(secondsShown);
        UIService.ShowRewards([new(ResourceType.money, 1, 5), new(ResourceType.money, 2, 5)]);
        campaign.RunSeconds(0.05);
        Assert.False(IsStoryShown);
        campaign.RunSeconds(0.5);
        Assert.Equal((false, 1), (IsStoryShown, UIController.Modals.Count));
        Assert.Equal([10110], PlayerService.CampaignService.UnreadStories);
        UIService.CloseAllModals();
        Assert.True(campaign.RunUntil(static () => IsStoryShown, 2));
        campaign.RunSeconds(4);
        Assert.False(IsStoryShown);
        Assert.Empty(PlayerService.CampaignService.UnreadStories);
    }

    [Fact]
    public void An_unread_story_is_shown_when_the_campaign_opens_again()
    {
        PlayerService.CampaignService.AddUnreadStory(10210);
        campaign.RunSeconds(5);
        Assert.False(IsStoryShown);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.gem_dungeon);
        campaign.RunSeconds(2);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        Assert.True(campaign.RunUntil(static () => IsStoryShown, 10));
    }

    [Fact]
    public void The_story_waits_while_another_boss_fight_runs()
    {
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        KillBoss();
        campaign.RunSeconds(5);
        ManagerModeBase.Instance!.StartCountdown(30);
        WorldMessenger.Pub(default(CloseMainMenu));
        campaign.RunSeconds(3);
        Assert.False(IsStoryShown);
        ManagerModeBase.Instance.Countdown.Stop();
        Assert.True(campaign.RunUntil(static () => IsStoryShown, 2));
    }

    private void KillBoss() => campaign.Kill(Assert.Single(ManagerModeBase.Instance!.AliveEnemies).Value);
}
