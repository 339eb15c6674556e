using UnlockFeature;

namespace PlayerData;

public sealed partial class SideButtons
{
    public SideButton SurpriseGift { get; } = new(
        SideButtonPlace.surprise_gift, ActivityType.activity_surprise_gift_suggest, "product_bundle_surprise")
    {
        Feature = FeatureType.shop,
        Icon = "gift",
        IsOffered = static () => PlayerService.ShopService.CanShowSurpriseGiftPack(),
        TimeLeft = static () => TimeSpan.FromSeconds(PlayerService.ShopService.GetSurpriseGiftPackRemainTime()),
    };
}
