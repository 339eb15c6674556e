using IAP;
using TimeManager;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Buys the products of <see cref="Purchases"/>, and claims the rewards that they unlock.</summary>
    public Habit BuyProducts { get; } = new(FeatureType.shop, static () =>
    {
        Singleton.Of<Purchases>().BuyNext();
        if (PlayerService.ShopService.CanClaimFirstPurchase())
        {
            PlayerService.ShopService.ClaimFirstPurchase();
        }

        var battlePass = PlayerService.BattlePassService;
        for (var level = 1; battlePass.IsUnlockPremium() && level <= battlePass.GetLevel(); level++)
        {
            battlePass.OnClaimBattlePassReward(level, isPremium: true);
        }
    });
}

/// <summary>The products of the shop that the player buys in turn, with $5 a week.</summary>
internal sealed class Purchases
{
    private const decimal DollarsPerWeek = 5;
    private const int DaysPerWeek = 7;

    private readonly DateTime start = TimeService.CurrentTime;
    private decimal spentDollars;
    private int nextIndex;

    public IReadOnlyList<string> Products { get; set; } = [];

    public void BuyNext()
    {
        if (Products.Count == 0)
        {
            return;
        }

        var iap = Singleton.Of<IAPService>();
        var product = Products[nextIndex % Products.Count];
        if (!iap.IsForSale(product))
        {
            // Such as a permanent bonus that the player has already. The next call tries the next product.
            nextIndex++;
            return;
        }

        var price = iap.GetBasePriceFromCsv(product);
        var budget = (DollarsPerWeek * (1 + ((TimeService.CurrentTime - start).Days / DaysPerWeek))) - spentDollars;
        if (price <= budget && iap.GiftCodeIAPPack(product))
        {
            spentDollars += price;
            nextIndex++;
        }
    }
}
