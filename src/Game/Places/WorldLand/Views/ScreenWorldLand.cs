using Direction;
using Gameplay;
using Notification;
using Quest;
using QuestBase;
using Shop;
using Tracking;
using Tutorial;
using UnlockFeature;
using UnlockFeature.Message;
using WorldLand.Message;

[assembly: ScreenView<WorldLand.ScreenWorldLand>(ScreenType.screen_world_land)]

namespace WorldLand;

/// <summary>The screen of the world land: the map of all lands, the world's level, and the current quest.</summary>
public sealed partial class ScreenWorldLand : Screen
{
    private const float BottomBarHeight = 292;

    private readonly WorldLandMap map = new(BottomBarHeight);
    private readonly NumberLabel worldLevelTxt = new(TextStyle.Title) { Anchor = Anchor.Middle, MaxWidth = 78 };

    // Abbreviates the numbers, as the last levels take hundreds of millions of experience.
    private readonly ProcessLevelItemUI worldExp = new(34) { IsAlwaysGolden = true, Glides = true, AbbreviatesNumbers = true };
    private readonly OpenModalButtonUI worldLevelBtn;
    private readonly Label questDescription = new(TextStyle.Strong);
    private readonly QuestProcessUI questProcess = new(24, isNumberBeside: true);
    private readonly InlineReward questReward = new(50);
    private readonly Row questRewardBox;
    private readonly BaseButtonUI questBtn = new(ButtonStyle.Blue, " ") { Width = 190, Height = 76 };
    private readonly BaseButtonUI artifactBtn = MakeButton(ButtonStyle.Blue, "icon_expedition/artifact", "feature_name_artifact");
    private readonly BaseButtonUI x2Btn = MakeButton(ButtonStyle.Blue, "icon_menu/x2", LocalizeConstant.MORE_SOUL);
    private readonly BaseButtonUI shopBtn = MakeButton(ButtonStyle.Violet, "icon_menu/shop", "feature_name_shop");
    private readonly NumberLabel allSoulTxt = new(TextStyle.Button);
    private readonly BaseButtonUI receiveAllBtn = new(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM_ALL))
    {
        Grow = 1,
        Height = 128,
        Gap = 6,
    };

    public ScreenWorldLand()
    {
        worldLevelBtn = new OpenModalButtonUI(ModalType.modal_world_level)
        {
            Width = 440,
            Height = 104,
            Background = "ui/pill",
            Padding = (8, 0, 30, 4),
            Gap = 14,
            Children =
            [
                new LevelRing(92, 7, worldLevelTxt),
                new Column
                {
                    Grow = 1,
                    Gap = 2,
                    Children = [new Label(Text(LocalizeConstant.WORLD_LEVEL_TITLE), TextStyle.Strong), worldExp],
                },
            ],
        };
        questRewardBox = new Row
        {
            MinWidth = 150,
            Height = 58,
            Padding = (8, 0, 14, 2),
            Background = "ui/well",
            Align = Anchor.Middle,
            Children = [questReward],
        };
    }

    /// <summary>The map. The modal with the details of a land zooms in on that land.</summary>
    public WorldLandMap Map => map;

    private static WorldLandService Lands => PlayerService.WorldLandService;

    public override void Initialize(object[] args)
    {
        LoadLevelDetail();
        LoadWorldQuest();
        LoadShop();
        LoadSoul();
        LoadArtifacts();
    }

    /// <summary>Points the tutorial hand at the newest land.</summary>
    public void ShowClickedToLand()
    {
        if (map.FindLand(Lands.GetNewestLand()) is { } land)
        {
            TutorialHand.PointAt(this, land, TutorialHandDirection.left_up, afterFrames: 2);
        }
    }

    public void ShowTutorialReceiveAll() =>
        TutorialHand.PointAt(this, receiveAllBtn, TutorialHandDirection.right_down, afterFrames: 2);

    public void ShowTutorialWorldExp() =>
        TutorialHand.PointAt(this, worldLevelBtn, TutorialHandDirection.left_up, afterFrames: 5);

    public void ShowTutorialArtifact() =>
        TutorialHand.PointAt(this, artifactBtn, TutorialHandDirection.left_up, afterFrames: 5);

    public void HideTutorial() => TutorialHand.Hide(this);

    protected override Node Build()
    {
        receiveAllBtn.Add(new Picture(LoadSpriteService.LoadCurrencyIcon(MoneyType.soul)) { Size = 62 });
        receiveAllBtn.Add(allSoulTxt);
        receiveAllBtn.Add(new NotificationObserver(NotificationType.world_land_idle_soul_max));
        artifactBtn.Add(new NotificationObserver(NotificationType.artifact_can_equip));
        questBtn.Clicked = OnClickQuest;
        artifactBtn.Clicked = static () => UIService.OpenModalAsync(ModalType.modal_artifact_main, playAnimation: false).Forget();
        x2Btn.Clicked = static () => UIService.OpenModalAsync(ModalType.modal_world_x2_boost).Forget();
        shopBtn.Clicked = static () => GoToShop().Forget();
        receiveAllBtn.Clicked = static () => ModalWorldLandReceiveReward.Show(Lands.OnClaimIdleRewardAll()).Forget();
        return new Box
        {
            PaletteSwap = Hues.GetPaletteSwap(Hues.WorldLand),
            Children =
            [
                map,
                new WindowArea { TopEdge = Canvas.Height - BottomBarHeight, Fill = Palette.Panel },
                new WindowArea
                {
                    Children =
                    [
                        new Row
                        {
                            Anchor = Anchor.Top,
                            Width = Canvas.Width,
                            Padding = (20, 20, 20, 0),
                            Gap = 22,
                            Children =
                            [
                                worldLevelBtn,
                                new Spacer(),
                                new CurrencyMoneyIconUI(MoneyType.soul) { Anchor = Anchor.Right },
                                new CloseActionButtonUI(
                                    static () => Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign))
                                {
                                    Anchor = Anchor.Right,
                                },
                            ],
                        },
                    ],
                },
                new Column
                {
                    Anchor = Anchor.FillBottom,
                    Height = BottomBarHeight,
                    Padding = (20, 16, 20, 22),
                    Gap = 14,
                    Children =
                    [
                        new Row
                        {
                            Height = 104,
                            Background = "ui/row",
                            Padding = (18, 8, 16, 12),
                            Gap = 16,
                            Children =
                            [
                                new Picture("icon_menu/daily_quest") { Size = 64 },
                                new Column { Grow = 1, Gap = -2, Anchor = Anchor.FillWidth, Children = [questDescription, questProcess] },
                                questRewardBox,
                                questBtn,
                            ],
                        },
                        new Row { Gap = 16, Children = [artifactBtn, x2Btn, shopBtn, receiveAllBtn] },
                    ],
                },
            ],
        };
    }

    protected override void Created()
    {
        WorldMessenger.Sub<LandEnhanceMessage>(LoadWorldQuest).AddTo(this);
        WorldMessenger.Sub<WorldExpReceive>(LoadLevelDetail).AddTo(this);
        WorldMessenger.Sub<UnlockNewFeatureMessage>(LoadArtifacts).AddTo(this);
        WorldMessenger.Sub<WorldLandPackBought>(LoadShop).AddTo(this);
        WorldMessenger.Sub<LandUpdateIdleSoul>(LoadSoul).AddTo(this);
        WorldMessenger.Sub<ClaimLand>(LoadSoul).AddTo(this);
        WorldMessenger.Sub<ClaimAllLand>(LoadSoul).AddTo(this);
    }

    private static BaseButtonUI MakeButton(ButtonStyle style, string picture, string key) => new(style)
    {
        Width = 184,
        Height = 128,
        Padding = (12, 6, 12, 14),
        Children =
        [
            new Column
            {
                Grow = 1,
                Children =
                [
                    new Picture(picture) { Size = 68, Anchor = Anchor.Middle },
                    new Label(Text(key), TextStyle.Small with { Heavy = true, Outline = 0.11f }) { Align = TextAlign.Center },
                ],
            },
        ],
    };

    private static async Task GoToShop()
    {
        await Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.campaign);
        if (PlayerService.ShopService.GetOffers(PackType.world_land).FirstOrDefault() is { } pack)
        {
            FirebaseProductShowTracker.LogProductShow(pack.PackData!.GameProductId, ProductShowPositionType.redirect_land_world, 0);
            Singleton.Of<DirectionService>().GotoFeature(DirectionType.shop_special, pack.PackId);
        }
    }

    private void LoadLevelDetail()
    {
        var (exp, require) = Lands.GetWorldExpByWorldMaxExp();
        worldLevelTxt.Set(Lands.GetWorldLevel());
        worldExp.SetData(exp, require, Lands.IsWorldInMaxLevel());
    }

    private void LoadShop() => shopBtn.Active = PlayerService.ShopService.GetOffers(PackType.world_land).Count > 0;

    private void LoadArtifacts() => artifactBtn.Active = Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.artifact);

    private void LoadSoul()
    {
        var soul = Lands.GetAllIdleSoul();
        allSoulTxt.Set(soul);
        receiveAllBtn.SetSprite(soul.IsGreaterThanZero());
    }

    private void LoadWorldQuest()
    {
        var quest = Lands.GetWorldQuest();
        var row = Lands.Config.GetWorldQuestData(quest.QuestId);
        questProcess.Active = questRewardBox.Active = questBtn.Active = row is not null;
        questDescription.Text = quest.BaseQuest?.GetDescription(showProgress: false, getInEnglish: false) ??
            Text(LocalizeConstant.CLEARED_ALL_QUESTS);
        if (row is not null)
        {
            var isDone = quest.QuestState == QuestState.done_not_claim;
            questProcess.SetData(quest);
            questReward.InitData(row.Reward, isShowPreview: true);
            questBtn.Style = isDone ? ButtonStyle.Gold : ButtonStyle.Blue;
            questBtn.Text = Text(isDone ? LocalizeConstant.CLAIM : LocalizeConstant.GO);
            questBtn.SetNoti(isDone);
        }
    }

    private void OnClickQuest()
    {
        var quest = Lands.GetWorldQuest();
        if (quest.QuestState == QuestState.done_not_claim)
        {
            UIService.ShowResult(Lands.ClaimWorldQuest());
            LoadWorldQuest();
        }
        else if (quest.BaseQuest is { } condition)
        {
            map.FindLand(condition.QuestData.TargetId)?.Click();
        }
    }
}
