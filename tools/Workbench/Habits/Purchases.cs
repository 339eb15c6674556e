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
        var iap = Singleton.Of<IAPService>();
        var budget = (DollarsPerWeek * (1 + ((TimeService.CurrentTime - start).Days / DaysPerWeek))) - spentDollars;
        if (Products.Count > 0 && Products[nextIndex % Products.Count] is var product && iap.GetBasePriceFromCsv(product) is var price &&
            price <= budget && PlayerService.ShopService.CanPurchase(product).LogicCode == LogicCode.SUCCESS &&
            iap.GiftCodeIAPPack(product))
        {
            spentDollars += price;
            nextIndex++;
        }
    }
}
