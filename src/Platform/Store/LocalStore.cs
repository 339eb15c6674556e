using System.Globalization;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>
/// Simulates a store. Players pay with play money from a <see cref="Purse"/>; otherwise it works like a real one, which
/// confirms, declines and remembers payments.
/// </summary>
internal sealed class LocalStore(Game game, PlatformServices services) : IStore, IStoreController
{
    private const string FileName = "store";

    private Ledger ledger = new([], null);
    private IStoreListener? listener;
    private bool isAsking;

    public IReadOnlyList<StoreProduct> Products { get; private set; } = [];

    public void Initialize(IReadOnlyList<ProductDefinition> products, IStoreListener listener)
    {
        ledger = game.Storage.Read(FileName, Read) ?? ledger;
        if (ledger.Purse is not { IsKept: true })
        {
            ledger = ledger with { Purse = Purse.Begin(listener.CustomerSince ?? game.Options.Now(), ledger.Purse) };
            Write().Forget();
        }

        this.listener = listener;
        FillPurse();
        Products = [.. products.Select(static product =>
            new StoreProduct(product, Price(product.Price), product.Price, IsoCurrencyCode: "USD"))];
        listener.OnInitialized(this);
        foreach (var payment in ledger.Open.ToArray())
        {
            if (Products.FirstOrDefault(product => product.Definition.Id == payment.ProductId) is { } product)
            {
                listener.ProcessPurchase(With(product, payment));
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
        Write().Forget();
    }

    private static StoreProduct With(StoreProduct product, Payment payment) => product with
    {
        TransactionId = payment.Id,
        Receipt = JsonSerializer.Serialize(payment),
    };

    // Prices are formatted for the region of the device, as on phones, whatever the language of the game.
    private static string Price(decimal price)
    {
        var format = (NumberFormatInfo)CultureInfo.CurrentCulture.NumberFormat.Clone();
        format.CurrencySymbol = "$";
        format.CurrencyDecimalDigits = 2;
        return price.ToString("C", format);
    }

    // Earlier versions saved only the list of open payments, without a purse.
    private Ledger Read(byte[] content) => content is [(byte)'[', ..]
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

        if (isAsking || ledger.Open.Exists(payment => payment.ProductId == product.Definition.Id && !listener!.IsDelivered(payment.Id)))
        {
            return PurchaseFailureReason.ExistingPurchasePending;
        }

        if (!listener!.IsForSale(product.Definition.Id))
        {
            return PurchaseFailureReason.ProductUnavailable;
        }

        isAsking = true;
        try
        {
            var price = product.Definition.Price;
            var isFree = services.Settings.EndlessPurse;
            var purse = FillPurse();
            var isMeant = await dialog.Confirm(product, isFree
                ? null
                : new StorePurse(Price(purse.Money), Price(Purse.EachWeek), purse.Money >= price));
            if (!listener.IsForSale(product.Definition.Id))
            {
                return PurchaseFailureReason.ProductUnavailable;
            }

            if (!isMeant)
            {
                return PurchaseFailureReason.UserCancelled;
            }

            if (services.Faults.DeclinePayments || (!isFree && purse.Money < price))
            {
                return PurchaseFailureReason.PaymentDeclined;
            }

            // Saved before the listener is told: whatever happens next, the player gets what they paid for.
            var payment = new Payment(Guid.NewGuid().ToString(), product.Definition.Id, game.Options.Now());
            var before = ledger.Purse;
            ledger.Open.Add(payment);
            ledger = ledger with { Purse = isFree ? purse : purse with { Money = purse.Money - price } };
            if (!await Write())
            {
                ledger.Open.Remove(payment);
                ledger = ledger with { Purse = before };
                return PurchaseFailureReason.PurchasingUnavailable;
            }

            listener.ProcessPurchase(With(product, payment));
            return null;
        }
        finally
        {
            isAsking = false;
        }
    }

    /// <summary>Returns the purse with the money that has been added until now.</summary>
    private Purse FillPurse()
    {
        var now = game.Options.Now();
        var purse = ledger.Purse!;
        if (now < listener!.CustomerSince)
        {
            // A clock that shows a time before the player's first day is wrong, and is ignored.
            return purse;
        }

        if (now < purse.Filled)
        {
            // The clock was ahead when money was last added. Without this, none would come until that time.
            ledger = ledger with { Purse = purse.Fill(now) };
            Write().Forget();
        }

        return purse.Fill(now);
    }

    private async Task<bool> Write()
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
