using System.Globalization;
using Platform;
using Tracking;

namespace IAP;

/// <summary>
/// The game's connection to the store. Features start a purchase by the id of a product, and deliver it through their
/// <see cref="ProductHandler"/>.
/// </summary>
/// <remarks>
/// The steps of a purchase:
/// <para>1. A click on a price calls <see cref="PurchasePack"/>, and the store asks the player to confirm.</para>
/// <para>2. The store writes the payment down as open, and calls <see cref="ProcessPurchase"/>.</para>
/// <para>3. The <see cref="ProductHandler"/> for the type of the product gives it to the player, and
/// <see cref="PaymentService"/> records the id of the payment as delivered. Both happen in one call without an await, so
/// that no save can contain only one of them.</para>
/// <para>4. All changes are saved to this device.</para>
/// <para>5. If that succeeded, the payment is confirmed, and the store forgets it.</para>
/// <para>6. The views that show the player the product open.</para>
/// If the game crashes or ends during a purchase, between the steps 2 and 5, or step 3 or 4 fails, the payment stays
/// open, and the store reports it again at the next start. If the saved data records it as delivered, it is only
/// confirmed then. Otherwise it is delivered from step 3 on, and until then the store does not sell the same product
/// again.
/// </remarks>
public sealed class IAPService : IStoreListener
{
    private readonly List<StoreProduct> undeliveredPayments = [];
    private IStoreController? storeController;
    private List<Action>? delayedViews;
    private bool canDeliver;

    /// <summary>Everything that is sold for money.</summary>
    public IAPProductsData Products { get; } = Singleton.Of<LoadResourceService>().LoadCsv<IAPProductsData>();

    public DateTime? CustomerSince => Singleton.Of<PlayerSaveLoadService>().AuthCollection.SnapshotFromDevice?.RegisterTime;

    public bool IsInitialized() => storeController is not null;

    /// <summary>Opens the store, unless it is open. This is possible before the player's data is loaded.</summary>
    public void InitStorePurchasing()
    {
        if (!IsInitialized())
        {
            PlatformServices.Current.StoreDialog = new StoreDialog();
            PlatformServices.Current.Store.Initialize(
                [
                    .. Products.GetAllProducts().Where(static row => ProductHandlers.Find(row.GameProductType) is not null)
                        .Select(static row => new ProductDefinition(row.GameProductId, row.StoreId, row.StorePrice)),
                ],
                this);
        }
    }

    /// <summary>
    /// Delivers the payments that the store has reported so far, also those of earlier sessions, and from now on each new
    /// one at once. Call this when the player's data is loaded.
    /// </summary>
    public void StartDelivering()
    {
        canDeliver = true;
        foreach (var product in undeliveredPayments)
        {
            Deliver(product).Forget();
        }

        undeliveredPayments.Clear();
        PlayerService.PaymentService.SendReports().Forget();
    }

    /// <summary>Begins a purchase. The store asks the player to confirm it.</summary>
    public void PurchasePack(string productId)
    {
        FirebasePurchaseTracker.LogPurchaseClick(productId);
        InitStorePurchasing();
        if (FindProduct(productId) is { } product)
        {
            storeController!.InitiatePurchase(product);
        }
        else
        {
            Log.Warning($"[IAP] {productId} is not sold.");
            IAPConfirmService.ShowFailure(
                IsInitialized() ? PurchaseFailureReason.ProductUnavailable : PurchaseFailureReason.PurchasingUnavailable);
        }
    }

    /// <summary>Gives the player a product without a payment. Returns false if no feature delivers it.</summary>
    public bool GiftCodeIAPPack(string gameProductId) =>
        Products.TryGetProductData(gameProductId, out var row) && IAPConfirmService.OnPurchaseSuccessAction(row);

    /// <summary>
    /// Opens a view that shows a product: at once for a gift, and after saving for a purchase (step 6 above).
    /// </summary>
    public void ShowWhenSaved(Action show)
    {
        if (delayedViews is null)
        {
            show();
        }
        else
        {
            delayedViews.Add(show);
        }
    }

    /// <summary>Returns the price as the player reads it, or an empty text for an unknown product.</summary>
    public string GetPriceStringById(string gameProductId) =>
        FindProduct(gameProductId)?.LocalizedPriceString ?? GetPriceFromCsv(gameProductId);

    /// <summary>Returns the price in US dollars, or -1 for an unknown product.</summary>
    public decimal GetBasePriceFromCsv(string gameProductId) =>
        Products.TryGetProductData(gameProductId, out var row) ? row.StorePrice : -1;

    public void OnInitialized(IStoreController controller)
    {
        storeController = controller;
        Log.Info("[IAP] Initialize Success!");
    }

    public void OnInitializeFailed(string reason) => Log.Warning($"[IAP]: OnInitializeFailed error={reason}");

    public void ProcessPurchase(StoreProduct product)
    {
        if (canDeliver)
        {
            Deliver(product).Forget();
        }
        else
        {
            undeliveredPayments.Add(product);
        }
    }

    public bool IsForSale(string productId) =>
        Products.TryGetProductData(productId, out var row) && ProductHandlers.Find(row.GameProductType)?.IsForSale(productId) == true;

    public bool IsDelivered(string transactionId) => PlayerService.PaymentService.IsDelivered(transactionId);

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason) =>
        IAPConfirmService.OnPurchaseFailed(product, reason);

    private string GetPriceFromCsv(string gameProductId) => Products.TryGetProductData(gameProductId, out var row)
        ? string.Create(CultureInfo.InvariantCulture, $"${row.StorePrice}")
        : "";

    private StoreProduct? FindProduct(string gameProductId) =>
        storeController?.Products.FirstOrDefault(product => product.Definition.Id == gameProductId);

    private async Task Deliver(StoreProduct product)
    {
        List<Action> viewsToOpen = [];
        delayedViews = viewsToOpen;
        try
        {
            if (!IAPConfirmService.OnPurchaseSuccess(product))
            {
                return;
            }
        }
        finally
        {
            delayedViews = null;
        }

        if (await Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true))
        {
            storeController!.ConfirmPendingPurchase(product);
        }

        viewsToOpen.ForEach(static show => show());
    }
}
