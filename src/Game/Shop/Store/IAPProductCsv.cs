namespace IAP;

/// <summary>A product that is sold for money.</summary>
/// <param name="GameProductId">How the game knows it.</param>
/// <param name="StoreId">How the store knows it.</param>
/// <param name="StorePrice">What it costs in US dollars.</param>
/// <param name="GameProductType">What it grants.</param>
/// <param name="Picture">How the store shows it.</param>
public sealed record IAPProductCsv(
    string GameProductId, string StoreId, decimal StorePrice, IAPProductType GameProductType, string Picture)
{
    public static IAPProductCsv Read(TableRow row) => new(
        row.Key("id").Text, row["store_id"].Text, (decimal)row["price"].Double, row["type"].Enum<IAPProductType>(),
        row["picture"].Text);
}
