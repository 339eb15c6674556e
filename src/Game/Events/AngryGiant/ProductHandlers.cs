namespace IAP;

public sealed partial class ProductHandlers
{
    // The bonuses of this pack are permanent, so that a second purchase is refused.
    public ProductHandler AngryGiantSpecialPack { get; } = new(IAPProductType.ultimate_guardian_pack, static id =>
        PlayerService.EventService.EventAngryGiantService is { IsPurchaseSpecialPack: false } service &&
        PlayerService.ShopService.OnPurchaseShopSpecialPack(id) && service.OnPurchaseSpecialPack());
}
