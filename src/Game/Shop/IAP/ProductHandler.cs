namespace IAP;

/// <summary>Delivers the products of one type.</summary>
/// <param name="Type">The type.</param>
/// <param name="Grant">
/// Gives the player a product by its game id. Everything has to be given before this returns: what is given later may
/// be lost, or given twice. Returns false if nothing was given; the payment then stays open. Open views that show the
/// product through <see cref="IAPService.ShowWhenSaved"/>.
/// </param>
public sealed record ProductHandler(IAPProductType Type, Func<string, bool> Grant)
{
    /// <summary>
    /// Whether a product is for sale now. By default, the shop decides that for its own packs, and all other products
    /// are for sale.
    /// </summary>
    public Func<string, bool> IsForSale { get; init; } = static id =>
        PlayerService.ShopService.GetPack(id) is null || PlayerService.ShopService.CanPurchase(id).LogicCode == LogicCode.SUCCESS;
}
