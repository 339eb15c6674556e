using Ads;
using Cheat;
using FirstPurchase;
using Notification;
using Quest.Message;
using ServerAdminDatabase;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public sealed partial class SideButtons
{
    public SideButton FirstPurchase { get; } = new(
        SideButtonPlace.first_purchase, ActivityType.activity_first_purchase, "feature_name_first_purchase")
    {
        Feature = FeatureType.first_purchase,
        Icon = "gift",
        Caption = static () => TextOf(LocalizeConstant.HERO_NAME_X, PlayerService.ShopService.GetHeroIdFirstPurchase()),
        IsOffered = static () => !PlayerService.ShopService.IsClaimedFirstPurchase(),
        Clicked = static () => UIService.OpenActivityAsync(ActivityType.activity_first_purchase, playAnimation: false).Forget(),
        ReportClick = FirebaseButtonClickTracker.LogMainMenuFirstPurchase,
    };

    public SideButton FirstAdBonus { get; } = new(
        SideButtonPlace.first_ad_bonus, ActivityType.activity_first_ad_bonus, LocalizeConstant.MENU_FIRST_AD_BONUS)
    {
        // The offer gives a hero, so it waits until the player can change heroes.
        Feature = FeatureType.change_hero,
        Notification = NotificationType.first_ad_bonus,
        IsOffered = static () => !Singleton.Of<AdsService>().IsClaimFirstAdBonus(),
        Clicked = static () =>
        {
            FirebaseButtonClickTracker.LogMainBtn(FirebaseButtonName.HERO_ADS);
            UIService.OpenActivityAsync(ActivityType.activity_first_ad_bonus, playAnimation: false).Forget();
        },
    };

    public SideButton SurpriseGift { get; } = new(
        SideButtonPlace.surprise_gift, ActivityType.activity_surprise_gift_suggest, "product_bundle_surprise")
    {
        Feature = FeatureType.shop,
        IsOffered = static () => PlayerService.ShopService.CanShowSurpriseGiftPack(),
        TimeLeft = static () => TimeSpan.FromSeconds(PlayerService.ShopService.GetSurpriseGiftPackRemainTime()),
    };
}

public sealed partial class StartPopups
{
    public StartPopup FirstPurchase { get; } =
        new(StartPopupType.first_purchase, static () => Singleton.Of<FirstPurchaseService>().CheckShowActivity());

    public StartPopup EventPacks { get; } =
        MakeSalePopup(StartPopupType.event_packs, ActivityType.activity_event_pack_suggest, isChristmas: false);

    public StartPopup ChristmasPacks { get; } =
        MakeSalePopup(StartPopupType.christmas_packs, ActivityType.activity_christmas_pack_suggest, isChristmas: true);

    private static StartPopup MakeSalePopup(StartPopupType type, ActivityType view, bool isChristmas) => new StartPopup(type, () =>
    {
        var shop = PlayerService.ShopService;
        var packs = PlayerService.QuestService.GetCurrentMainQuestId() >= shop.FirstQuestWithSales ? shop.GetSalePacks(isChristmas) : [];
        return packs.Count > 0 ? UIService.OpenActivityAsync(view, args: packs) : Task.CompletedTask;
    }).EnqueueAfter<BundleTimesLoaded>().EnqueueAfter<MainQuestNew>(
        static quest => quest.QuestId == PlayerService.ShopService.FirstQuestWithSales + 1);
}

public sealed partial class NotificationConditions
{
    public NotificationCondition FirstAdBonus { get; } = new(NotificationType.first_ad_bonus, FeatureType.change_hero, static () =>
        Singleton.Of<AdsService>().IsClaimFirstAdBonus() ? ShowNotificationType.none
        : Singleton.Of<AdsService>().CanClaimFirstAdBonus() ? ShowNotificationType.dot
        : ShowNotificationType.ad);
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Offers { get; } = new(CheatRowType.offers, "Offers", static row =>
    {
        var shop = PlayerService.ShopService;
        row.AddButton("Surprise gift", shop.OnActiveSurpriseGiftPack);
        row.AddButton("First purchase", shop.CheatFirstPurchase);
    });
}
