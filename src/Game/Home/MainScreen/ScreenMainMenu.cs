using Cheat;
using Direction.Message;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using Quest;
using Tutorial;
using UI.Message;
using UnlockFeature;
using UnlockFeature.Message;

[assembly: ScreenView<ScreenMainMenu>(ScreenType.screen_main_menu)]

namespace UI;

/// <summary>The main screen: the buttons and displays around the battle, the menu and its sheets.</summary>
public sealed partial class ScreenMainMenu : Screen
{
    private const float HintSeconds = 5;

    private const float FramingSeconds = 0.25f;
    private const float PowerGrowthBeforeRetry = 1.1f;

    private readonly ActivityContainer activityContainer = new();
    private readonly MainQuestUIManager mainQuestUI;
    private readonly SheetMainMenuController sheetMainMenuController = new();
    private readonly EnhanceStatsManager enhanceStatsManager = new();
    private readonly FoldoutSettingContainer foldoutSettingContainer = new();
    private readonly SideButtonColumns sideButtons = new();
    private readonly Box sideButtonArea;

    // Everything on the main screen. The message turn_off_hub_ui hides it.
    private readonly Box objectTurnOff;

    // Hints that the community is in the settings, and that the boss can be challenged again.
    private readonly Node tutCommunity = MakeHint(LocalizeConstant.HINT_COMMUNITY);
    private readonly Node toastFightBoss = MakeHint(LocalizeConstant.HINT_FIGHT_BOSS);

    private readonly CampaignLevelProgressUi campaignLevelProgressUi = new();

    // Whether the start popups were queued today.
    private bool hasQueuedStartPopups;
    private BigNumber powerAtDefeat;
    private Tween canvasTween;

    public ScreenMainMenu()
    {
        sideButtonArea = new Box { Children = [sideButtons] };
        mainQuestUI = new MainQuestUIManager { Anchor = Anchor.Bottom, Margin = (0, 0, 0, 192), FindCampaignTarget = FindTargetBeforeBoss };
        objectTurnOff = new Box
        {
            Children =
            [
                activityContainer, campaignLevelProgressUi, sideButtonArea, foldoutSettingContainer, new ActivityBossFight(sideButtonArea),
                mainQuestUI, new CheatButton { Anchor = Anchor.BottomLeft, Margin = (22, 0, 0, Canvas.Height - Board.DefaultTop + 112) },
                enhanceStatsManager, sheetMainMenuController,
                tutCommunity, toastFightBoss,
            ],
        };
    }

    /// <summary>Whether a sheet or the training panel is open, below the battle or beside it.</summary>
    public bool HasOpenSheet => !UIService.IsInMainMenu || enhanceStatsManager.IsOpen;

    /// <summary>Whether a sheet or the training panel is open beside the battle.</summary>
    public bool HasSheetBesideBattle => SheetLayout.IsBesideBattle && HasOpenSheet;

    public override void Initialize(object[] args)
    {
        sheetMainMenuController.Initialize();
        UIService.ShowActivityHubMainMenu(playAnimation: false).Forget();
        ShowActivity(activityContainer, ActivityType.activity_movable_ads, false);
        ShowActivity(UIController.ActivitiesNotification, ActivityType.activity_toast_power);
        ShowActivity(UIController.ActivitiesHub, ActivityType.activity_gold_drop);
        mainQuestUI.Initialize();
        RegisterPubSub();
        foreach (var popup in StartPopups.All)
        {
            popup.Subscribe();
        }

        enhanceStatsManager.Initialize();
        enhanceStatsManager.Toggled = () => FrameBattle(FramingSeconds);
        Game.Canvas.RunOnResize(OnResize, Lifetime);
        PlayerService.EventService.Initialize();
    }

    /// <summary>Queues all start popups, once a day.</summary>
    /// <param name="timeDelay">The delay in milliseconds.</param>
    public async Task CheckShowPopup(int timeDelay)
    {
        if (hasQueuedStartPopups || !Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.shop))
        {
            return;
        }

        hasQueuedStartPopups = true;
        await GameTask.Delay(timeDelay / 1000.0, Lifetime);
        foreach (var popup in StartPopups.All)
        {
            popup.Enqueue();
        }
    }

    /// <summary>Shows the pointing hand at the button of the events after they were unlocked.</summary>
    public void ShowTutorialOpenEvent(FeatureType featureType)
    {
        if (featureType == FeatureType.events && sideButtons.Find(ModalType.modal_events) is { } eventsBtn)
        {
            TutorialHand.PointAt(this, eventsBtn, TutorialHandDirection.right_up, afterFrames: 2);
        }
    }

    /// <summary>Hides the buttons beside the battle for some seconds, to make room for a text.</summary>
    public void HideSideButtons(float seconds) =>
        sideButtonArea.Animate().FadeTo(0, FramingSeconds).Delay(seconds).FadeTo(1, FramingSeconds);

    public void HideTutorialHand() => TutorialHand.Hide(this);

    /// <summary>Shows the pointing hand at the button that challenges the boss again after a defeat.</summary>
    public void ShowTutFightBoss()
    {
        TutorialHand.PointAt(this, campaignLevelProgressUi.ChallengeButton, TutorialHandDirection.right_up);
        toastFightBoss.Active = true;
    }

    public void HideTutFightBoss()
    {
        TutorialHand.Hide(this);
        toastFightBoss.Active = false;
    }

    protected override Node Build() => objectTurnOff;

    // Creates the queue now, because it must notice the end of a fight against a big boss.
    protected override void Created() => _ = SingleBehaviour.Of<PopupQueue>();

    protected override void Enabled() => FrameBattle(0);

    // Without the main screen, as in a dungeon, the battle also takes up the space of the quest and the menu.
    protected override void Disabled()
    {
        ShiftCanvas(0, 0);
        Game.World.ClipRight = float.PositiveInfinity;
        Game.World.Camera.Reframe(Board.FramingWithoutSkills.GroundLine, Board.FramingWithoutSkills.Magnification, 0);
    }

    private static void ShowActivity(ActivityContainer container, ActivityType type, params object[] args) =>
        container.Show(type, playAnimation: false, args).Forget();

    // Creates a hint below the display of the battle's progress, between the buttons at the sides.
    private static Box MakeHint(string key) => new()
    {
        Active = false,
        MinHeight = 76,
        MaxWidth = 860,
        Padding = (40, 10),
        Background = "ui/toast",
        Anchor = Anchor.Top,
        Margin = (16, 330, 16, 0),
        Children = [new Label(Text(key), TextStyle.Row) { Align = TextAlign.Center }],
    };

    // Returns the node for the pointing hand when a boss blocks the main quest. After a defeat this is the training
    // until the hero's power has grown, because the player would lose again.
    private Node? FindTargetBeforeBoss() =>
        PlayerService.CampaignService.CurrentWave != CampaignConstant.WAVE_LOOP ? null
        : PlayerService.PlayerStatsService.GetPower() < powerAtDefeat * PowerGrowthBeforeRetry ? enhanceStatsManager.FindTrainingButton()
        : campaignLevelProgressUi.ChallengeButton;

    private void RegisterPubSub()
    {
        var sheets = sheetMainMenuController;
        WorldMessenger.Sub<CloseMainMenu>(sheets.CloseAllSheet).AddTo(this);
        WorldMessenger.Sub<GoToMenuSheet>(message => sheets.GoToSheet(message.SheetType)).AddTo(this);
        WorldMessenger.Sub<GoToShopMessage>(message => sheets.GoToSheet(SheetType.sheet_shop, message)).AddTo(this);
        WorldMessenger.Sub<GotoHeroMessage>(message => sheets.GoToSheet(SheetType.sheet_hero, message)).AddTo(this);
        WorldMessenger.Sub<GotoDungeonMessage>(message => sheets.GoToSheet(SheetType.sheet_dungeon, message)).AddTo(this);
        WorldMessenger.Sub<GoToItemMessage>(message => sheets.GoToSheet(SheetType.sheet_item, message)).AddTo(this);
        WorldMessenger.Sub<InMainMenu>(OnInMainMenu).AddTo(this);
        WorldMessenger.Sub<UnlockNewFeatureMessage>(() => FrameBattle(FramingSeconds)).AddTo(this);
        WorldMessenger.Sub<CampaignScope, CampaignWaveChange>(() => FrameBattle(FramingSeconds)).AddTo(this);
        WorldMessenger.Sub<NewDayMessage>(() => hasQueuedStartPopups = false).AddTo(this);
        WorldMessenger.Sub<Community.Message.ShowTutCommunity>(OnShowTutCom).AddTo(this);
        WorldMessenger.Sub<CampaignScope, ClickFightBossMessage>(HideTutFightBoss).AddTo(this);
        WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(
            () => powerAtDefeat = PlayerService.PlayerStatsService.GetPower()).AddTo(this);
        MessengerExtension.Sub(this, MessageId.turn_off_hub_ui, _ => objectTurnOff.Active = false);
    }

    private void OnInMainMenu(InMainMenu message)
    {
        FrameBattle(FramingSeconds);
        if (message.Value)
        {
            CheckShowPopup(100).Forget();
        }
    }

    private void OnShowTutCom()
    {
        tutCommunity.Active = true;
        After(HintSeconds, () => tutCommunity.Active = false);
    }

    private void OnResize()
    {
        if (IsEnabled)
        {
            FrameBattle(0);
        }
    }

    /// <summary>Moves and scales the battle to fit the space that sheets and menu leave free.</summary>
    private void FrameBattle(float seconds)
    {
        var isRaised = HasOpenSheet && !SheetLayout.IsBesideBattle;
        var hasSkills = Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.skill);
        var defaultFraming = hasSkills ? Board.DefaultFraming : Board.FramingWithoutSkills;
        var (groundLine, magnification) = !isRaised ? defaultFraming
            : PlayerService.CampaignService.IsBigBossWave ? Board.RaisedFramingWithBigBoss
            : Board.RaisedFraming;
        sheetMainMenuController.FitWindow();
        enhanceStatsManager.FitWindow();
        tutCommunity.Visible = toastFightBoss.Visible = !isRaised;
        enhanceStatsManager.LowerButtons(Board.TopAt(defaultFraming.GroundLine) - Board.DefaultTop, seconds);
        if (sideButtons.Active == isRaised)
        {
            // The buttons fade in once the characters have moved out of their way.
            sideButtons.Active = !isRaised;
            sideButtons.Alpha = 0;
            sideButtons.Animate().Delay(seconds / 2).FadeTo(1, seconds / 2);
        }

        ShiftCanvas(HasSheetBesideBattle ? SheetLayout.CanvasShift : 0, seconds);

        // Enemies come from behind the open sheet. Without this limit they would be visible on the sheet's far side.
        Game.World.ClipRight = HasSheetBesideBattle ? SheetLayout.MiddleX : float.PositiveInfinity;
        Game.World.Camera.Reframe(groundLine, magnification, seconds);
    }

    private void ShiftCanvas(float distance, float seconds)
    {
        canvasTween.Stop();
        if (seconds > 0)
        {
            canvasTween = Animate().Run(
                Game.Canvas.LeftOffset, distance, seconds, static offset => Game.Canvas.LeftOffset = offset, Ease.Snap);
        }
        else
        {
            Game.Canvas.LeftOffset = distance;
        }
    }
}
