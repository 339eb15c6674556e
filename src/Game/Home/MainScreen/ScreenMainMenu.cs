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

/// <summary>The main screen: the battle, and around it the buttons that lead to everything else.</summary>
public sealed partial class ScreenMainMenu : Screen
{
    private const float HintTime = 5;

    private const float FrameTime = 0.25f;
    private const float GrowthAfterDefeat = 1.1f;

    private readonly ActivityContainer activityContainer = new();
    private readonly MainQuestUIManager mainQuestUI;
    private readonly SheetMainMenuController sheetMainMenuController = new();
    private readonly EnhanceStatsManager enhanceStatsManager = new();
    private readonly FoldoutSettingContainer foldoutSettingContainer = new();
    private readonly SideButtonColumns sideButtons = new();
    private readonly Box sides;
    private readonly Box objectTurnOff;
    private readonly Node tutCommunity = Hint(LocalizeConstant.HINT_COMMUNITY);
    private readonly Node toastFightBoss = Hint(LocalizeConstant.HINT_FIGHT_BOSS);
    private readonly CampaignLevelProgressUi campaignLevelProgressUi = new();

    // Whether today's popups at the start were shown.
    private bool hasShownStartPopups;
    private BigNumber powerAtDefeat;
    private Tween step;

    public ScreenMainMenu()
    {
        sides = new Box { Children = [sideButtons] };
        mainQuestUI = new MainQuestUIManager { Anchor = Anchor.Bottom, Margin = (0, 0, 0, 192), FindCampaignTarget = FindWayPastBoss };
        objectTurnOff = new Box
        {
            Children =
            [
                activityContainer, campaignLevelProgressUi, sides, foldoutSettingContainer, new ActivityBossFight(sides),
                mainQuestUI, new CheatButton { Anchor = Anchor.BottomLeft, Margin = (22, 0, 0, Canvas.Height - Board.DefaultTop + 112) },
                enhanceStatsManager, sheetMainMenuController,
                tutCommunity, toastFightBoss,
            ],
        };
    }

    /// <summary>Whether a sheet or the training is open, below the battle or beside it.</summary>
    public bool IsOpen => !UIService.IsInMainMenu || enhanceStatsManager.IsOpen;

    /// <summary>Whether a sheet or the training is open beside the battle.</summary>
    public bool IsOpenBeside => SheetLayout.IsBesideBattle && IsOpen;

    public override void Initialize(object[] args)
    {
        sheetMainMenuController.Initialize();
        UIService.ShowActivityHubMainMenu(playAnimation: false).Forget();
        Show(activityContainer, ActivityType.activity_movable_ads, false);
        Show(UIController.ActivitiesNotification, ActivityType.activity_toast_power);
        Show(UIController.ActivitiesHub, ActivityType.activity_gold_drop);
        mainQuestUI.Initialize();
        RegisterPubSub();
        foreach (var popup in StartPopups.All)
        {
            popup.Listen();
        }

        enhanceStatsManager.Initialize();
        enhanceStatsManager.Toggled = () => FrameBattle(FrameTime);
        Game.Canvas.RunOnResize(FrameAnew, Lifetime);
        PlayerService.EventService.Initialize();
    }

    /// <summary>Opens all start popups that are due, one after another, once a day.</summary>
    /// <param name="timeDelay">The milliseconds before the first.</param>
    public async Task CheckShowPopup(int timeDelay)
    {
        if (hasShownStartPopups || !Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.shop))
        {
            return;
        }

        hasShownStartPopups = true;
        await GameTask.Delay(timeDelay / 1000.0, Lifetime);
        foreach (var popup in StartPopups.All)
        {
            popup.CheckShow();
        }
    }

    /// <summary>Points at the button of a feature that has just been unlocked.</summary>
    public void ShowTutorialOpenEvent(FeatureType featureType)
    {
        if (featureType == FeatureType.events && sideButtons.Find(ModalType.modal_events) is { } eventsBtn)
        {
            TutorialHand.PointAt(this, eventsBtn, TutorialHandDirection.right_up, afterFrames: 2);
        }
    }

    /// <summary>Hides the buttons beside the battle for some seconds, to make room for a message.</summary>
    public void HideSideButtons(float seconds) => sides.Animate().FadeTo(0, FrameTime).Delay(seconds).FadeTo(1, FrameTime);

    public void HideTutorialHand() => TutorialHand.Hide(this);

    /// <summary>Points at the button that challenges the boss to whom the player has lost.</summary>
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

    // Creates the queue now, because it must see when a giant falls.
    protected override void Created() => _ = SingleBehaviour.Of<PopupQueue>();

    protected override void Enabled() => FrameBattle(0);

    // Without the main screen, as in a dungeon, the battle takes the room of the quest and the menu too.
    protected override void Disabled()
    {
        StepAside(0, 0);
        Game.World.ClipRight = float.PositiveInfinity;
        Game.World.Camera.Reframe(Board.FramingWithoutSkills.Ground, Board.FramingWithoutSkills.Size, 0);
    }

    private static void Show(ActivityContainer container, ActivityType type, params object[] args) =>
        container.Show(type, playAnimation: false, args).Forget();

    // Placed below the display of the battle's progress, between the buttons at the sides.
    private static Box Hint(string key) => new()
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

    // Returns what to point at when a boss blocks the quest. After a defeat this is the training until the player's
    // power has grown, because another defeat would not help.
    private Node? FindWayPastBoss() =>
        PlayerService.CampaignService.CurrentWave != CampaignConstant.WAVE_LOOP ? null
        : PlayerService.PlayerStatsService.GetPower() < powerAtDefeat * GrowthAfterDefeat ? enhanceStatsManager.FindTrainingButton()
        : campaignLevelProgressUi.ChallengeButton;

    private void RegisterPubSub()
    {
        var sheets = sheetMainMenuController;
        WorldMessenger.Sub<CloseMainMenu>(sheets.CloseAllSheet).AddTo(this);
        WorldMessenger.Sub<GoToMenuSheet>(to => sheets.GoToSheet(to.SheetType)).AddTo(this);
        WorldMessenger.Sub<GoToShopMessage>(to => sheets.GoToSheet(SheetType.sheet_shop, to)).AddTo(this);
        WorldMessenger.Sub<GotoHeroMessage>(to => sheets.GoToSheet(SheetType.sheet_hero, to)).AddTo(this);
        WorldMessenger.Sub<GotoDungeonMessage>(to => sheets.GoToSheet(SheetType.sheet_dungeon, to)).AddTo(this);
        WorldMessenger.Sub<GoToItemMessage>(to => sheets.GoToSheet(SheetType.sheet_item, to)).AddTo(this);
        WorldMessenger.Sub<InMainMenu>(OnInMainMenu).AddTo(this);
        WorldMessenger.Sub<UnlockNewFeatureMessage>(() => FrameBattle(FrameTime)).AddTo(this);
        WorldMessenger.Sub<CampaignScope, CampaignWaveChange>(() => FrameBattle(FrameTime)).AddTo(this);
        WorldMessenger.Sub<NewDayMessage>(() => hasShownStartPopups = false).AddTo(this);
        WorldMessenger.Sub<Community.Message.ShowTutCommunity>(OnShowTutCom).AddTo(this);
        WorldMessenger.Sub<CampaignScope, ClickFightBossMessage>(HideTutFightBoss).AddTo(this);
        WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(
            () => powerAtDefeat = PlayerService.PlayerStatsService.GetPower()).AddTo(this);
        MessengerExtension.Sub(this, MessageId.turn_off_hub_ui, _ => objectTurnOff.Active = false);
    }

    private void OnInMainMenu(InMainMenu message)
    {
        FrameBattle(FrameTime);
        if (message.Value)
        {
            CheckShowPopup(100).Forget();
        }
    }

    private void OnShowTutCom()
    {
        tutCommunity.Active = true;
        After(HintTime, () => tutCommunity.Active = false);
    }

    private void FrameAnew()
    {
        if (IsEnabled)
        {
            FrameBattle(0);
        }
    }

    /// <summary>Moves and scales the battle to the room that is free.</summary>
    private void FrameBattle(float seconds)
    {
        var isCovered = IsOpen && !SheetLayout.IsBesideBattle;
        var hasSkills = Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.skill);
        var home = hasSkills ? Board.DefaultFraming : Board.FramingWithoutSkills;
        var (ground, size) = !isCovered ? home
            : PlayerService.CampaignService.IsGiantAhead ? Board.RaisedFramingWithGiant
            : Board.RaisedFraming;
        sheetMainMenuController.Fit();
        enhanceStatsManager.Fit();
        tutCommunity.Visible = toastFightBoss.Visible = !isCovered;
        enhanceStatsManager.LowerButton(Board.TopAt(home.Ground) - Board.DefaultTop, seconds);
        if (sideButtons.Active == isCovered)
        {
            // The buttons fade in once the fighters are out of their way.
            sideButtons.Active = !isCovered;
            sideButtons.Alpha = 0;
            sideButtons.Animate().Delay(seconds / 2).FadeTo(1, seconds / 2);
        }

        StepAside(IsOpenBeside ? SheetLayout.CanvasShift : 0, seconds);

        // Enemies come out from behind the open sheet. Without this limit they would first be seen on its other side.
        Game.World.ClipRight = IsOpenBeside ? SheetLayout.Middle : float.PositiveInfinity;
        Game.World.Camera.Reframe(ground, size, seconds);
    }

    private void StepAside(float distance, float seconds)
    {
        step.Stop();
        if (seconds > 0)
        {
            step = Animate().Run(Game.Canvas.LeftOffset, distance, seconds, static at => Game.Canvas.LeftOffset = at, Ease.Snap);
        }
        else
        {
            Game.Canvas.LeftOffset = distance;
        }
    }
}
