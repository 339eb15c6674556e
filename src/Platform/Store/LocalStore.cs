using System.Globalization;
using System.Text.Json;
using Engine;

namespace Platform;

// FILE FORMAT
//
// The saved file "store" is a JSON object:
//
//   { "Open": [{ "Id": "0f8f…", "ProductId": "gems_1", "Date": "2026-03-01T18:30:05Z" }],
//     "Purse": { "Money": 12.5, "Filled": "2026-02-28T09:00:00Z", "IsKept": true } }
//
// "Open" has the payments that the game has not confirmed yet; it receives them again after each start. Purse describes
// the fields of "Purse". The first versions saved only the array of open payments.

/// <summary>
/// Simulates a store. Players pay with play money from a <see cref="Purse"/>; apart from that, it works like a real
/// one.
/// </summary>
internal sealed class LocalStore(Game game, PlatformServices services) : IStore, IStoreController
{
    private const string FileName = "store";

    private Ledger ledger = new([], null);
    private IStoreListener? listener;
    private bool isDialogOpen;

    public IReadOnlyList<StoreProduct> Products { get; private set; } = [];

    public void Initialize(IReadOnlyList<ProductDefinition> products, IStoreListener listener)
    {
        ledger = game.Storage.Read(FileName, ReadLedger) ?? ledger;
        if (ledger.Purse is not { IsKept: true })
        {
            ledger = ledger with { Purse = Purse.Create(listener.CustomerSince ?? game.Options.Now(), ledger.Purse) };
            SaveLedger().Forget();
        }

        this.listener = listener;
        FillPurse();
        Products = [.. products.Select(static product =>
            new StoreProduct(product, FormatPrice(product.Price), product.Price, IsoCurrencyCode: "USD"))];
        listener.OnInitialized(this);
        foreach (var payment in ledger.Open.ToArray())
        {
            if (Products.FirstOrDefault(product => product.Definition.Id == payment.ProductId) is { } product)
            {
                listener.ProcessPurchase(AddPayment(product, payment));
            }
            else
            {
                Log.Warning($"{payment.ProductId} is paid for, but no longer sold.");
            }
        }
    }

    public void InitiatePurchase(StoreProduct product) => Sell(product).Forget();

    public void ConfirmPendingPurchase(StoreProduct product)
    {
        ledger.Open.RemoveAll(payment => payment.Id == product.TransactionId);
        SaveLedger().Forget();
    }

    private static StoreProduct AddPayment(StoreProduct product, Payment payment) => product with
    {
        TransactionId = payment.Id,
        Receipt = JsonSerializer.Serialize(payment),
    };

    // Prices are formatted for the region of the device, as on phones, and not for the language of the game.
    private static string FormatPrice(decimal price)
    {
        var numberFormat = (NumberFormatInfo)CultureInfo.CurrentCulture.NumberFormat.Clone();
        numberFormat.CurrencySymbol = "$";
        numberFormat.CurrencyDecimalDigits = 2;
        return price.ToString("C", numberFormat);
    }

    private Ledger ReadLedger(byte[] content) => content is [(byte)'[', ..]
        ? ledger with { Open = JsonSerializer.Deserialize<List<Payment>>(content)! }
        : JsonSerializer.Deserialize<Ledger>(content)!;

    private async Task Sell(StoreProduct product)
    {
        if (await Pay(product) is { } reason)
        {
            listener!.OnPurchaseFailed(product, reason);
        }
    }

    /// <summary>Takes the payment. Returns null, or the reason if that failed.</summary>
    private async Task<PurchaseFailureReason?> Pay(StoreProduct product)
    {
        if (services.StoreDialog is not { } dialog)
        {
            return PurchaseFailureReason.PurchasingUnavailable;
        }

        if (isDialogOpen || ledger.Open.Exists(payment => payment.ProductId == product.Definition.Id && !listener!.IsDelivered(payment.Id)))
        {
            return PurchaseFailureReason.ExistingPurchasePending;
        }

        if (!listener!.IsForSale(product.Definition.Id))
        {
            return PurchaseFailureReason.ProductUnavailable;
        }

        isDialogOpen = true;
        try
        {
            var price = product.Definition.Price;
            var isPurseEndless = services.Settings.EndlessPurse;
            var purse = FillPurse();
            var isConfirmed = await dialog.Confirm(product, isPurseEndless
                ? null
                : new StorePurse(FormatPrice(purse.Money), FormatPrice(Purse.WeeklyMoney), purse.Money >= price));
            if (!listener.IsForSale(product.Definition.Id))
            {
                return PurchaseFailureReason.ProductUnavailable;
            }

            if (!isConfirmed)
            {
                return PurchaseFailureReason.UserCancelled;
            }

            if (services.Faults.DeclinePayments || (!isPurseEndless && purse.Money < price))
            {
                return PurchaseFailureReason.PaymentDeclined;
            }

            // The payment is saved before the listener is called, so that the player receives the product even if the
            // game ends now.
            var payment = new Payment(Guid.NewGuid().ToString(), product.Definition.Id, game.Options.Now());
            var oldPurse = ledger.Purse;
            ledger.Open.Add(payment);
            ledger = ledger with { Purse = isPurseEndless ? purse : purse with { Money = purse.Money - price } };
            if (!await SaveLedger())
            {
                ledger.Open.Remove(payment);
                ledger = ledger with { Purse = oldPurse };
                return PurchaseFailureReason.PurchasingUnavailable;
            }

            listener.ProcessPurchase(AddPayment(product, payment));
            return null;
        }
        finally
        {
            isDialogOpen = false;
        }
    }

    /// <summary>Returns the purse with the money that has been added until now.</summary>
    private Purse FillPurse()
    {
        var now = game.Options.Now();
        var purse = ledger.Purse!;
        if (now < listener!.CustomerSince)
        {
            // The clock is wrong if it shows a time before the player's first start. It is then ignored.
            return purse;
        }

        if (now < purse.Filled)
        {
            // The clock was ahead when money was last added. Without this correction, no more would be added until that
            // time.
            ledger = ledger with { Purse = purse.AddWeeklyMoney(now) };
            SaveLedger().Forget();
        }

        return purse.AddWeeklyMoney(now);
    }

    private async Task<bool> SaveLedger()
    {
        try
        {
            await game.Storage.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(ledger));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The store cannot write its ledger: {error.Message}");
            return false;
        }
    }

    private sealed record Ledger(List<Payment> Open, Purse? Purse);

    private sealed record Payment(string Id, string ProductId, DateTime Date);
}
