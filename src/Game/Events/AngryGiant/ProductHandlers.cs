namespace IAP;

public sealed partial class ProductHandlers
{
    // What the league seat gives is permanent, so it can be bought only once.
    public ProductHandler LeagueSeat { get; } = new(IAPProductType.ultimate_guardian_pack, static id =>
        PlayerService.EventService.EventAngryGiantService is { IsPurchaseSpecialPack: false } league &&
        PlayerService.ShopService.OnPurchaseShopSpecialPack(id) && league.OnPurchaseSpecialPack());
}
