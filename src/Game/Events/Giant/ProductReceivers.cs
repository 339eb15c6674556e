namespace IAP;

public sealed partial class ProductReceivers
{
    // What it gives is for good: nobody needs that twice.
    public ProductReceiver LeagueSeat { get; } = new(IAPProductType.ultimate_guardian_pack, static id =>
        PlayerService.EventService.EventAngryGiantService is { IsPurchaseSpecialPack: false } league &&
        PlayerService.ShopService.OnPurchaseShopSpecialPack(id) && league.OnPurchaseSpecialPack());
}
