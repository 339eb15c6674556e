using Miner;
using Miner.Message;
using PubSub.Scope;
using Tutorial;
using Tutorial.Message;

[assembly: ModalView<ModalMine>(ModalType.modal_mine)]

namespace Miner;

/// <summary>The modal of the mine: crystal to collect, heroes to recruit, and the market.</summary>
public sealed partial class ModalMine : Modal
{
    private const float TutorialDarkness = 0.6f;
    private const float PanelHeight = 1354;

    // In a tall window, the panel lies lower by up to this distance, so that the whole entrance can be seen.
    private const float MaxPanelOffset = 190;

    private readonly NumberLabel levelTxt = new(TextStyle.Title) { Anchor = Anchor.Middle, MaxWidth = 84 };
    private readonly ProcessLevelItemUI processLevel = new(36) { IsAlwaysGolden = true, Glides = true };
    private readonly MineClaimButton claimBtn = new() { Width = 490, Height = 116 };
    private readonly MinerHeroRecruitUI heroRecruit = new();
    private readonly MinerMarketItemUI marketItem = new();
    private readonly Picture stall = new("mine/market_stall")
    {
        Width = 338, Height = 310, Anchor = Anchor.BottomRight, Offset = new Vector2(-6, 26 - PanelHeight), Active = false,
    };

    // The tabs of the mine: the heroes, and the market.
    private readonly TabControl modalMinerMarket;
    private bool isTutorialShown;
    private bool isTutorialRunning;

    public ModalMine()
    {
        claimBtn.Clicked = OnClickedClaim;
        modalMinerMarket = new TabControl(
            new TabPage(Text("feature_name_change_hero"), heroRecruit) { Opened = () => OnTabOpened(isMarket: false) },
            new TabPage(Text(LocalizeConstant.MINE_MARKET), marketItem) { Opened = () => OnTabOpened(isMarket: true) })
        {
            Grow = 1,
        };
    }

    protected override Transition EnterTransition => Transition.FadeIn;

    protected override Transition ExitTransition => Transition.FadeOut;

    private static MinerService Service => PlayerService.MinerService;

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<MinePurchaseSpecialPackMessage>(ReloadData).AddTo(this);
        WorldMessenger.Sub<NewDayMessage>(ReloadData).AddTo(this);
        ReloadData();
    }

    /// <summary>Shows a new player the button that collects crystal, and then the market.</summary>
    public void ShowTutorial()
    {
        if (!isTutorialShown)
        {
            isTutorialShown = isTutorialRunning = true;
            if (Service.GetPlayMineType() == PlayMineType.None)
            {
                EndTutorial();
                return;
            }

            ShowDialog(LocalizeConstant.TUTORIAL_MINE_PLAY_DIALOG, null);
        }

        if (isTutorialRunning)
        {
            ShowTutorialHand();
        }
    }

    public void HideTutorialHand() => TutorialHand.Hide(this);

    protected override Node Build() => new Box
    {
        Anchor = Anchor.Fill,
        MaxHeight = Canvas.Height + MaxPanelOffset,
        Children =
        [
            new MineScenery(),
            stall,
            new WindowArea
            {
                Children =
                [
                    new Row
                    {
                        Anchor = Anchor.Top,
                        Width = Canvas.Width - 30,
                        Margin = 15,
                        Padding = (18, 12),
                        Gap = 24,
                        CornerRadius = 28,
                        Fill = Palette.Backdrop.WithAlpha(0x80),
                        Children =
                        [
                            new OpenModalButtonUI(ModalType.modal_mine_market_instruction, ButtonStyle.Blue)
                            {
                                Size = 84,
                                Padding = (14, 10, 14, 18),
                                Children = [new Picture("icon_menu/info")],
                            },
                            new Label(Text("feature_name_mine"), TextStyle.Title) { Grow = 1 },
                            new CurrencyMoneyIconUI(MoneyType.crystal),
                            new CloseModalButtonUI { Size = 84 },
                        ],
                    },
                ],
            },
            new Column
            {
                Anchor = Anchor.FillBottom,
                Height = PanelHeight,
                Padding = (34, 30, 34, 34),
                Gap = 22,
                Background = "ui/modal_panel",
                PaletteSwap = Hues.GetPaletteSwap(Hues.Home),
                Children =
                [
                    new Row
                    {
                        Gap = 26,
                        Children =
                        [
                            new LevelRing(116, 8, levelTxt),
                            new Column
                            {
                                Grow = 1,
                                Gap = 6,
                                Children = [new Label(Text(LocalizeConstant.MINE_LEVEL), TextStyle.Strong), processLevel],
                            },
                            claimBtn,
                        ],
                    },
                    modalMinerMarket,
                ],
            },
        ],
    };

    private void ReloadData()
    {
        var isMax = Service.IsMineMaxLevel(out var nextExpRequire);
        levelTxt.Set(Service.MineLevel);
        processLevel.SetData(Service.MineLevelExp, nextExpRequire, isMax);
        var type = Service.GetPlayMineType();
        claimBtn.SetQuantity(Service.GetMineIdleReward(Service.MineLevel));
        claimBtn.SetStageButton(type);
        claimBtn.SetNoti(type == PlayMineType.Free);
        heroRecruit.InitData();
        marketItem.InitData();
    }

    private void OnClickedClaim()
    {
        if (Service.GetPlayMineType() != PlayMineType.None)
        {
            EndTutorial();
            Service.ClaimIdleReward(result =>
            {
                if (UIService.ShowResult(result))
                {
                    ReloadData();
                }
            });
        }
        else if (Service.IsPurchasesSpecialPack())
        {
            UIService.ShowToastNotification(Text(LocalizeConstant.REACH_LIMITED_TIME_PLAY_MINE));
        }
        else
        {
            UIService.OpenModalAsync(ModalType.modal_mine_special_pack).Forget();
        }
    }

    private void OnTabOpened(bool isMarket)
    {
        stall.Active = isMarket;
        if (isTutorialRunning)
        {
            ShowTutorialHand();
        }
    }

    /// <summary>
    /// Points the tutorial hand at the button that collects crystal. If the market is open, points at the tab of the
    /// heroes.
    /// </summary>
    private void ShowTutorialHand() => TutorialHand.PointAt(
        this, modalMinerMarket.CurrentPage == 0 ? claimBtn : modalMinerMarket.ButtonOf(0), TutorialHandDirection.left_down, afterFrames: 2);

    private void EndTutorial()
    {
        if (isTutorialRunning)
        {
            isTutorialRunning = false;
            modalMinerMarket.Open(1);
            TutorialHand.Hide(this);
            ShowDialog(
                LocalizeConstant.TUTORIAL_MINE_SHOP_DIALOG,
                static () => WorldMessenger.Pub<TutorialScope, TutorialMineCompleteMessage>(default));
        }
    }

    // The dialog is at the bottom, where it covers neither the button nor the market stall that it explains.
    private void ShowDialog(string key, Action? onClosed) =>
        TutorialHelper.ShowTutorialDialog(Text(key), onClosed, TutorialDarkness, BoardPosition.bottom).Forget();
}
