using Miner;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Collects crystal, and spends it on shifts for heroes first, and then on the market.</summary>
    public Habit UseMine { get; } = new(FeatureType.mine, static () =>
    {
        var mine = PlayerService.MinerService;
        while (mine.GetPlayMineType() is var type && (type == PlayMineType.Free || (type == PlayMineType.Ad && AdBudget.HasAdsLeft)))
        {
            mine.ClaimIdleReward(static _ => { });
        }

        foreach (var hero in mine.Heroes)
        {
            mine.OnClaimRecruitHero(hero.HeroId);
        }

        var nextHero = mine.Heroes.FirstOrDefault(hero =>
            mine.GetPlayerHeroRecruit(hero.HeroId).HeroRecruitState != MinerHeroRecruitState.done);
        if (nextHero is not null)
        {
            if (CanPay(nextHero.Cost))
            {
                mine.OnRecruitHero(nextHero.HeroId);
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
