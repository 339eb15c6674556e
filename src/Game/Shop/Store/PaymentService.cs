using System.Text;
using FirebaseBackend;
using FirstPurchase;
using Platform;

namespace IAP;

/// <summary>Remembers which payments, and which gifts of codes, were handed out.</summary>
public sealed class PaymentService() : PlayerServiceBase<PlayerPaymentCollection>(Saved.PaymentCollection)
{
    private const string IAP_TRANSACTION = "iap_transaction";
    private const int MostDelivered = 50;
    private const int MostNotes = 20;

    // Seconds until the cloud is asked again to take a note.
    private const double Patience = 60;

    private bool isSending;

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

    /// <summary>Leaves a note in the cloud of a purchase that failed, as soon as it can be reached.</summary>
    public void PushNote(IReadOnlyDictionary<string, object?> note)
    {
        if (Collection.Notes.Count < MostNotes)
        {
            Collection.Notes.Add(Encoding.UTF8.GetString(DocumentJson.Write(note)));
            SavePlayerCollection();
        }

        PushNotes().Forget();
    }

    /// <summary>Brings the cloud the notes that it lacks, however long it takes none.</summary>
    public async Task PushNotes()
    {
        if (isSending)
        {
            return;
        }

        isSending = true;
        try
        {
            while (Collection.Notes is [var note, ..])
            {
                if (await TrySend(DocumentJson.Read(note)))
                {
                    Collection.Notes.Remove(note);
                    SavePlayerCollection();
                }
                else
                {
                    await GameTask.Delay(Patience, realTime: true);
                }
            }
        }
        finally
        {
            isSending = false;
        }
    }

    private static async Task<bool> TrySend(Dictionary<string, object?> note)
    {
        try
        {
            await Singleton.Of<FirebaseService>().GetDocument(IAP_TRANSACTION, (string)note["_id"]!).Set(note);
            return true;
        }
        catch (CloudException)
        {
            return false;
        }
    }
}
