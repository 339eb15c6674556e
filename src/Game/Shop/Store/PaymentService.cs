using FirstPurchase;

namespace IAP;

/// <summary>Remembers which payments were handed out.</summary>
public sealed class PaymentService() : PlayerServiceBase<PlayerPaymentCollection>(Saved.PaymentCollection)
{
    private const int MostDelivered = 50;

    /// <summary>Whether the player has bought anything yet.</summary>
    public bool HasBought => Collection.HasBought || Saved.ShopCollection.SnapshotFromDevice?.IsFirstPurchase == true;

    /// <summary>Whether a payment has been handed out. Older games noted that among the packs.</summary>
    public bool IsDelivered(string transactionId) => Collection.Delivered.Contains(transactionId) ||
        Saved.ShopCollection.SnapshotFromDevice?.Delivered.Contains(transactionId) == true;

    /// <summary>Remembers that a payment is handed out. Saved together with what was given.</summary>
    public void SetDelivered(string transactionId)
    {
        Collection.Delivered.Add(transactionId);
        if (Collection.Delivered.Count > MostDelivered)
        {
            Collection.Delivered.RemoveAt(0);
        }

        SavePlayerCollection();
    }

    /// <summary>Remembers that the player has bought something.</summary>
    public void SetBought()
    {
        if (!HasBought)
        {
            Collection.HasBought = true;
            SavePlayerCollection();
            Singleton.Of<FirstPurchaseService>().RegisterEvent();
        }
    }
}
