namespace IAP;

public sealed partial class ProductReceivers
{
    // The pack gives more tickets for each day, so it can be bought only once.
    public ProductReceiver Zodiac { get; } = new(IAPProductType.zodiac_pack, static id =>
        !PlayerService.ZodiacService.IsPackBuffBought() && PlayerService.ShopService.OnPurchaseShopSpecialPack(id));
}
