/*
 * Hooks payments into the shared classes for player services, saved data and cheats.
 */
using Cheat;
using IAP;

namespace PlayerData;

public static partial class PlayerService
{
    public static PaymentService PaymentService => Get<PaymentService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerPaymentCollection> PaymentCollection { get; } = new("player_payments");
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Store { get; } = new(CheatRowType.store, "Store", static row =>
    {
        var store = Singleton.Of<IAPService>();
        // Leaves out types without a handler, the same filter by which IAPService tells the store
        // what is sold, so PurchasePack can find the chosen product once the store is open.
        var product = row.AddChoice([.. store.Products.GetAllProducts()
            .Where(static product => ProductHandlers.Find(product.GameProductType) is not null)
            .Select(static product => product.GameProductId)]);
        row.AddButton("Buy", () => store.PurchasePack(product.Value));
    });
}
