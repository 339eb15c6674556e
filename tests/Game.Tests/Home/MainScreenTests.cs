using Direction.Message;
using Enemy;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Message;
using Gameplay.Mode.Campaign.Message;
using MovableAds;
using PubSub.Scope;
using ScreenNavigator;
using SkiaSharp;
using Tutorial;

namespace Game.Tests.Home;

/// <summary>
/// Tests that the battle, the main screen and other views fit into one window without covering each other.
/// </summary>
public sealed class MainScreenTests : IDisposable
{
    // The heads of all characters are below this y coordinate.
    private const float HeadTop = 210;

    private readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("en")]
    [InlineData("vi")]
    [InlineData("zh-Hans")]
    [InlineData("zh-Hant")]
    public void Challenge_button_is_beside_the_stage_name_and_above_the_characters(string language)
    {
        const int StageWithLongName = 31010;
        OpenMainScreen(language);
        PlayerService.CampaignService.CheatState(StageWithLongName);
        LoseToBoss();
        foreach (var isTraining in (bool[])[false, true])
        {
            if (isTraining)
            {
                WorldMessenger.Pub(new GoToEnhanceMessage(-1));
            }

            host.RunSeconds(1);
            var challengeButton = host.Nodes().OfType<CampaignLevelProgressUi>().Single().ChallengeButton;
            var name = host.Labels().Single(static label => label.Text == CampaignHelper.GetLocalizeStage(StageWithLongName));
            var (buttonArea, textArea) = (AreaOf(challengeButton), AreaOf(name));
            Assert.InRange(textArea.Left, 0, buttonArea.Left);
            Assert.InRange(buttonArea.Left, textArea.Right, Canvas.Width - buttonArea.Width);
            Assert.Equal(textArea.MidY, buttonArea.MidY, 12f);
            Assert.InRange(buttonArea.Bottom, 0, HeadTop);
            Assert.DoesNotContain(
                host.Nodes().Where(node => node is Button or Label && node != challengeButton && !challengeButton.IsAncestorOf(node)),
                node => AreaOf(node).IntersectsWith(buttonArea));
        }
    }

    [Fact]
    public void Banners_and_the_ad_chest_do_not_cover_a_sheet_beside_the_battle()
    {
        OpenMainScreen("en");
        host.Game.Canvas.Fit(1900, 1030);
        WorldMessenger.Pub(new MovableAdsData(12, new ResourceItem(ResourceType.money, (int)MoneyType.gem, 20)));
        host.RunSeconds(12);
        var chest = host.Nodes().OfType<MovableChest>().Single();
        Assert.InRange(AreaOf(chest).Left, 2 * Canvas.Width * 0.9f, host.Game.Canvas.VisibleArea.Right);
        host.RunUntilEnded(UIService.OpenWinCampaignActivity());
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        host.RunSeconds(0.5);
        AssertBesideSheet(host.Nodes().OfType<Banner>().Single());
        AssertBesideSheet(chest);
        host.RunSeconds(3);
        Assert.Equal(0, UIController.Activities.Count);

        host.RunUntilEnded(UIService.OpenLoseCampaignActivity(showTip: true));
        Assert.Equal(ActivityType.activity_campaign_defeated, UIController.Activities.CurrentKey);
        AssertBesideSheet(host.Nodes().OfType<Banner>().Single());

        // One more unit is allowed, as the canvas is aligned to whole pixels.
        void AssertBesideSheet(Node node) =>
            Assert.InRange(AreaOf(node).Right, 0, AreaOf(host.Nodes().OfType<SheetContainer>().First()).Left + 1);
    }

    // The canvas has moved to the left for the sheet, together with the battle and its displays.
    [Fact]
    public void Modals_activities_and_toasts_are_centred_while_a_sheet_is_beside_the_battle()
    {
        OpenMainScreen("en");
        host.Game.Canvas.Fit(1280, 960);
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        host.RunSeconds(1);
        Assert.NotEqual(0, host.Game.Canvas.LeftOffset);
        host.RunUntilEnded(UIService.OpenActivityAsync(ActivityType.activity_rate_us));
        host.Game.Interface.UpdateLayout();
        var panel = UIController.Activities.Find(ActivityType.activity_rate_us)!.Find<ModalPanel>()!;
        Assert.Equal(host.Game.Canvas.VisibleArea.MidX, AreaOf(panel).MidX, 2f);

        host.RunUntilEnded(UIService.CloseActivityAsync(ActivityType.activity_rate_us));

        // Changes of power are shown below an open modal.
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_setting));
        UIService.ShowToastPowerChange(PlayerService.PlayerStatsService.GetPower() * 2);
        host.RunSeconds(0.3);
        Assert.Equal(host.Game.Canvas.VisibleArea.MidX, AreaOf(host.Nodes().OfType<ToastPowerItemUI>().Single()).MidX, 2f);

        // The same is true for toasts, single rewards and tutorial dialogs.
        host.RunUntilEnded(UIController.ActivitiesNotification.Show(ActivityType.activity_toast_short_reward));
        host.RunUntilEnded(UIController.ActivityTutorial.Show(ActivityType.activity_tutorial_dialog));
        UIService.ShowLogicCodePopup(LogicCode.NOT_ENOUGH_RESOURCES);
        UIService.ShowReward(new ResourceItem(ResourceType.money, (int)MoneyType.gem, 5));
        host.RunSeconds(0.4);
        var dialog = UIController.ActivityTutorial.Find(ActivityType.activity_tutorial_dialog)!;
        foreach (var toast in (ReadOnlySpan<Node>)
        [
            host.Nodes().OfType<ToastNotificationItem>().Single(), host.Nodes().OfType<ShortItemReward>().Single(),
            dialog.Find<Row>()!,
        ])
        {
            Assert.Equal(host.Game.Canvas.VisibleArea.MidX, AreaOf(toast).MidX, 2f);
        }

        host.RunUntilEnded(UIController.ActivityTutorial.Hide(ActivityType.activity_tutorial_dialog));

        host.RunUntilEnded(UIService.CloseAllModalsAsync());

        host.RunUntilEnded(UIService.OpenWinCampaignActivity());
        host.Game.Interface.UpdateLayout();
        var banner = AreaOf(host.Nodes().OfType<Banner>().Single());
        Assert.InRange(host.Game.Canvas.VisibleArea.Left, banner.Left, 0);
        Assert.Equal(AreaOf(host.Nodes().OfType<SheetContainer>().First()).Left, banner.Right, 2f);
    }

    [Fact]
    public void Battle_results_are_above_a_sheet_or_the_training_below_the_battle()
    {
        OpenMainScreen("vi");
        host.Game.Canvas.Fit(546, 972);
        host.RunUntilEnded(UIService.OpenActivityAsync(ActivityType.activity_campaign_win, args: 10110));
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        host.RunSeconds(0.6);
        AssertAboveBoard(TextOf(LocalizeConstant.PETAL_X, 1));
        WorldMessenger.Pub(default(CloseMainMenu));
        host.RunSeconds(3);

        // While the training panel is open, no advice to train is shown.
        WorldMessenger.Pub(new GoToEnhanceMessage(-1));
        host.RunSeconds(1);
        host.RunUntilEnded(UIService.OpenLoseCampaignActivity(showTip: true));
        Assert.Equal(ActivityType.activity_campaign_defeated, UIController.Activities.CurrentKey);
        AssertAboveBoard(Text(LocalizeConstant.YOU_HAVE_BEEN_DEFEATED));

        void AssertAboveBoard(string text)
        {
            var area = AreaOf(host.Labels().Single(label => label.Text == text));
            Assert.InRange(area.Bottom, 0, Board.TopAt(host.Game.World.Camera.GroundLine));
        }
    }

    [Theory]
    [InlineData("en")]
    [InlineData("vi")]
    [InlineData("zh-Hans")]
    [InlineData("zh-Hant")]
    public void Defeat_text_fits_between_the_side_buttons(string language)
    {
        OpenMainScreen(language);
        PlayerService.QuestService.CheatMainQuest(130);
        UIController.Screens.Current!.Find<SideButtonColumns>()!.Refresh();
        host.RunUntilEnded(UIService.OpenLoseCampaignActivity(showTip: false));
        host.Game.Interface.UpdateLayout();
        var textArea = AreaOf(host.Labels().Single(static label => label.Text == Text(LocalizeConstant.YOU_HAVE_BEEN_DEFEATED)));
        Assert.Contains(SideButtonAreas(), button => button.Bottom > textArea.Top && button.Top < textArea.Bottom);
        Assert.DoesNotContain(SideButtonAreas(), button => button.IntersectsWith(textArea));

        // The labels are wider than their buttons.
        IEnumerable<SKRect> SideButtonAreas() => host.Nodes().OfType<SideButtonUI>()
            .Select(static button => SKRect.Union(AreaOf(button), AreaOf(button.Find<Label>()!)));
    }

    [Fact]
    public void Big_boss_announcement_does_not_cover_a_sheet_beside_the_battle()
    {
        OpenMainScreen("en");
        host.Game.Canvas.Fit(1900, 1030);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        WorldMessenger.Pub(new BigBossEnterMessage(EnemyType.b1));
        host.RunSeconds(1);
        var background = (Node)host.Nodes().OfType<ActivityBossFight>().Single().Children[0];
        var text = TestHost.GetVisibleTree(background).OfType<Row>().Single();
        Assert.True(background.Clips);
        Assert.Equal(AreaOf(host.Nodes().OfType<SheetContainer>().First()).Left, AreaOf(background).Right, 1f);
        Assert.Equal(AreaOf(host.Game.Interface).MidX, AreaOf(text).MidX, 2f);
    }

    [Fact]
    public void Tutorial_hand_points_at_the_lost_boss_and_not_at_closing_a_sheet_beside_the_battle()
    {
        OpenMainScreen("en");
        host.Game.Canvas.Fit(1280, 800);
        PlayerService.QuestService.CheatMainQuest(5);
        for (var i = 0; i < 3; i++)
        {
            host.RunSeconds(1);
            host.RunUntilEnded(UIService.CloseAllModalsAsync());
        }

        PlayerService.TutorialService.CheatTutorial(TutorialFeatureType.fight_boss, 1);
        Singleton.Of<PlayerSaveLoadService>().TutorialCollection.SnapshotFromDevice!.CurrentTutorial.TutorialState = TutorialState.done;
        PlayerService.TutorialService.InitTutorials();
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        LoseToBoss();
        for (var i = 0; i < 10; i++)
        {
            host.RunSeconds(1);
            Assert.False(TutorialHand.Target is CloseButtonUI);
        }

        Assert.Equal("Fight", TutorialHand.Target?.Find<Label>()?.Text);
    }

    private static SKRect AreaOf(Node node)
    {
        var (topLeft, bottomRight) = (node.ToCanvas(default), node.ToCanvas(node.Extent));
        return new SKRect(topLeft.X, topLeft.Y, bottomRight.X, bottomRight.Y);
    }

    private static void LoseToBoss()
    {
        PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_LOOP;
        WorldMessenger.Pub<CampaignScope, CampaignWaveChange>(new CampaignWaveChange(CampaignConstant.WAVE_LOOP));
    }

    private void OpenMainScreen(string language)
    {
        host.StartAsNewPlayer(language);
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
    }
}
