namespace Platform;

/// <summary>A store that sells products of the game.</summary>
/// <remarks>
/// What was paid for is handed over by the game, not by the store: a payment stays open until the game confirms it, and
/// the listener hears of it again after each start.
/// </remarks>
public interface IStore
{
    /// <summary>Opens the store. The listener hears when products can be bought, and of payments that are still open.</summary>
    void Initialize(IReadOnlyList<ProductDefinition> products, IStoreListener listener);
}

/// <summary>An open store.</summary>
public interface IStoreController
{
    IReadOnlyList<StoreProduct> Products { get; }

    /// <summary>Asks the player for the payment; the listener hears how that went.</summary>
    void InitiatePurchase(StoreProduct product);

    /// <summary>Says that the player has what they paid for. Only then can they buy it again.</summary>
    void ConfirmPendingPurchase(StoreProduct product);
}

/// <summary>Hears what becomes of the store and of purchases, on the game's thread.</summary>
public interface IStoreListener
{
    /// <summary>Since when somebody plays on this device, or none if they only begin.</summary>
    DateTime? CustomerSince { get; }

    void OnInitialized(IStoreController controller);

    void OnInitializeFailed(string reason);

    /// <summary>Something is paid for: now, or before an earlier end of the game.</summary>
    void ProcessPurchase(StoreProduct product);

    /// <summary>Whether a product is for sale now. No question about it outlasts that.</summary>
    bool IsForSale(string productId);

    /// <summary>Whether the player has what a payment was for, though it could not be confirmed yet.</summary>
    bool IsDelivered(string transactionId);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);
}

/// <summary>Why nothing was bought.</summary>
public enum PurchaseFailureReason
{
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    UserCancelled,
    PaymentDeclined,
}
