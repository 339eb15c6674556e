using SkiaSharp;
using Tracking;
using UnlockFeature;

namespace Gacha;

/// <summary>The panel for summoning one kind of items, with its summon level and its buttons.</summary>
public sealed class GachaElementViewUI : Box
{
    private const float BorderWidth = 6;
    private const float BaseHeight = 332;
    private const float HeaderHeight = 184;

    // If a high sheet gives each panel this much more height, the name stands above the picture, which is then larger.
    private const float NameHeight = 104;
    private static readonly Vector2 PictureSize = new(1014, 196);
    private static readonly TextStyle NameStyle = TextStyle.Title with { Size = 50 };

    private readonly GachaService gachaService = PlayerService.GachaService;
    private readonly ProcessLevelDetailUI processUI = new() { Width = 440 };
    private readonly Box header;
    private readonly Picture picture;
    private readonly Lock featureLock;
    private readonly Row nameRow = new() { Wraps = true, Gap = 12, Margin = (24, 14) };
    private readonly Row titleRow = new() { Gap = 22 };
    private readonly GachaButtonAdsUI adsGachaBtn;
    private readonly GachaButtonUI normalBtn;
    private readonly GachaButtonUI premiumBtn;

    private int currentLevel;

    public GachaElementViewUI(GachaType gachaType, SKColor color)
    {
        GachaType = gachaType;
        CornerRadius = 38;
        Fill = Palette.Ink;
        adsGachaBtn = new GachaButtonAdsUI(gachaType) { Clicked = OnClickAds };
        normalBtn = new GachaButtonUI(gachaService.GachaConfigData.General.Normal, ButtonStyle.Blue, 30)
        {
            Clicked = () => OnClickSummon(gachaService.GachaNormal, FirebaseButtonClickTracker.LogGachaNormal),
        };
        premiumBtn = new GachaButtonUI(gachaService.GachaConfigData.General.Premium, ButtonStyle.Green, 30)
        {
            Clicked = () => OnClickSummon(gachaService.GachaPremium, FirebaseButtonClickTracker.LogGachaPremium),
        };
        picture = new Picture($"shop/summon_{gachaType}") { Fit = PictureFit.Cover };
        header = BuildHeader();
        var buttons = BuildButtons();
        var panel = Add(new Box
        {
            Margin = BorderWidth,
            CornerRadius = 32,
            Fill = color,
            Children =
            [
                new Column
                {
                    Margin = BorderWidth,
                    CornerRadius = 26,
                    Clips = true,
                    Fill = Palette.Panel,
                    Children = [header, buttons],
                },
            ],
        });
        featureLock = Add(new Lock(gachaService.GetKind(gachaType).Feature, buttons, processUI)
        {
            DimmedNode = panel,
            ShowsReason = true,
            LockSize = 96,
        });
    }

    public GachaType GachaType { get; }

    /// <summary>Where the tutorial hand points: at the largest batch that the player can pay for, or at the ad.</summary>
    public Node TutorialTarget =>
        gachaService.CanGacha(gachaService.GachaConfigData.General.Premium) ? premiumBtn
        : gachaService.CanGacha(gachaService.GachaConfigData.General.Normal) || !gachaService.GetAds(GachaType).CanWatch ? normalBtn
        : adsGachaBtn;

    /// <summary>Shows the present summon level and the ads.</summary>
    public void ReloadData()
    {
        var config = gachaService.GachaConfigData;
        currentLevel = config.GetLevelGacha(gachaService.GetNumberOfGacha(GachaType), out var expLeft);
        processUI.SetData(
            currentLevel, expLeft, config.GetGachaLevelUpRequire(currentLevel), currentLevel >= config.MaxGachaLevel);
        adsGachaBtn.ReloadData();
    }

    protected override void Created() => Game.Canvas.RunOnResize(FitHeight, Lifetime);

    /// <summary>Divides the additional height of the sheet among the three panels.</summary>
    private void FitHeight()
    {
        var extraHeight = SheetLayout.ExtraHeight / 3;
        var isNameAbove = extraHeight > NameHeight;
        Height = BaseHeight + (isNameAbove ? extraHeight : extraHeight / 2);
        header.Height = HeaderHeight + (isNameAbove ? extraHeight : 0);
        picture.Height = isNameAbove ? header.Height - NameHeight : float.NaN;
        picture.Width = picture.Height * PictureSize.X / PictureSize.Y;
        picture.Anchor = isNameAbove ? Anchor.BottomRight : Anchor.Fill;
        featureLock.Padding = (0, header.Height - HeaderHeight, 0, 0);
        nameRow.Anchor = isNameAbove ? Anchor.FillTop : Anchor.Left;
        nameRow.Wraps = !isNameAbove;
        titleRow.Grow = isNameAbove ? 1 : 0;
        nameRow.MaxWidth = isNameAbove ? float.PositiveInfinity : processUI.Width;
    }

    private Box BuildHeader()
    {
        titleRow.Add(new Label(Text(GachaType.ToString()), NameStyle));
        titleRow.Add(new BaseButtonUI(ButtonStyle.Blue)
        {
            Size = 76,
            Clicked = OnClickRateInfo,
            Children = [new Picture("icon_menu/info") { Size = 46 }],
        });
        nameRow.Add(titleRow);
        nameRow.Add(processUI);
        return new Box { Children = [picture, nameRow] };
    }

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

    private void OnClickSummon(Func<GachaType, ResultCodeWithRewards> summon, Action<string> reportClick)
    {
        if (gachaService.IsShowReward)
        {
            return;
        }

        if (GachaButtonUI.Summon(GachaType, summon, reportClick) is { } rewards)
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

        // The modal explains that each ad summons more items than the last. At the highest number it is skipped.
        if (gachaService.GetNumberOfGachaAd(GachaType) >= GachaConstant.MAX_GACHA_AD_LEVEL)
        {
            ModalGachaAdConfirm.Watch(GachaType);
            return;
        }

        var code = gachaService.GetAds(GachaType).CheckCanWatch().LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
            return;
        }

        UIService.OpenModalAsync(ModalType.modal_gacha_ad_confirm, args: GachaType).Forget();
    }

    private void OnClickRateInfo() => UIService.OpenModalAsync(ModalType.modal_gacha_rate_info, args: currentLevel).Forget();

    // Hides the buttons while the feature is locked, because the text of the lock stands in their place.
    private sealed class Lock(FeatureType feature, params Node[] hiddenNodes) : UIUnlockFeature(feature)
    {
        protected override void OnLoadFeatureUnlock(bool unlocked) => Array.ForEach(hiddenNodes, node => node.Visible = unlocked);
    }
}
