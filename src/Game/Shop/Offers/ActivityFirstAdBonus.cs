using Ads;
using FirstAdsBonus;
using FirstPurchase;

[assembly: ActivityView<ActivityFirstAdBonus>(ActivityType.activity_first_ad_bonus)]

namespace FirstAdsBonus;

/// <summary>Offers a hero for watching a few ads.</summary>
public sealed class ActivityFirstAdBonus() : HeroOfferActivity(ActivityType.activity_first_ad_bonus)
{
    private readonly AdsButtonUI adsButtonUI = new(ButtonStyle.Green, "-") { Width = 620, Height = 112 };
    private readonly MainButton claimBtn = new(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM)) { Width = 540 };
    private readonly Row adSteps = new() { Align = Anchor.Middle };
    private readonly Label termsTxt = new(TextStyle.Secondary) { Align = TextAlign.Center };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first"),
        new("second") { Prepare = static () => PrepareSample(1) },
        new("all") { Prepare = static () => PrepareSample(3) },
    ];

    protected override int HeroId => Service.GetFirstAdBonusCsv.HeroId;

    protected override string Title => Text(LocalizeConstant.FIRST_AD_TITLE);

    protected override string Hue => Hues.Home;

    private static AdsService Service => Singleton.Of<AdsService>();

    public override void Initialize(object[] args)
    {
        adsButtonUI.Clicked = OnClickedAdBtn;
        claimBtn.Clicked = OnClickedClaimBtn;
        ShowButtons();
    }

    protected override IReadOnlyList<Node> MakeContent() =>
    [
        MakeMessage(TextOf(LocalizeConstant.HERO_INFO_X, HeroId)),
        adSteps,
        MakeButtonArea(adsButtonUI, claimBtn),
        termsTxt,
    ];

    private static void PrepareSample(int watchedAds)
    {
        Service.OnAddNewRemoveAd(1);
        for (; watchedAds > 0; watchedAds--)
        {
            Service.WatchFirstAdBonus(null, AdPlacementType.first_ad_bonus, "");
        }
    }

    private void ShowButtons()
    {
        var isHeroOwned = Service.IsClaimFirstAdBonus();
        var canClaim = Service.CanClaimFirstAdBonus();
        var (watchedAds, requiredAds) = (Service.FirstAdBonusCount, Service.GetFirstAdBonusCsv.NumberWatchAdRequire);
        adsButtonUI.Active = !isHeroOwned && !canClaim;
        adsButtonUI.Text = Text(LocalizeConstant.WATCH_ADS_X, $"({watchedAds}/{requiredAds})");
        claimBtn.Active = isHeroOwned || canClaim;
        claimBtn.Text = Text(isHeroOwned ? LocalizeConstant.CLAIMED : LocalizeConstant.CLAIM);
        claimBtn.SetInteractable(!isHeroOwned);
        termsTxt.Text = Text(LocalizeConstant.FIRST_AD_DES_X_Y, requiredAds, HeroName);
        termsTxt.Visible = !isHeroOwned;
        adSteps.DestroyChildren();
        for (var i = 0; i < requiredAds; i++)
        {
            var isWatched = i < watchedAds || isHeroOwned;
            adSteps.Add(new Node
            {
                Active = i > 0,
                Width = 56,
                Height = 10,
                Fill = isWatched ? Palette.Good : Palette.Edge,
                Anchor = Anchor.Middle,
            });
            adSteps.Add(new Box
            {
                Size = 84,
                CornerRadius = 42,
                Fill = isWatched || i == watchedAds ? Palette.Edge : Palette.Inset,
                Children =
                [
                    new Picture(isWatched ? "icon_menu/check" : AdsService.ButtonIcon)
                    {
                        Size = isWatched ? 72 : 50,
                        Anchor = Anchor.Middle,
                        Alpha = isWatched || i == watchedAds ? 1 : 0.4f,
                    },
                ],
            });
        }
    }

    private void OnClickedAdBtn() => Service.WatchFirstAdBonus(
        isWatched =>
        {
            if (isWatched)
            {
                ShowButtons();
            }
        },
        AdPlacementType.first_ad_bonus, "");

    private void OnClickedClaimBtn()
    {
        // The player may have clicked twice, or got the hero elsewhere while this view was open.
        if (!Service.CanClaimFirstAdBonus())
        {
            ShowButtons();
            return;
        }

        UIService.ShowRewards([Service.ClaimFirstAdBonus()], useActivity: true);
        Cheer();
        ShowButtons();
    }
}
