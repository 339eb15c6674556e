using System.Text;
using FirebaseBackend;
using FirstPurchase;
using Platform;

namespace IAP;

/// <summary>Remembers which payments and gift codes were delivered, so that none is delivered twice.</summary>
public sealed class PaymentService() : PlayerServiceBase<PlayerPaymentCollection>(Saved.PaymentCollection)
{
    private const string IAP_TRANSACTION = "iap_transaction";
    private const int MaxDeliveredIds = 50;
    private const int MaxFailureReports = 20;

    // Seconds until the next attempt to send a report to the cloud.
    private const double RetryDelay = 60;

    private bool isSendingReports;

    /// <summary>Whether the player has ever received a product of the store, bought or by a gift code.</summary>
    public bool HasBought => Collection.HasBought || Saved.ShopCollection.SnapshotFromDevice?.IsFirstPurchase == true;

    /// <summary>
    /// Whether a payment or gift code was delivered. Earlier versions saved that in the collection of the shop.
    /// </summary>
    public bool IsDelivered(string transactionId) => Collection.DeliveredPaymentIds.Contains(transactionId) ||
        Saved.ShopCollection.SnapshotFromDevice?.DeliveredPaymentIds.Contains(transactionId) == true;

    /// <summary>
    /// Records a payment or gift code as delivered. Call this right after giving the player its content, without an await
    /// in between, so that both are saved together.
    /// </summary>
    public void SetDelivered(string transactionId)
    {
        Collection.DeliveredPaymentIds.Add(transactionId);
        if (Collection.DeliveredPaymentIds.Count > MaxDeliveredIds)
        {
            Collection.DeliveredPaymentIds.RemoveAt(0);
        }

        SavePlayerCollection();
    }

    /// <summary>Sets <see cref="HasBought"/>. The first time, this also starts the offer for the first purchase.</summary>
    public void SetHasBought()
    {
        if (!HasBought)
        {
            Collection.HasBought = true;
            SavePlayerCollection();
            Singleton.Of<FirstPurchaseService>().RegisterEvent();
        }
    }

    /// <summary>
    /// Sends a report about a failed purchase to the cloud, as soon as that can be reached. The report is dropped if too
    /// many are waiting already.
    /// </summary>
    public void SendReport(IReadOnlyDictionary<string, object?> report)
    {
        if (Collection.FailureReports.Count < MaxFailureReports)
        {
            Collection.FailureReports.Add(Encoding.UTF8.GetString(DocumentJson.Write(report)));
            SavePlayerCollection();
        }

        SendReports().Forget();
    }

    /// <summary>Sends all pending reports to the cloud, and tries again until it has accepted them.</summary>
    public async Task SendReports()
    {
        if (isSendingReports)
        {
            return;
        }

        isSendingReports = true;
        try
        {
            while (Collection.FailureReports is [var report, ..])
            {
                if (await TrySendReport(DocumentJson.Read(report)))
                {
                    Collection.FailureReports.Remove(report);
                    SavePlayerCollection();
                }
                else
                {
                    await GameTask.Delay(RetryDelay, realTime: true);
                }
            }
        }
        finally
        {
            isSendingReports = false;
        }
    }

    private static async Task<bool> TrySendReport(Dictionary<string, object?> report)
    {
        try
        {
            await Singleton.Of<FirebaseService>().GetDocument(IAP_TRANSACTION, (string)report["_id"]!).Set(report);
            return true;
        }
        catch (CloudException)
        {
            return false;
        }
    }
}
