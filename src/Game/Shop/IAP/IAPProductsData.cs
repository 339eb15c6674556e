/*
 * Loads the table of products into a list that isn't replaced later, and looks products up in it
 * by the game's id.
 */
using System.Diagnostics.CodeAnalysis;

namespace IAP;

/// <summary>Everything that is sold for money.</summary>
public sealed class IAPProductsData : IConfigData<IAPProductsData>
{
    private readonly IReadOnlyList<IAPProductCsv> products;

    private IAPProductsData(Content content) => products = content.ReadTable("iap_products").Read(IAPProductCsv.Read);

    public static IAPProductsData Load(Content content) => new(content);

    public IReadOnlyList<IAPProductCsv> GetAllProducts() => products;

    public bool TryGetProductData(string gameProductId, [NotNullWhen(true)] out IAPProductCsv? product)
    {
        // Ids are compared exactly, including case. An unknown id gives null and false, which
        // callers must check.
        product = products.FirstOrDefault(row => row.GameProductId == gameProductId);
        return product is not null;
    }
}
