namespace IAP;

public sealed partial class ProductReceivers
{
    // What it gives is for good: nobody needs that twice.
    public ProductReceiver WorldLandPack { get; } = new(IAPProductType.world_land_pack, static id =>
        !PlayerService.WorldLandService.IsBuffPackBought() && PlayerService.ShopService.OnPurchaseShopSpecialPack(id) &&
        PlayerService.WorldLandService.OnPurchasePackBuff());
}
