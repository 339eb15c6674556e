using Shop;

[assembly: SheetView<SheetShopSpecial>(SheetType.sheet_shop_special)]

namespace Shop;

/// <summary>The tabs with the packs that are bought once, and with those that remove ads.</summary>
public sealed class SheetShopSpecial : Sheet
{
    private static readonly SheetTab[] Tabs =
    [
        new(SheetType.sheet_shop_special_feature, LocalizeConstant.SHOP_FEATURES)
        {
            IsOffered = static () => SheetShopFeature.GetPacks().Count > 0,
        },
        new(SheetType.sheet_shop_special_remove_ads, LocalizeConstant.SHOP_REMOVE_ADS)
        {
            IsOffered = static () => PlayerService.ShopService.GetOffers(PackType.remove_ad).Count > 0,
        },
    ];

    private readonly SheetCustomMenuBarController contentTabs = new(isFrame: false, Tabs) { Gap = 20 };

    /// <summary>Whether there is something to sell in any of its tabs.</summary>
    public static bool HasTabs() => Array.Exists(Tabs, static tab => tab.IsVisible);

    public override void WillEnter(object[] args)
    {
        contentTabs.WillEnter();
        if (args is [int and not -1 and var packId])
        {
            contentTabs.GoToSheet(
                PlayerService.ShopService.GetOffers(PackType.remove_ad).Exists(pack => pack.PackId == packId)
                    ? SheetType.sheet_shop_special_remove_ads
                    : SheetType.sheet_shop_special_feature,
                args);
        }
    }

    protected override Node Build() => contentTabs;
}
