using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Takes the free pack of each day, and the daily gift for members. Nothing is bought.</summary>
    public Habit TakeShopGifts { get; } = new(FeatureType.shop, static () =>
    {
        var shop = PlayerService.ShopService;
        foreach (var pack in shop.GetOffers(Shop.PackType.ad).Where(static pack => pack.IsCanPurchaseByLimit))
        {
            shop.OnPurchaseShopLimitedPack(pack.PackData!.GameProductId);
        }

        PlayerService.MembershipService.OnClaimDailyBonus();
    });
}
