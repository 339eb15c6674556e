using SkiaSharp;
using Tracking;
using UnlockFeature;

namespace Gacha;

/// <summary>One kind of summons: its level, and all ways to summon.</summary>
public sealed class GachaElementViewUI : Box
{
    private const float Edge = 6;

    private static readonly TextStyle Heading = TextStyle.Title with { Size = 50 };

    private readonly GachaService gachaService = PlayerService.GachaService;
    private readonly ProcessLevelDetailUI processUI = new() { Width = 440 };
    private readonly GachaButtonAdsUI adsGachaBtn;
    private readonly GachaButtonUI normalBtn;
    private readonly GachaButtonUI premiumBtn;

    private int currentLevel;

    public GachaElementViewUI(GachaType gachaType, SKColor color)
    {
        GachaType = gachaType;
        Height = 332;
        Corner = 38;
        Fill = Palette.Ink;
        adsGachaBtn = new GachaButtonAdsUI(gachaType) { Clicked = OnClickAds };
        normalBtn = new GachaButtonUI(gachaService.GachaConfigData.General.Normal, ButtonLook.Blue, 30)
        {
            Clicked = () => OnClickSummon(gachaService.GachaNormal, FirebaseButtonClickTracker.LogGachaNormal),
        };
        premiumBtn = new GachaButtonUI(gachaService.GachaConfigData.General.Premium, ButtonLook.Green, 30)
        {
            Clicked = () => OnClickSummon(gachaService.GachaPremium, FirebaseButtonClickTracker.LogGachaPremium),
        };
        var buttons = BuildButtons();
        var panel = Add(new Box
        {
            Margin = Edge,
            Corner = 32,
            Fill = color,
            Children =
            [
                new Column
                {
                    Margin = Edge,
                    Corner = 26,
                    Clips = true,
                    Fill = Palette.Panel,
                    Children = [BuildHead(), buttons],
                },
            ],
        });
        Add(new Lock(gachaService.GetKind(gachaType).Feature, buttons, processUI) { Covered = panel, HaveText = true, LockSize = 96 });
    }

    public GachaType GachaType { get; }

    /// <summary>Where the tutorial's hand points: at the most that the player can pay for, be it with an ad.</summary>
    public Node TutorialPos =>
        gachaService.CanGacha(gachaService.GachaConfigData.General.Premium) ? premiumBtn
        : gachaService.CanGacha(gachaService.GachaConfigData.General.Normal) || !gachaService.GetAds(GachaType).CanWatch ? normalBtn
        : adsGachaBtn;

    /// <summary>Shows what the player has summoned by now.</summary>
    public void ReloadData()
    {
        var config = gachaService.GachaConfigData;
        currentLevel = config.GetLevelGacha(gachaService.GetNumberOfGacha(GachaType), out var expLeft);
        processUI.SetData(
            currentLevel, expLeft, config.GetGachaLevelUpRequire(currentLevel), currentLevel >= config.MaxGachaLevel);
        adsGachaBtn.ReloadData();
    }

    private Box BuildHead() => new()
    {
        Height = 184,
        Children =
        [
            new Picture($"shop/summon_{GachaType}") { Fit = PictureFit.Cover },
            new Column
            {
                Anchor = Anchor.Left,
                Margin = (24, 0),
                Gap = 12,
                Align = Anchor.Left,
                Children =
                [
                    new Row
                    {
                        Gap = 22,
                        Children =
                        [
                            new Label(Text(GachaType.ToString()), Heading),
                            new BaseButtonUI(ButtonLook.Blue)
                            {
                                Size = 76,
                                Clicked = OnClickRateInfo,
                                Children = [new Picture("icon_menu/info") { Size = 46 }],
                            },
                        ],
                    },
                    processUI,
                ],
            },
        ],
    };

    private Row BuildButtons() => new()
    {
        Grow = 1,
        Padding = (14, 12, 14, 10),
        Gap = 18,
        Align = Anchor.Fill,
        Children =
        [
            adsGachaBtn,
            normalBtn,
            premiumBtn,
        ],
    };

    private void OnClickSummon(Func<GachaType, ResultCodeWithRewards> summon, Action<string> report)
    {
        if (gachaService.IsShowReward)
        {
            return;
        }

        if (GachaButtonUI.Summon(GachaType, summon, report) is { } rewards)
        {
            ModalGachaShowReward.Open(GachaType, rewards).Forget();
        }
    }

    private void OnClickAds()
    {
        if (gachaService.IsShowReward)
        {
            return;
        }

        // The popup explains that each ad brings more summons. At the highest level we skip it.
        if (gachaService.GetNumberOfGachaAd(GachaType) >= GachaConstant.MAX_GACHA_AD_LEVEL)
        {
            ModalGachaAdConfirm.Watch(GachaType);
            return;
        }

        var code = gachaService.GetAds(GachaType).Check().LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
            return;
        }

        UIService.OpenModalAsync(ModalType.modal_gacha_ad_confirm, args: GachaType).Forget();
    }

    private void OnClickRateInfo() => UIService.OpenModalAsync(ModalType.modal_gacha_rate_info, args: currentLevel).Forget();

    // Hides the buttons while the feature is locked, because the text of the lock stands in their place.
    private sealed class Lock(FeatureType feature, params Node[] covered) : UIUnlockFeature(feature)
    {
        protected override void OnLoadFeatureUnlock(bool unlocked) => Array.ForEach(covered, node => node.Visible = unlocked);
    }
}
