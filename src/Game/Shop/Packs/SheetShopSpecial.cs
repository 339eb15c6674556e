using Shop;
using Shop.Message;

[assembly: SheetView<SheetShopSpecial>(SheetType.sheet_shop_special)]

namespace Shop;

/// <summary>What is bought once: features, and days without ads.</summary>
public sealed class SheetShopSpecial : Sheet
{
    private static readonly SheetTab[] Tabs =
    [
        new(SheetType.sheet_shop_special_feature, LocalizeConstant.SHOP_FEATURES),
        new(SheetType.sheet_shop_special_remove_ads, LocalizeConstant.SHOP_REMOVE_ADS)
        {
            IsOffered = static () => PlayerService.ShopService.GetOffers(PackType.remove_ad).Count > 0,
        },
    ];

    private readonly SheetCustomMenuBarController contentTabs = new(isFrame: false, Tabs) { Gap = 20 };

    /// <summary>Whether any of its tabs is there.</summary>
    public static bool HasTabs() => Array.Exists(Tabs, static tab => tab.IsThere);

    public override void WillEnter(object[] args) => contentTabs.WillEnter(args);

    // Once ads are gone for good, so is their tab.
    protected override void Created() =>
        WorldMessenger.Sub<ShopSpecialPurchaseSuccess>(() => contentTabs.WillEnter()).AddTo(this);

    protected override Node Build() => contentTabs;
}
