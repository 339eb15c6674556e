namespace IAP;

public sealed partial class ProductHandlers
{
    // The zodiac pack gives more tickets each day for good, so it can be bought only once.
    public ProductHandler Zodiac { get; } = new(IAPProductType.zodiac_pack, static id =>
        !PlayerService.ZodiacService.IsPackBuffBought() && PlayerService.ShopService.OnPurchaseShopSpecialPack(id));
}
