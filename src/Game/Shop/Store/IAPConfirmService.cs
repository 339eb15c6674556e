using Platform;
using Tracking;

namespace IAP;

/// <summary>What follows from a purchase, and from one that failed.</summary>
public static class IAPConfirmService
{
    /// <summary>Hands out what was paid for, unless that has been done before. False if nobody can: nothing has changed then.</summary>
    public static bool OnPurchaseSuccess(StoreProduct product)
    {
        var payments = PlayerService.PaymentService;
        var id = product.Definition.Id;
        if (payments.IsDelivered(product.TransactionId))
        {
            return true;
        }

        if (!Singleton.Of<IAPService>().Products.TryGetProductData(id, out var row) || !TryHandOut(row))
        {
            Log.Error($"[IAP PROCESS] Nobody can hand out GAME PRODUCT ID={id}. The payment stays open.");
            ShowFailure(PurchaseFailureReason.ExistingPurchasePending);
            return false;
        }

        Log.Info($"[IAP PROCESS] PURCHASE SUCCESS of GAME PRODUCT ID={id}");
        payments.SetDelivered(product.TransactionId);
        Singleton.Of<TrackingService>().IncreaseIAP();
        return true;
    }

    /// <summary>Hands out a product, paid for or not. False if nobody can.</summary>
    public static bool OnPurchaseSuccessAction(IAPProductCsv row)
    {
        if (ProductReceivers.Find(row.GameProductType)?.Grant(row.GameProductId) != true)
        {
            return false;
        }

        PlayerService.PaymentService.SetBought();
        return true;
    }

    /// <summary>Tells the player, and the makers.</summary>
    public static void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason)
    {
        // Who thinks better of it, has not enough, or taps twice is no trouble.
        Action<string> write =
            reason is PurchaseFailureReason.PurchasingUnavailable or PurchaseFailureReason.ProductUnavailable ? Log.Warning : Log.Info;
        write($"[IAP PROCESS] PURCHASE FAILED of STORE ID={product.Definition.StoreSpecificId}: {reason}");
        PlayerService.PaymentService.PushNote(IAPTransactionLog.Write(LogicCode.FAILED, product, reason.ToString()));
        ShowFailure(reason);
    }

    public static void ShowFailure(PurchaseFailureReason reason) => UIService.ShowToastNotification(
        TextOf(LocalizeConstant.PURCHASE_FAILED, (int)reason));

    private static bool TryHandOut(IAPProductCsv row)
    {
        try
        {
            return OnPurchaseSuccessAction(row);
        }
        catch (Exception error)
        {
            Log.Error($"[IAP PROCESS] {row.GameProductId} could not be handed out", error);
            return false;
        }
    }
}
