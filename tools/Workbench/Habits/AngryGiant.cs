using EventAngryGiant;
using Gameplay;
using Gameplay.Mode;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>
    /// Spends keys on fights with the giant, and candy on cheap items of the shop. Once all heroes are trained, saves
    /// the candy for the hero of the shop.
    /// </summary>
    public Habit FightAngryGiant { get; } = new(FeatureType.event_angry_giant, static () =>
    {
        var service = PlayerService.EventService.EventAngryGiantService;
        service.OnEnterEventCalculate();
        service.OnBuyHero();
        var savesForHero = AreAllHeroesTrained() && !PlayerService.HeroService.IsHeroOwned(service.Config.HeroId);
        foreach (var item in service.ShopItems.Where(item => !savesForHero && item is { IsSold: false, CandyCost: <= 40 }).ToArray())
        {
            service.OnShopDailyItemPurchase(item.ItemSlot);
        }

        if (ManagerModeBase.Instance is { GameplayMode: GameplayMode.campaign } &&
            EventAngryGiantService.EnterBattleByKey().LogicCode == LogicCode.SUCCESS)
        {
            Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.event_angry_giant);
        }
    })
    {
        LeavesCampaign = true,
    };
}
