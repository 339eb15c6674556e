using Miner;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Mines without paying, and spends the crystal on digging out heroes, and then at the market.</summary>
    public Habit DigCrystal { get; } = new(FeatureType.mine, static () =>
    {
        var mine = PlayerService.MinerService;
        while (mine.GetPlayMineType() is var load && (load == PlayMineType.Free || (load == PlayMineType.Ad && AdPatience.IsLeft)))
        {
            mine.ClaimIdleReward(static _ => { });
        }

        foreach (var hero in mine.Heroes)
        {
            mine.OnClaimRecruitHero(hero.HeroId);
        }

        var next = mine.Heroes.FirstOrDefault(hero =>
            mine.GetPlayerHeroRecruit(hero.HeroId).HeroRecruitState != MinerHeroRecruitState.done);
        if (next is not null)
        {
            if (CanPay(next.Cost))
            {
                mine.OnRecruitHero(next.HeroId);
            }

            return;
        }

        foreach (var item in mine.GetMarketItems().Where(static item => !item.IsSold && CanPay(item.Cost)))
        {
            mine.OnMarketItemPurchase(item.ItemSlot);
        }
    });

    private static bool CanPay(int crystal) => PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.crystal, crystal);
}
