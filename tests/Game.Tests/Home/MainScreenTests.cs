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
/// Tests that the battle and all that lies around it fit into one window without covering each other.
/// </summary>
public sealed class MainScreenTests : IDisposable
{
    // The heads of the fighters begin below this line.
    private const float Heads = 210;

    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("en")]
    [InlineData("vi")]
    [InlineData("zh-Hans")]
    [InlineData("zh-Hant")]
    public void Fight_stands_beside_the_name_of_the_stage_and_above_all_heads(string language)
    {
        const int LongName = 31010;
        Open(language);
        PlayerService.CampaignService.CheatState(LongName);
        LoseToBoss();
        foreach (var isTraining in (bool[])[false, true])
        {
            if (isTraining)
            {
                WorldMessenger.Pub(new GoToEnhanceMessage(-1));
            }

            stage.Seconds(1);
            var fight = stage.Nodes().OfType<CampaignLevelProgressUi>().Single().ChallengeButton;
            var name = stage.Texts().Single(static label => label.Text == CampaignHelper.GetLocalizeStage(LongName));
            var (button, text) = (Place(fight), Place(name));
            Assert.InRange(text.Left, 0, button.Left);
            Assert.InRange(button.Left, text.Right, Canvas.Width - button.Width);
            Assert.Equal(text.MidY, button.MidY, 12f);
            Assert.InRange(button.Bottom, 0, Heads);
            Assert.DoesNotContain(
                stage.Nodes().Where(node => node is Button or Label && node != fight && !fight.IsAncestorOf(node)),
                node => Place(node).IntersectsWith(button));
        }
    }

    [Fact]
    public void What_belongs_to_the_battle_comes_beside_an_open_sheet_and_keeps_clear_of_it()
    {
        Open("en");
        stage.Game.Canvas.Fit(1900, 1030);
        WorldMessenger.Pub(new MovableAdsData(12, new ResourceItem(ResourceType.money, (int)MoneyType.gem, 20)));
        stage.Seconds(12);
        var chest = stage.Nodes().OfType<MovableChest>().Single();
        Assert.InRange(Place(chest).Left, 2 * Canvas.Width * 0.9f, stage.Game.Canvas.Visible.Right);
        stage.Finish(UIService.OpenWinCampaignActivity());
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        stage.Seconds(0.5);
        AssertClear(stage.Nodes().OfType<Banner>().Single());
        AssertClear(chest);
        stage.Seconds(3);
        Assert.Equal(0, UIController.Activities.Count);

        stage.Finish(UIService.OpenLoseCampaignActivity(showTip: true));
        Assert.Equal(ActivityType.activity_campaign_defeated, UIController.Activities.CurrentKey);
        AssertClear(stage.Nodes().OfType<Banner>().Single());

        // One more unit is allowed, as the canvas is aligned to whole pixels.
        void AssertClear(Node node) =>
            Assert.InRange(Place(node).Right, 0, Place(stage.Nodes().OfType<SheetContainer>().First()).Left + 1);
    }

    // The canvas has moved aside for the sheet, together with everything that belongs to the battle.
    [Fact]
    public void What_covers_all_stands_in_the_middle_of_the_window_also_above_a_sheet_beside_the_battle()
    {
        Open("en");
        stage.Game.Canvas.Fit(1280, 960);
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        stage.Seconds(1);
        Assert.NotEqual(0, stage.Game.Canvas.LeftOffset);
        stage.Finish(UIService.OpenActivityAsync(ActivityType.activity_rate_us));
        stage.Game.Interface.UpdateLayout();
        var panel = UIController.Activities.Find(ActivityType.activity_rate_us)!.Find<ModalPanel>()!;
        Assert.Equal(stage.Game.Canvas.Visible.MidX, Place(panel).MidX, 2f);

        stage.Finish(UIService.CloseActivityAsync(ActivityType.activity_rate_us));

        // Changes of power are shown below an open window.
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_setting));
        UIService.ShowToastPowerChange(PlayerService.PlayerStatsService.GetPower() * 2);
        stage.Seconds(0.3);
        Assert.Equal(stage.Game.Canvas.Visible.MidX, Place(stage.Nodes().OfType<ToastPowerItemUI>().Single()).MidX, 2f);

        // The same is true for toasts, single rewards and the speech of the owl.
        stage.Finish(UIController.ActivitiesNotification.Show(ActivityType.activity_toast_short_reward));
        stage.Finish(UIController.ActivityTutorial.Show(ActivityType.activity_tutorial_dialog));
        UIService.ShowLogicCodePopup(LogicCode.NOT_ENOUGH_RESOURCES);
        UIService.ShowReward(new ResourceItem(ResourceType.money, (int)MoneyType.gem, 5));
        stage.Seconds(0.4);
        var owl = UIController.ActivityTutorial.Find(ActivityType.activity_tutorial_dialog)!;
        foreach (var note in (ReadOnlySpan<Node>)
        [
            stage.Nodes().OfType<ToastNotificationItem>().Single(), stage.Nodes().OfType<ShortItemReward>().Single(),
            owl.Find<Row>()!,
        ])
        {
            Assert.Equal(stage.Game.Canvas.Visible.MidX, Place(note).MidX, 2f);
        }

        stage.Finish(UIController.ActivityTutorial.Hide(ActivityType.activity_tutorial_dialog));

        stage.Finish(UIService.CloseAllModalsAsync());

        stage.Finish(UIService.OpenWinCampaignActivity());
        stage.Game.Interface.UpdateLayout();
        var banner = Place(stage.Nodes().OfType<Banner>().Single());
        Assert.InRange(stage.Game.Canvas.Visible.Left, banner.Left, 0);
        Assert.Equal(Place(stage.Nodes().OfType<SheetContainer>().First()).Left, banner.Right, 2f);
    }

    [Fact]
    public void How_a_battle_ended_stands_above_what_is_open_below_it()
    {
        Open("vi");
        stage.Game.Canvas.Fit(546, 972);
        stage.Finish(UIService.OpenActivityAsync(ActivityType.activity_campaign_win, args: 10110));
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        stage.Seconds(0.6);
        AssertAbove(TextOf(LocalizeConstant.PETAL_X, 1));
        WorldMessenger.Pub(default(CloseMainMenu));
        stage.Seconds(3);

        // While the training is open, there is no tip to train.
        WorldMessenger.Pub(new GoToEnhanceMessage(-1));
        stage.Seconds(1);
        stage.Finish(UIService.OpenLoseCampaignActivity(showTip: true));
        Assert.Equal(ActivityType.activity_campaign_defeated, UIController.Activities.CurrentKey);
        AssertAbove(Text(LocalizeConstant.YOU_HAVE_BEEN_DEFEATED));

        void AssertAbove(string text)
        {
            var words = Place(stage.Texts().Single(label => label.Text == text));
            Assert.InRange(words.Bottom, 0, Board.TopAt(stage.Game.World.Camera.GroundLine));
        }
    }

    [Theory]
    [InlineData("en")]
    [InlineData("vi")]
    [InlineData("zh-Hans")]
    [InlineData("zh-Hant")]
    public void Why_a_battle_was_lost_is_told_between_the_buttons_beside_it(string language)
    {
        Open(language);
        PlayerService.QuestService.CheatMainQuest(130);
        UIController.Screens.Current!.Find<SideButtonColumns>()!.Refresh();
        stage.Finish(UIService.OpenLoseCampaignActivity(showTip: false));
        stage.Game.Interface.UpdateLayout();
        var words = Place(stage.Texts().Single(static label => label.Text == Text(LocalizeConstant.YOU_HAVE_BEEN_DEFEATED)));
        Assert.Contains(Buttons(), button => button.Bottom > words.Top && button.Top < words.Bottom);
        Assert.DoesNotContain(Buttons(), button => button.IntersectsWith(words));

        // The labels are wider than their buttons.
        IEnumerable<SKRect> Buttons() => stage.Nodes().OfType<SideButtonUI>()
            .Select(static button => SKRect.Union(Place(button), Place(button.Find<Label>()!)));
    }

    [Fact]
    public void A_giant_is_announced_only_where_the_battle_is_seen()
    {
        Open("en");
        stage.Game.Canvas.Fit(1900, 1030);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        WorldMessenger.Pub(new BigBossEnterMessage(EnemyType.b1));
        stage.Seconds(1);
        var sky = (Node)stage.Nodes().OfType<ActivityBossFight>().Single().Children[0];
        var words = Stage.Below(sky).OfType<Row>().Single();
        Assert.True(sky.Clips);
        Assert.Equal(Place(stage.Nodes().OfType<SheetContainer>().First()).Left, Place(sky).Right, 1f);
        Assert.Equal(Place(stage.Game.Interface).MidX, Place(words).MidX, 2f);
    }

    [Fact]
    public void Beside_a_sheet_a_lost_boss_is_pointed_at_and_nobody_has_to_close_that()
    {
        Open("en");
        stage.Game.Canvas.Fit(1280, 800);
        PlayerService.QuestService.CheatMainQuest(5);
        for (var news = 0; news < 3; news++)
        {
            stage.Seconds(1);
            stage.Finish(UIService.CloseAllModalsAsync());
        }

        PlayerService.TutorialService.CheatTutorial(TutorialFeatureType.fight_boss, 1);
        Singleton.Of<PlayerSaveLoadService>().TutorialCollection.SnapshotFromDevice!.CurrentTutorial.TutorialState = TutorialState.done;
        PlayerService.TutorialService.InitTutorials();
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        LoseToBoss();
        for (var i = 0; i < 10; i++)
        {
            stage.Seconds(1);
            Assert.False(TutorialHand.Pointed is CloseButtonUI);
        }

        Assert.Equal("Fight", TutorialHand.Pointed?.Find<Label>()?.Text);
    }

    private static SKRect Place(Node node)
    {
        var (from, to) = (node.ToCanvas(default), node.ToCanvas(node.Extent));
        return new SKRect(from.X, from.Y, to.X, to.Y);
    }

    private static void LoseToBoss()
    {
        PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_LOOP;
        WorldMessenger.Pub<CampaignScope, CampaignWaveChange>(new CampaignWaveChange(CampaignConstant.WAVE_LOOP));
    }

    private void Open(string language)
    {
        stage.Begin(language);
        stage.Finish(UIService.OpenScreenMainMenuAsync());
    }
}
