using System.Globalization;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>
/// A store that asks for no real money, but for what is in a purse. All
/// else about it is real: it confirms, declines, and forgets no payment.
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

    // As phones do it: in the way of the device's country, whatever the language of the game.
    private static string Price(decimal price)
    {
        var format = (NumberFormatInfo)CultureInfo.CurrentCulture.NumberFormat.Clone();
        format.CurrencySymbol = "$";
        format.CurrencyDecimalDigits = 2;
        return price.ToString("C", format);
    }

    // Before there was a purse, payments stood alone.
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

    /// <summary>Takes the payment, or answers why there is none.</summary>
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

            // On the disk before anybody hears of it: whatever happens next, the player gets what they paid for.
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

    /// <summary>What is in the purse by now.</summary>
    private Purse FillPurse()
    {
        var now = game.Options.Now();
        var purse = ledger.Purse!;
        if (now < listener!.CustomerSince)
        {
            // A clock that stands before the player came tells nothing.
            return purse;
        }

        if (now < purse.Filled)
        {
            // The clock was ahead when it was filled last. Kept so, it would stay as it is until that day comes.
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
