using Character;
using Direction;
using Notification;
using Player.Message;
using Quest.Message;
using QuestBase;
using SkiaSharp;
using SleepMode;
using Tracking;
using Tutorial;

namespace Quest;

/// <summary>
/// The bar of the main quest: its text, progress and reward, and a button that leads to its feature or claims it.
/// </summary>
/// <remarks>
/// During the first quests, the tutorial hand points at the next step from time to time, and at once when the quest can
/// be claimed.
/// </remarks>
public sealed class MainQuestUIManager : BaseButtonUI, IUpdateInGameTime
{
    // Seconds from the start of a quest, or from the last time, until the tutorial hand appears.
    private const float TIME_DIRECTION_WAIT = 20;

    // Seconds until the tutorial hand appears again while the player seems to be away.
    private const float HandDelayWhenAway = 120;
    private const float HandDuration = 3;
    private const float ButtonPopDuration = 0.3f;

    // Seconds after a claim in which clicks on the reward are ignored: they were meant to claim the quest, and not to
    // open the description of the next reward.
    private const double IgnoredClickTime = 1;

    private static readonly TextStyle ClearedStyle = TextStyle.Strong with { Color = Palette.Secondary };
    private static readonly TextStyle TaskStyle = ClearedStyle with { Color = SKColors.White };

    private readonly Label questDescription = new(TaskStyle) { Grow = 1 };
    private readonly NumberLabel questTitle = new(TextStyle.Strong with { Color = Palette.Gold });

    private readonly QuestProcessUI processUI = new(24, isNumberBeside: true);
    private readonly InlineReward itemReward = new(50);
    private readonly Row rewardBox;
    private readonly BaseButtonUI claimBtn = new(ButtonStyle.Green, " ") { Width = 190, Height = 70 };
    private readonly Picture checkMark = new("icon_menu/check") { Size = 62, Margin = (0, 0, 20, 0) };

    private PlayerQuestBase currentQuest = new();

    // The current quest if the button leads to its feature; null if the player only has to fight on.
    private QuestDataConfig? featureQuest;

    // Whether the button has led the player to a sheet for the current quest.
    private bool hasOpenedSheet;

    // Seconds until the tutorial hand appears.
    private float directionTimer = TIME_DIRECTION_WAIT;
    private double lastClaimTime = double.NegativeInfinity;
    private Coroutine handHiding;

    public MainQuestUIManager()
    {
        Width = 1048;
        Height = 88;
        Padding = (16, 8, 14, 8);
        Gap = 16;
        Clicked = claimBtn.Clicked = OnClickedQuest;
        rewardBox = new Row
        {
            MinWidth = 150,
            Height = 58,
            Padding = (8, 0, 14, 2),
            Background = "ui/well",
            Align = Anchor.Middle,
            Children = [itemReward],
        };
        Children =
        [
            new Picture("icon_menu/daily_quest") { Size = 64 },
            new Column
            {
                Grow = 1,
                Gap = -2,
                Anchor = Anchor.FillWidth,
                Children = [new Row { Gap = 12, Children = [questTitle, questDescription] }, processUI],
            },
            rewardBox,
            claimBtn,
            checkMark,
        ];
    }

    private static QuestService Quests => PlayerService.QuestService;

    /// <summary>
    /// Returns where the tutorial hand points when the quest needs progress in the campaign, but the hero is stuck there.
    /// </summary>
    public Func<Node?>? FindCampaignTarget { get; init; }

    public void Initialize()
    {
        InitQuest();
        WorldMessenger.Sub<MainQuestUpdate>(message => HandleOnUpdateQuest(message.QuestId)).AddTo(this);
        WorldMessenger.Sub<EarnHeroMessage>(ShowQuest).AddTo(this);
        WorldMessenger.Sub<MainQuestNew>(() =>
        {
            InitQuest();
            SetQuestDirection();
        }).AddTo(this);
    }

    public void ShowTutorialClaimMainQuest() => TutorialHand.PointAt(this, claimBtn, TutorialHandDirection.left_up);

    public void HideTutorialClaimMainQuest()
    {
        handHiding.Stop();
        TutorialHand.Hide(this);
    }

    /// <summary>Restarts the time after which the tutorial hand appears.</summary>
    public void SetQuestDirection() => directionTimer = TIME_DIRECTION_WAIT;

    void IUpdateInGameTime.UpdateInGameTime(float dt)
    {
        directionTimer -= dt;
        if (directionTimer <= 0)
        {
            ShowHand();
        }
    }

    protected override void Enabled() => SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateInGameTime(this);

    protected override void Disabled()
    {
        SingleBehaviour.Of<TimeUpdateService>().RemoveUpdateInGameTime(this);
        HideTutorialClaimMainQuest();
    }

    private void InitQuest()
    {
        currentQuest = Quests.GetCurrentMainQuest();
        hasOpenedSheet = false;
        questTitle.Set(currentQuest.QuestId);
        ShowQuest();
    }

    private void ShowQuest()
    {
        var isCleared = Quests.IsCompletedAllMainQuest();
        var reward = isCleared ? null : Quests.GetCurrentMainQuestReward();
        questDescription.Text = isCleared
            ? Text(LocalizeConstant.CLEARED_ALL_QUESTS)
            : currentQuest.BaseQuest?.GetDescription(showProgress: false, getInEnglish: false) ?? "";
        questDescription.Style = isCleared ? ClearedStyle : TaskStyle;
        featureQuest = !isCleared && Quests.GetMainQuestDataConfig(currentQuest.QuestId, out var quest) &&
            DirectionService.HasView(quest) ? quest : null;
        checkMark.Active = isCleared;
        questTitle.Active = !isCleared;
        processUI.Active = !isCleared;
        rewardBox.Active = reward is not null;
        if (reward is not null)
        {
            itemReward.InitData(reward, isShowPreview: true);
            var previewReward = itemReward.Clicked;
            itemReward.Clicked = () =>
            {
                if (Clock.RealTime - lastClaimTime > IgnoredClickTime)
                {
                    previewReward?.Invoke();
                }
            };
        }

        ShowProgress();
    }

    private void ShowProgress()
    {
        var isClaimable = Quests.IsCurrentMainQuestClaimable();
        if (isClaimable && claimBtn.Style != ButtonStyle.Gold)
        {
            claimBtn.Scale = new Vector2(0.7f);
            claimBtn.Animate().ScaleTo(1, ButtonPopDuration, Ease.Back);
        }

        processUI.SetData(currentQuest);
        Background = isClaimable ? "ui/quest_bar_on" : "ui/quest_bar";
        claimBtn.Style = isClaimable ? ButtonStyle.Gold : ButtonStyle.Green;
        claimBtn.Text = Text(isClaimable ? LocalizeConstant.CLAIM : LocalizeConstant.GO);
        claimBtn.SetNoti(isClaimable);
        Touchable = claimBtn.Active = isClaimable || featureQuest is not null;
    }

    private void HandleOnUpdateQuest(int questId)
    {
        if (Quests.IsCurrentMainQuestClaimable())
        {
            ShowHand();
        }

        if (questId == currentQuest.QuestId && !Quests.IsCompletedAllMainQuest())
        {
            ShowProgress();
        }
        else
        {
            ShowQuest();
        }
    }

    private void OnClickedQuest()
    {
        if (currentQuest.QuestId == 1 && !Quests.IsTrackingClickQuest())
        {
            Quests.SetTrackingClickQuest();
            FirebaseTracker.LogClickMainQuest();
        }

        if (Quests.IsCurrentMainQuestClaimable())
        {
            HideTutorialClaimMainQuest();
            lastClaimTime = Clock.RealTime;
            UIService.ShowResult(Quests.ClaimMainQuest());
        }
        else if (featureQuest is not null && Clock.RealTime - lastClaimTime > Touch.DoubleClickSeconds)
        {
            Singleton.Of<DirectionService>().QuestGotoFeature(featureQuest);

            // Only a sheet stays open beside the battle. After a modal, the player is back at this bar.
            hasOpenedSheet = UIController.Modals is { Count: 0, IsInTransition: false };
        }
    }

    private void ShowHand()
    {
        SetQuestDirection();
        if (FindHandTarget() is { } target && !TutorialHand.IsPointing(this) && !PlayerService.TutorialService.IsGuiding)
        {
            directionTimer = SleepModeManager.IsPlayerPresent ? TIME_DIRECTION_WAIT : HandDelayWhenAway;
            TutorialHand.PointAt(this, target, TutorialHandDirection.left_up);
            handHiding = After(HandDuration, () => TutorialHand.Hide(this), realTime: true);
        }
    }

    private Node? FindHandTarget() => Quests switch
    {
        { IsHandEnabled: false } => null,
        _ when Quests.IsCurrentMainQuestClaimable() => claimBtn,
        _ when featureQuest is null => FindCampaignTarget?.Invoke(),

        // The sheet to which the button leads is still open beside the battle.
        _ when hasOpenedSheet && UIController.Screens.Current is ScreenMainMenu { HasSheetBesideBattle: true } => null,

        _ when !CanProgress(featureQuest.QuestData) => null,
        _ => claimBtn,
    };

    // Whether the player can do something for the quest now. If not, they could only wait or pay in its feature, so the
    // hand does not point there.
    private static bool CanProgress(QuestData quest) => quest switch
    {
        _ when QuestCurrencySources.FindSource(quest) is (DirectionType.tower, _) =>
            PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.mini_game_torch, 1),
        { QuestType: QuestType.obtain_idle_reward } => PlayerService.IdleRewardService.IsCanActiveIdleReward(),
        { QuestType: QuestType.enhance, QuestTarget: QuestTarget.stat } =>
            PlayerService.PlayerStatsService.CanPay((StatType)quest.TargetId),
        { QuestType: QuestType.summon } when quest.QuestTarget.ToGachaType() is { } kind => PlayerService.GachaService.CanSummon(kind),
        { QuestTarget: QuestTarget.daily_quest } => Quests.DailyQuestService.IsHaveClaimableQuest() != ShowNotificationType.none,
        { QuestTarget: QuestTarget.research } => !PlayerService.AlchemyService.IsHasResearchUpdate(out _),
        _ => true,
    };
}
