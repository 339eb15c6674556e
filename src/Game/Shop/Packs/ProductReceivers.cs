namespace IAP;

public sealed partial class ProductReceivers
{
    public ProductReceiver ShopBundle { get; } =
        new(IAPProductType.shop_bundle, static id => PlayerService.ShopService.OnPurchaseShopBundles(id));

    public ProductReceiver ShopSpecial { get; } =
        new(IAPProductType.shop_special, static id => PlayerService.ShopService.OnPurchaseShopSpecialPack(id));

    public ProductReceiver ShopLimited { get; } =
        new(IAPProductType.shop_limited, static id => PlayerService.ShopService.OnPurchaseShopLimitedPack(id));

    public ProductReceiver ShopGems { get; } =
        new(IAPProductType.shop_gems, static id => PlayerService.ShopService.OnPurchaseShopGemsPack(id));
}
