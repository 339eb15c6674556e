namespace IAP;

/// <summary>A product that is sold for money.</summary>
/// <param name="GameProductId">The game's id of the product.</param>
/// <param name="StoreId">The store's id of the product.</param>
/// <param name="StorePrice">The price in US dollars.</param>
/// <param name="GameProductType">The type, which decides what delivers the product.</param>
/// <param name="Picture">The key of the picture that the store shows.</param>
public sealed record IAPProductCsv(
    string GameProductId, string StoreId, decimal StorePrice, IAPProductType GameProductType, string Picture)
{
    public static IAPProductCsv Read(TableRow row) => new(
        row.Key("id").Text, row["store_id"].Text, (decimal)row["price"].Double, row["type"].Enum<IAPProductType>(),
        row["picture"].Text);
}
