namespace IAP;

public sealed partial class ProductHandlers
{
    public ProductHandler ShopBundle { get; } =
        new(IAPProductType.shop_bundle, static id => PlayerService.ShopService.OnPurchaseShopBundles(id));

    public ProductHandler ShopSpecial { get; } =
        new(IAPProductType.shop_special, static id => PlayerService.ShopService.OnPurchaseShopSpecialPack(id));

    public ProductHandler ShopLimited { get; } =
        new(IAPProductType.shop_limited, static id => PlayerService.ShopService.OnPurchaseShopLimitedPack(id));

    public ProductHandler ShopGems { get; } =
        new(IAPProductType.shop_gems, static id => PlayerService.ShopService.OnPurchaseShopGemsPack(id));
}
