namespace IAP;

public sealed partial class ProductHandlers
{
    // The bonus of this pack is permanent, so that a second purchase is refused.
    public ProductHandler WorldLandPack { get; } = new(IAPProductType.world_land_pack, static id =>
        !PlayerService.WorldLandService.IsBuffPackBought() && PlayerService.ShopService.OnPurchaseShopSpecialPack(id) &&
        PlayerService.WorldLandService.OnPurchasePackBuff());
}
