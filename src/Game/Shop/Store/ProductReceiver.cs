namespace IAP;

/// <summary>Hands out what products of one type stand for.</summary>
/// <param name="Type">The type.</param>
/// <param name="Grant">
/// Gives a product to the player by its game id, all of it before it returns: what is given later may be lost, or given
/// again. Answers false if it gave nothing; the payment then stays open. Windows about it open by <see cref="IAPService.Thank"/>.
/// </param>
public sealed record ProductReceiver(IAPProductType Type, Func<string, bool> Grant)
{
    /// <summary>Whether a product is for sale now. Where nothing else is said, the shop decides on what it sells itself.</summary>
    public Func<string, bool> IsForSale { get; init; } = static id =>
        PlayerService.ShopService.GetPack(id) is null || PlayerService.ShopService.CanPurchase(id).LogicCode == LogicCode.SUCCESS;
}
