using IAP;
using TimeManager;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Buys the wanted products as soon as there is enough money, and claims what comes with them.</summary>
    public Habit PayForPacks { get; } = new(FeatureType.shop, static () =>
    {
        Singleton.Of<Purchases>().Go();
        if (PlayerService.ShopService.CanClaimFirstPurchase())
        {
            PlayerService.ShopService.ClaimFirstPurchase();
        }

        var pass = PlayerService.BattlePassService;
        for (var level = 1; pass.IsUnlockPremium() && level <= pass.GetLevel(); level++)
        {
            pass.OnClaimBattlePassReward(level, isPremium: true);
        }
    });
}

/// <summary>The products that the player buys in turn, with $5 a week.</summary>
internal sealed class Purchases
{
    private const decimal EachWeek = 5;
    private const int Days = 7;

    private readonly DateTime start = TimeService.CurrentTime;
    private decimal spent;
    private int next;

    public IReadOnlyList<string> Wishes { get; set; } = [];

    public void Go()
    {
        var store = Singleton.Of<IAPService>();
        var money = (EachWeek * (1 + ((TimeService.CurrentTime - start).Days / Days))) - spent;
        if (Wishes.Count > 0 && Wishes[next % Wishes.Count] is var wish && store.GetBasePriceFromCsv(wish) is var price &&
            price <= money && PlayerService.ShopService.CanPurchase(wish).LogicCode == LogicCode.SUCCESS && store.GiftCodeIAPPack(wish))
        {
            spent += price;
            next++;
        }
    }
}
