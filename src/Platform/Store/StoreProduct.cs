namespace Platform;

/// <summary>A product that the game sells.</summary>
/// <param name="Id">The game's id of the product.</param>
/// <param name="StoreSpecificId">The store's id of the product.</param>
/// <param name="Price">The price in US dollars.</param>
public sealed record ProductDefinition(string Id, string StoreSpecificId, decimal Price);

/// <summary>A product as the store sells it, with the payment if there is an open one.</summary>
/// <param name="Definition">The product.</param>
/// <param name="LocalizedPriceString">The price, formatted for display.</param>
/// <param name="LocalizedPrice">The price in the player's currency.</param>
/// <param name="IsoCurrencyCode">The ISO code of that currency.</param>
public sealed record StoreProduct(
    ProductDefinition Definition, string LocalizedPriceString, decimal LocalizedPrice, string IsoCurrencyCode)
{
    /// <summary>The id of the open payment, or an empty text if there is none.</summary>
    public string TransactionId { get; init; } = "";

    /// <summary>The store's receipt for that payment.</summary>
    public string Receipt { get; init; } = "";
}
