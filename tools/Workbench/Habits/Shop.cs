using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Claims the free packs of the shop, and the daily gift for members. Buys nothing.</summary>
    public Habit ClaimFreePacks { get; } = new(FeatureType.shop, static () =>
    {
        var shop = PlayerService.ShopService;
        foreach (var pack in shop.GetOffers(Shop.PackType.ad).Where(static pack => pack.IsCanPurchaseByLimit))
        {
            shop.OnPurchaseShopLimitedPack(pack.PackData!.GameProductId);
        }

        PlayerService.MembershipService.OnClaimDailyBonus();
    });
}
