namespace Platform;

/// <summary>A store that sells products of the game.</summary>
/// <remarks>
/// The game delivers what was paid for, not the store. A payment stays open until the game confirms it, and the
/// listener is told of it again after each start.
/// </remarks>
public interface IStore
{
    /// <summary>Opens the store. The listener is told when it is open, and of payments that are still open.</summary>
    void Initialize(IReadOnlyList<ProductDefinition> products, IStoreListener listener);
}

/// <summary>An open store.</summary>
public interface IStoreController
{
    IReadOnlyList<StoreProduct> Products { get; }

    /// <summary>Asks the player for the payment. The listener is told the result.</summary>
    void InitiatePurchase(StoreProduct product);

    /// <summary>Confirms that what was paid for is delivered and saved, so that the store closes the payment.</summary>
    void ConfirmPendingPurchase(StoreProduct product);
}

/// <summary>Receives the events of the store and of purchases, on the game's thread.</summary>
public interface IStoreListener
{
    /// <summary>When the player began to play, or null for a new player.</summary>
    DateTime? CustomerSince { get; }

    void OnInitialized(IStoreController controller);

    void OnInitializeFailed(string reason);

    /// <summary>Called when something was paid for: now, or in an earlier session without confirmation.</summary>
    void ProcessPurchase(StoreProduct product);

    /// <summary>Whether a product is for sale now. When it no longer is, the question about it closes.</summary>
    bool IsForSale(string productId);

    /// <summary>Whether the player has received what a payment was for, although it was not confirmed yet.</summary>
    bool IsDelivered(string transactionId);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);
}

/// <summary>Why a purchase failed.</summary>
public enum PurchaseFailureReason
{
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    UserCancelled,
    PaymentDeclined,
}
