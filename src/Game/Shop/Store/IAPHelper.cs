using System.Globalization;

namespace IAP;

/// <summary>Short ways to the store.</summary>
public static class IAPHelper
{
    /// <summary>What a product costs, as the player reads it; empty for one that is not sold.</summary>
    public static string GetPrice(string gameProductId) => Singleton.Of<IAPService>().GetPriceStringById(gameProductId);

    /// <summary>The key of a product's name.</summary>
    public static string GetNameKey(string gameProductId) =>
        string.Format(CultureInfo.InvariantCulture, LocalizeConstant.PRODUCT_NAME, gameProductId);
}
