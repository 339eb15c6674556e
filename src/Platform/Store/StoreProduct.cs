namespace Platform;

/// <summary>What the game has to sell.</summary>
/// <param name="Id">How the game knows it.</param>
/// <param name="StoreSpecificId">How the store knows it.</param>
/// <param name="Price">What it costs in US dollars.</param>
public sealed record ProductDefinition(string Id, string StoreSpecificId, decimal Price);

/// <summary>A product as the store sells it, with the payment if there is an open one.</summary>
/// <param name="Definition">The product.</param>
/// <param name="LocalizedPriceString">What players read.</param>
/// <param name="LocalizedPrice">What it costs in the player's currency.</param>
/// <param name="IsoCurrencyCode">That currency.</param>
public sealed record StoreProduct(
    ProductDefinition Definition, string LocalizedPriceString, decimal LocalizedPrice, string IsoCurrencyCode)
{
    /// <summary>The number of the open payment, or an empty text.</summary>
    public string TransactionId { get; init; } = "";

    /// <summary>What the store has to say about that payment.</summary>
    public string Receipt { get; init; } = "";
}
