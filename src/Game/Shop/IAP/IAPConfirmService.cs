using Platform;
using Tracking;

namespace IAP;

/// <summary>Handles the results of purchases, successful or not.</summary>
public static class IAPConfirmService
{
    /// <summary>
    /// Gives the player what was paid for, unless that was done before, and records the payment as delivered. Returns
    /// false if no feature could deliver it.
    /// </summary>
    public static bool OnPurchaseSuccess(StoreProduct product)
    {
        var payments = PlayerService.PaymentService;
        var id = product.Definition.Id;
        if (payments.IsDelivered(product.TransactionId))
        {
            return true;
        }

        if (!Singleton.Of<IAPService>().Products.TryGetProductData(id, out var row) || !TryGrant(row))
        {
            Log.Error($"[IAP PROCESS] No feature delivered GAME PRODUCT ID={id}. The payment stays open.");
            ShowFailure(PurchaseFailureReason.ExistingPurchasePending);
            return false;
        }

        Log.Info($"[IAP PROCESS] PURCHASE SUCCESS of GAME PRODUCT ID={id}");
        payments.SetDelivered(product.TransactionId);
        Singleton.Of<TrackingService>().IncreaseIAP();
        return true;
    }

    /// <summary>Gives the player a product, paid for or not. Returns false if no feature delivers it.</summary>
    public static bool OnPurchaseSuccessAction(IAPProductCsv row)
    {
        if (ProductHandlers.Find(row.GameProductType)?.Grant(row.GameProductId) != true)
        {
            return false;
        }

        PlayerService.PaymentService.SetHasBought();
        return true;
    }

    /// <summary>Shows the player that a purchase failed, and reports it to the developers.</summary>
    public static void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason)
    {
        // Only these two reasons are logged as warnings. All others are normal, such as cancelling or lack of money.
        Action<string> log =
            reason is PurchaseFailureReason.PurchasingUnavailable or PurchaseFailureReason.ProductUnavailable ? Log.Warning : Log.Info;
        log($"[IAP PROCESS] PURCHASE FAILED of STORE ID={product.Definition.StoreSpecificId}: {reason}");
        PlayerService.PaymentService.SendReport(IAPTransactionLog.MakeReport(LogicCode.FAILED, product, reason.ToString()));
        ShowFailure(reason);
    }

    /// <summary>Shows the player why a purchase failed.</summary>
    public static void ShowFailure(PurchaseFailureReason reason) => UIService.ShowToastNotification(
        TextOf(LocalizeConstant.PURCHASE_FAILED, (int)reason));

    private static bool TryGrant(IAPProductCsv row)
    {
        try
        {
            return OnPurchaseSuccessAction(row);
        }
        catch (Exception error)
        {
            Log.Error($"[IAP PROCESS] Delivering {row.GameProductId} failed", error);
            return false;
        }
    }
}
