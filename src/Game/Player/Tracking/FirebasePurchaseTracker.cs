namespace Tracking;

/// <summary>Reports which prices players click, before they confirm the purchase.</summary>
public static class FirebasePurchaseTracker
{
    public static void LogPurchaseClick(string gameProductId) =>
        FirebaseEvent.Log(FirebaseEventName.PURCHASE_CLICK, () => [new(FirebaseParam.PRODUCT_ID, gameProductId)]);
}
