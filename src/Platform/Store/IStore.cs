namespace Platform;

/// <summary>A store that sells products of the game.</summary>
/// <remarks>
/// The game delivers the goods, not the store. A payment stays open until the game confirms it, and the listener is
/// called for it again after each start.
/// </remarks>
public interface IStore
{
    /// <summary>
    /// Opens the store. The listener is called when it is open, and for each payment that is still open.
    /// </summary>
    void Initialize(IReadOnlyList<ProductDefinition> products, IStoreListener listener);
}

/// <summary>An open store.</summary>
public interface IStoreController
{
    IReadOnlyList<StoreProduct> Products { get; }

    /// <summary>Asks the player to pay for a product. The listener receives the result.</summary>
    void InitiatePurchase(StoreProduct product);

    /// <summary>Confirms that a product was delivered and saved, so that the store closes its payment.</summary>
    void ConfirmPendingPurchase(StoreProduct product);
}

/// <summary>Receives the events of the store and of purchases, on the game's thread.</summary>
public interface IStoreListener
{
    /// <summary>When the player started the game for the first time, or null for a new player.</summary>
    DateTime? CustomerSince { get; }

    void OnInitialized(IStoreController controller);

    void OnInitializeFailed(string reason);

    /// <summary>Called after a payment, and at the start for each earlier payment that was not confirmed.</summary>
    void ProcessPurchase(StoreProduct product);

    /// <summary>
    /// Whether a product is for sale now. If it no longer is, the store closes its question, and takes no money.
    /// </summary>
    bool IsForSale(string productId);

    /// <summary>Whether the player has received the product of a payment that is not confirmed yet.</summary>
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
