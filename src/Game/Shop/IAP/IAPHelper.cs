using System.Globalization;

namespace IAP;

/// <summary>Shortcuts to the prices and names of products.</summary>
public static class IAPHelper
{
    /// <summary>Returns the price as the player reads it, or an empty text for an unknown product.</summary>
    public static string GetPrice(string gameProductId) => Singleton.Of<IAPService>().GetPriceStringById(gameProductId);

    /// <summary>Returns the key of the text with a product's name.</summary>
    public static string GetNameKey(string gameProductId) =>
        string.Format(CultureInfo.InvariantCulture, LocalizeConstant.PRODUCT_NAME, gameProductId);
}
