using System.Globalization;
using FirebaseBackend;
using Platform;

namespace IAP;

/// <summary>Short ways to the store.</summary>
public static class IAPHelper
{
    private const string IAP_TRANSACTION = "iap_transaction";

    /// <summary>What a product costs, as the player reads it; empty for one that is not sold.</summary>
    public static string GetPrice(string gameProductId) => Singleton.Of<IAPService>().GetPriceStringById(gameProductId);

    /// <summary>The key of a product's name.</summary>
    public static string GetNameKey(string gameProductId) =>
        string.Format(CultureInfo.InvariantCulture, LocalizeConstant.PRODUCT_NAME, gameProductId);

    /// <summary>Leaves a note of a purchase that failed in the cloud. Whatever goes wrong with it, the game goes on.</summary>
    /// <param name="logicCode">What became of it.</param>
    /// <param name="product">The product.</param>
    /// <param name="reason">Why it failed.</param>
    public static void LogIAPTransaction(int logicCode, StoreProduct product, string reason)
    {
        var id = Guid.NewGuid().ToString();
        Singleton.Of<FirebaseService>().GetDocument(IAP_TRANSACTION, id)
            .Set(IAPTransactionLog.Write(id, logicCode, product, reason)).Forget();
    }
}
