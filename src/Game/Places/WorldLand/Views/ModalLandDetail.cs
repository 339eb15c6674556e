using GachaChest;
using Player;
using PubSub.Scope;
using Sound;
using Tutorial;
using Tutorial.Message;
using WorldLand.Message;

[assembly: ModalView<WorldLand.ModalLandDetail>(ModalType.modal_land_detail)]

namespace WorldLand;

/// <summary>
/// The details of a land: its hero, the soul it earns, and the buttons that collect the soul and raise the land's
/// level.
/// </summary>
public sealed class ModalLandDetail : Modal
{
    /// <summary>The height on the canvas at which the map shows the land, above this modal.</summary>
    private const float LandCenterY = 580;

    private readonly LandClassPill classPill = new();
    private readonly HeroChangeHeroItem heroCard = new(220);
    private readonly BaseButtonUI noHeroBtn = new()
    {
        Size = 220,
        Background = "ui/well",
        Children = [new Picture("icon_menu/plus") { Size = 96 }],
    };
    private readonly Label heroName = new(TextStyle.Title with { Size = 40 }) { Wraps = true, MaxLines = 2 };
    private readonly LandClassPill heroClass = new();
    private readonly Label sameClassTxt = new(Text(LocalizeConstant.LAND_HOME), TextStyle.Strong with { Size = 28, Color = Palette.Good });
    private readonly BaseButtonUI heroBtn = new(ButtonStyle.Blue, " ") { Width = 220, Height = 84 };
    private readonly SoulAmount idleValue = new(
        Text(LocalizeConstant.LAND_EVERY_X, WorldLandConstant.IDLE_REWARD_TIME_LOOP), LoadSpriteService.LoadCurrencyIcon(MoneyType.soul));

    private readonly SoulAmount maxStorage = new(
        Text(LocalizeConstant.LAND_HOLDS), LoadSpriteService.LoadGachaChestIcon(GachaChestType.large));

    private readonly SpentButtonUI claimBtn = new(MoneyType.soul, Text(LocalizeConstant.CLAIM), ButtonStyle.Gold)
    {
        Grow = 1, Height = 120, StackedFontSize = 34,
    };

    private readonly SpentButtonHoldUI enhanceBtn = new(MoneyType.soul, Text(LocalizeConstant.ENHANCE))
    {
        Grow = 1, Height = 120, StackedFontSize = 34,
    };

    private readonly MaxLevelLabel enhanceMaxObj = new() { Grow = 1, Height = 120 };

    private ModalPanel? panel;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("empty", 1),
        new("at home", 1) { Prepare = static () => PrepareSamplePlayer(1, 101, 14) },
        new("highest", 12) { Prepare = static () => PrepareSamplePlayer(12, 101, WorldLandConstant.LAND_LEVEL_MAX) },
    ];

    private static WorldLandService Lands => PlayerService.WorldLandService;

    private static WorldLandMap? Map => (UIController.Screens.Current as ScreenWorldLand)?.Map;

    private int LandId => Args is [int id] ? id : WorldLandConstant.LAND_ID_UNLOCK_DEFAULT;

    public static void Open(int landId) =>
        UIService.OpenModalAsync(ModalType.modal_land_detail, backDropAlpha: 0, args: landId).Forget();

    public override void Initialize(object[] args)
    {
        LoadData();
        Map?.ZoomIn(LandId, LandCenterY);
    }

    public override void DidPushEnter() =>
        WorldMessenger.Pub<TutorialScope, TutorialOpenModalMessage>(new TutorialOpenModalMessage(ModalType.modal_land_detail));

    public override void WillPopExit() => Map?.ZoomOut();

    public override void DidPopExit() =>
        WorldMessenger.Pub<TutorialScope, TutorialCloseModalMessage>(new TutorialCloseModalMessage(ModalType.modal_land_detail));

    /// <summary>Points the tutorial hand at the button that leads to the heroes.</summary>
    public void ShowTutorialHand() => TutorialHand.PointAt(this, heroBtn, TutorialHandDirection.left_up, afterFrames: 2);

    public void HideTutorial() => TutorialHand.Hide(this);

    protected override Node Build()
    {
        heroBtn.Clicked = noHeroBtn.Clicked = OnClickHero;
        claimBtn.Clicked = () => ModalWorldLandReceiveReward.Show(Lands.OnClaimIdleRewardOneLand(LandId)).Forget();
        enhanceBtn.Clicked = OnClickEnhance;
        return panel = new ModalPanel
        {
            Hue = Hues.WorldLand,
            HasCloseButton = true,
            Anchor = Anchor.Bottom,
            Margin = (0, 0, 0, 36),
            Children =
            [
                new Row
                {
                    Gap = 16,
                    Children = [classPill, new Spacer(), new CurrencyMoneyIconUI(MoneyType.soul) { Anchor = Anchor.Right }],
                },
                new Label(TextOf(LocalizeConstant.LAND_ID_DES_X, LandId), TextStyle.Body) { Wraps = true },
                new Row
                {
                    Background = "ui/row",
                    Padding = (24, 24, 24, 30),
                    Gap = 26,
                    Children =
                    [
                        new Column { Gap = 16, Children = [heroCard, noHeroBtn, heroBtn] },
                        new Column
                        {
                            Grow = 1,
                            Gap = 12,
                            Children =
                            [
                                heroName, heroClass, sameClassTxt, new Spacer(),
                                new Row { Gap = 14, Align = Anchor.Fill, Children = [idleValue, maxStorage] },
                            ],
                        },
                    ],
                },
                new Row { Gap = 20, Children = [claimBtn, enhanceBtn, enhanceMaxObj] },
            ],
        };
    }

    protected override void Created()
    {
        WorldMessenger.Sub<MoneyType>(type =>
        {
            if (type == MoneyType.soul)
            {
                LoadSoul();
            }
        }).AddTo(this);
        WorldMessenger.Sub<LandBindingHero>(LoadData).AddTo(this);
        WorldMessenger.Sub<LandUpdateIdleSoul>(LoadSoul).AddTo(this);
    }

    /// <summary>Unlocks all lands at a level, and sends a hero to one of them.</summary>
    private static void PrepareSamplePlayer(int landId, int heroId, int level)
    {
        Lands.CheatUnlockAllLand(level);
        Lands.OnBindingHeroToLand(heroId, landId);
        Lands.CheatTime(TimeSpan.FromHours(1));
        PlayerService.MoneyService.AddMoney(MoneyType.soul, new BigNumber(UnitType.A, 6.4));
    }

    private void LoadData()
    {
        if (Lands.GetPlayerLand(LandId) is not { } land || Lands.Config.GetLandData(LandId) is not { } data)
        {
            return;
        }

        panel!.Title = $"{TextOf(LocalizeConstant.LAND_ID_X, LandId)} · {Text(LocalizeConstant.LEVEL_X, land.Level)}";
        classPill.SetData(data.Class);
        var config = Lands.Config.GetHeroConfigData(land.HeroBinding);
        heroCard.Active = heroClass.Active = config is not null;
        noHeroBtn.Active = config is null;
        sameClassTxt.Active = config?.Class == data.Class;
        heroBtn.Text = Text(config is null ? LocalizeConstant.LAND_SEND : LocalizeConstant.CHANGE);
        heroName.Text = config is null ? Text(LocalizeConstant.LAND_EMPTY) : TextOf(LocalizeConstant.HERO_NAME_X, land.HeroBinding);
        if (config is not null)
        {
            heroCard.InitData(config.HeroId, _ => OnClickHero());
            heroClass.SetData(config.Class, isSameClass: config.Class == data.Class);
        }

        LoadSoul();
    }

    // The end of the ad bonus also changes how much soul the land earns and can hold.
    private void LoadSoul()
    {
        if (Lands.GetPlayerLand(LandId) is { } land)
        {
            var soulPerRound = Lands.GetCurrentIdleSoulAddOfLand(LandId, land.Level, land.HeroBinding);
            idleValue.Set(soulPerRound);
            maxStorage.Set(Lands.GetMaxStorage(soulPerRound));
            var cost = Lands.GetLandEnhanceCost(LandId);
            enhanceMaxObj.Active = land.Level >= WorldLandConstant.LAND_LEVEL_MAX;
            enhanceBtn.Active = !enhanceMaxObj.Active;
            enhanceBtn.SetData(cost, PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.soul, cost));
            claimBtn.SetData(land.IdleSoul.RoundDown(), land.IdleSoul.IsGreaterThanZero(), changeColor: false);
        }
    }

    private void OnClickHero() =>
        UIService.OpenModalAsync(ModalType.modal_land_hero_binding, args: LandId).Forget();

    private void OnClickEnhance()
    {
        var code = Lands.OnEnhanceLand(LandId);
        if (code.LogicCode == LogicCode.SUCCESS)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.enhance_stat));
            LoadData();
        }
        else
        {
            // While the button is held down, it repeats its click, and the refusal would be shown again and again.
            enhanceBtn.StopHolding();
            UIService.ShowResult(code);
        }
    }
}
