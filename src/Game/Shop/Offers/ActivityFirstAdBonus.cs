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
    private readonly Row steps = new() { Align = Anchor.Middle };
    private readonly Label termsTxt = new(TextStyle.Soft) { Align = TextAlign.Center };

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

    protected override IReadOnlyList<Node> Content() =>
    [
        MakeMessage(TextOf(LocalizeConstant.HERO_INFO_X, HeroId)),
        steps,
        MakeButtonArea(adsButtonUI, claimBtn),
        termsTxt,
    ];

    private static void PrepareSample(int count)
    {
        Service.OnAddNewRemoveAd(1);
        for (; count > 0; count--)
        {
            Service.WatchFirstAdBonus(null, AdPlacementType.first_ad_bonus, "");
        }
    }

    private void ShowButtons()
    {
        var isOwned = Service.IsClaimFirstAdBonus();
        var canClaim = Service.CanClaimFirstAdBonus();
        var (watched, needed) = (Service.FirstAdBonusCount, Service.GetFirstAdBonusCsv.NumberWatchAdRequire);
        adsButtonUI.Active = !isOwned && !canClaim;
        adsButtonUI.Text = Text(LocalizeConstant.WATCH_ADS_X, $"({watched}/{needed})");
        claimBtn.Active = isOwned || canClaim;
        claimBtn.Text = Text(isOwned ? LocalizeConstant.CLAIMED : LocalizeConstant.CLAIM);
        claimBtn.SetInteractable(!isOwned);
        termsTxt.Text = Text(LocalizeConstant.FIRST_AD_DES_X_Y, needed, HeroName);
        termsTxt.Visible = !isOwned;
        steps.DestroyChildren();
        for (var i = 0; i < needed; i++)
        {
            var isWatched = i < watched || isOwned;
            steps.Add(new Node
            {
                Active = i > 0,
                Width = 56,
                Height = 10,
                Fill = isWatched ? Palette.Gain : Palette.Edge,
                Anchor = Anchor.Middle,
            });
            steps.Add(new Box
            {
                Size = 84,
                CornerRadius = 42,
                Fill = isWatched || i == watched ? Palette.Edge : Palette.Inset,
                Children =
                [
                    new Picture(isWatched ? "icon_menu/check" : AdsService.ButtonIcon)
                    {
                        Size = isWatched ? 72 : 50,
                        Anchor = Anchor.Middle,
                        Alpha = isWatched || i == watched ? 1 : 0.4f,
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
