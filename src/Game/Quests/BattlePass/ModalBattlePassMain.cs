using BattlePass.Message;
using IAP;
using Notification;
using Preview;

[assembly: ModalView<BattlePass.ModalBattlePassMain>(ModalType.modal_battle_pass, IsQueued = true)]

namespace BattlePass;

/// <summary>
/// Shows the battle pass: the season's hero, the player's level, and a tab each for rewards and quests.
/// </summary>
public sealed partial class ModalBattlePassMain : Modal
{
    // The only hero who is presented with a preview. All others are announced by a toast.
    private const int HeroIdWithPreview = 104;

    private readonly BattlePassService battlePassService = PlayerService.BattlePassService;
    private readonly TimeRemainUI timeEndSeason = new(hasClock: true);
    private readonly Label lastChanceTxt = new(Text(LocalizeConstant.SEASON_WAITING), TextStyle.Body)
    {
        Color = Palette.Gold,
        Align = TextAlign.Center,
    };

    private readonly SeasonBanner heroBanner = new();
    private readonly Picture battlePassIcon = new() { Size = 84 };
    private readonly Label levelTxt = new(TextStyle.Heading) { Grow = 1 };
    private readonly Label expProgressTxt = new(TextStyle.Secondary);
    private readonly ProgressBar expProgressFill = new(BarStyle.Gold) { Height = 34 };
    private readonly BattlePassScrollerReward rewardContent = new();
    private readonly BattlePassScrollerQuest questContent = new();
    private readonly TabControl tabs;
    private readonly Label purchasePriceTxt = new(TextStyle.Button) { Align = TextAlign.Center };
    private readonly BaseButtonUI purchaseBtn;

    public ModalBattlePassMain()
    {
        tabs = new TabControl(
            new TabPage(Text(LocalizeConstant.REWARDS), rewardContent)
            {
                Notification = NotificationType.event_battle_pass_reward,
                Opened = LoadRewards,
            },
            new TabPage(Text(LocalizeConstant.MENU_DAILY_QUEST), questContent)
            {
                Notification = NotificationType.event_battle_pass_quest,
                Opened = LoadQuests,
            });
        purchaseBtn = new BaseButtonUI(ButtonStyle.Green)
        {
            Width = 640,
            Height = 132,
            Anchor = Anchor.Top,
            Clicked = OnClickPurchase,
            Children =
            [
                new Column
                {
                    Children =
                    [
                        new Label(Text(LocalizeConstant.GET_PREMIUM), TextStyle.Button) { Align = TextAlign.Center }, purchasePriceTxt,
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// Opens the battle pass. Always open it with this method: it begins a season if one is due, or tells the player why
    /// there is none.
    /// </summary>
    /// <param name="reportClick">Reports a click on the button of the battle pass. Only called if the modal opens.</param>
    public static Task Open(Action? reportClick = null)
    {
        var code = PlayerService.BattlePassService.OnEnterBattlePassCalculate().LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
            return Task.CompletedTask;
        }

        var opening = UIService.OpenModalAsync(ModalType.modal_battle_pass);
        reportClick?.Invoke();
        return opening;
    }

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<BpPurchasePremiumPack>(Reload).AddTo(this);
        WorldMessenger.Sub<BpSwapHero>(Reload).AddTo(this);
        WorldMessenger.Sub<BpClaimQuest>(LoadLevelExpDetail).AddTo(this);
        WorldMessenger.Sub<NewDayMessage>(questContent.InitData).AddTo(this);
        WorldMessenger.Sub<ClockSetBackMessage>(questContent.InitData).AddTo(this);
        LoadData();
    }

    public override void DidPushEnter()
    {
        tabs.Open(Args is [int page] ? page : 0);
        CheckShowPreviewHero();
    }

    protected override Node Build() => new ModalPanel(Text("feature_name_battle_pass"))
    {
        Hue = Hues.Season,
        Width = 1030,
        HasCloseButton = true,
        Padding = (0, 76, 0, ModalPanel.BottomPadding),
        Gap = 16,
        Children =
        [
            new Row { Children = [timeEndSeason] },
            lastChanceTxt,
            heroBanner,
            new Row
            {
                Gap = 18,
                Children =
                [
                    battlePassIcon,
                    new Column
                    {
                        Grow = 1,
                        Gap = 4,
                        Children = [new Row { Children = [levelTxt, expProgressTxt] }, expProgressFill],
                    },
                ],
            },
            tabs,
            purchaseBtn,
        ],
    };

    private static void OnClickPurchase() => UIService.OpenModalAsync(ModalType.modal_battle_pass_purchase).Forget();

    private void Reload()
    {
        LoadData();
        tabs.Open(0);
    }

    private void LoadData()
    {
        var isPremium = battlePassService.IsUnlockPremium();
        purchaseBtn.Active = !isPremium;
        purchasePriceTxt.Text = IAPHelper.GetPrice(battlePassService.GetFirstPremiumPack());
        battlePassIcon.Key = isPremium ? "icon_menu/membership" : "icon_menu/battle_pass";
        timeEndSeason.SetData(
            battlePassService.GetRemainTimeToEndSeason(), UIService.CloseAllModals, showDays: true,
            text: Text(LocalizeConstant.TIME_REMAINING));
        lastChanceTxt.Active = battlePassService.IsLastChance;
        heroBanner.ShowHero(battlePassService.GetCurrentHeroShow());
        LoadLevelExpDetail();
    }

    private void LoadLevelExpDetail()
    {
        var isLastLevel = battlePassService.GetLevel() >= BattlePassConstant.MAX_LEVEL;
        levelTxt.Text = Text(LocalizeConstant.LEVEL_X, battlePassService.GetLevel());
        expProgressTxt.Text = isLastLevel
            ? Text(LocalizeConstant.MAX_LEVEL_REACH)
            : Text(LocalizeConstant.EXP_X, $"{battlePassService.GetExp()}/{BattlePassConstant.EXP_PER_LEVEL}");
        expProgressFill.GlideTo(isLastLevel ? 1 : (float)battlePassService.GetExp() / BattlePassConstant.EXP_PER_LEVEL);
    }

    private void LoadRewards()
    {
        rewardContent.InitData();
        rewardContent.PlayAnim();
    }

    private void LoadQuests()
    {
        questContent.InitData();
        questContent.PlayAnim();
    }

    /// <summary>Announces the season's hero, once in each season.</summary>
    private void CheckShowPreviewHero()
    {
        if (battlePassService.IsShowPreviewHero())
        {
            return;
        }

        battlePassService.OnShowPreviewHero();
        var heroId = battlePassService.GetCurrentHeroShow();
        if (heroId == HeroIdWithPreview)
        {
            PreviewService.ShowPreviewHero(heroId, previewHeroBp: true);
        }
        else
        {
            UIService.ShowToastNotification(Text(LocalizeConstant.SEASON_NEW_X, TextOf(LocalizeConstant.HERO_NAME_X, heroId)));
        }
    }
}
