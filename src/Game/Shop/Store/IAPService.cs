using System.Globalization;
using Platform;
using Tracking;

namespace IAP;

/// <summary>
/// The game's connection to the store. Features start a purchase by the id of a product, and deliver it through their
/// <see cref="ProductHandler"/>.
/// </summary>
public sealed class IAPService : IStoreListener
{
    private readonly List<StoreProduct> paid = [];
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

    /// <summary>Starts to deliver purchases, also those of earlier sessions. Needs the player's data.</summary>
    public void StartDelivering()
    {
        canDeliver = true;
        foreach (var product in paid)
        {
            Deliver(product).Forget();
        }

        paid.Clear();
        PlayerService.PaymentService.SendReports().Forget();
    }

    /// <summary>Asks the player to buy a product.</summary>
    public void PurchasePack(string productId)
    {
        FirebasePurchaseTracker.LogPurchaseClick(productId);
        InitStorePurchasing();
        if (Find(productId) is { } product)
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

    /// <summary>Gives the player a product without a payment. False if it is unknown or cannot be delivered.</summary>
    public bool GiftCodeIAPPack(string gameProductId) =>
        Products.TryGetProductData(gameProductId, out var row) && IAPConfirmService.OnPurchaseSuccessAction(row);

    /// <summary>Shows the player what they got: at once, or for a purchase as soon as it is saved.</summary>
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
        Find(gameProductId)?.LocalizedPriceString ?? GetPriceFromCsv(gameProductId);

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
            paid.Add(product);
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

    private StoreProduct? Find(string gameProductId) =>
        storeController?.Products.FirstOrDefault(product => product.Definition.Id == gameProductId);

    private async Task Deliver(StoreProduct product)
    {
        // What was bought and the record of its delivery are saved together, before any window opens.
        List<Action> shows = [];
        delayedViews = shows;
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

        // Confirmed only after it was saved. Until then, the store reports the payment again at each start.
        if (await Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true))
        {
            storeController!.ConfirmPendingPurchase(product);
        }

        shows.ForEach(static show => show());
    }
}
