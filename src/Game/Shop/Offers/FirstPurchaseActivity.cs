using Direction;
using FirstPurchase;
using Player;
using Shop;

[assembly: ActivityView<FirstPurchaseActivity>(ActivityType.activity_first_purchase)]

namespace FirstPurchase;

/// <summary>
/// Offers a hero for the first purchase. Once the player has bought something, closing this view gives them the hero.
/// </summary>
public sealed class FirstPurchaseActivity() : HeroOfferActivity(ActivityType.activity_first_purchase)
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("before"),
        new("after") { Prepare = static () => PlayerService.PaymentService.SetHasBought() },
    ];

    protected override int HeroId => Service.GetHeroIdFirstPurchase();

    protected override string Title => Text("feature_name_first_purchase");

    protected override string Hue => Hues.Season;

    private static ShopService Service => PlayerService.ShopService;

    public override void WillExit()
    {
        if (Service.CanClaimFirstPurchase())
        {
            UIService.ShowRewards(Service.ClaimFirstPurchase(), useActivity: true);
        }
    }

    protected override IReadOnlyList<Node> MakeContent()
    {
        var canClaim = Service.CanClaimFirstPurchase();
        return
        [
            MakeMessage(PlayerService.HeroService.IsHeroOwned(HeroId)
                ? HeroService.GetDuplicateHeroText()
                : Text(canClaim ? LocalizeConstant.FIRST_PURCHASE_DONE_X : LocalizeConstant.FIRST_PURCHASE_DES_X, HeroName)),
            MakeButtonArea(canClaim
                ? new MainButton(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM)) { Width = 540, Clicked = Close }
                : new MainButton(ButtonStyle.Green, Text(LocalizeConstant.TO_SHOP)) { Width = 540, Clicked = OnClickedRedirectShopBtn }),
        ];
    }

    private void OnClickedRedirectShopBtn()
    {
        Close();
        Singleton.Of<DirectionService>().GotoFeature(DirectionType.shop_limited, -1);
    }
}
