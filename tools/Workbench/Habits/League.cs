using EventAngryGiant;
using Gameplay;
using Gameplay.Mode;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>
    /// Spends keys on fights with the giant, and candy in the shop, or on its hero once all others are trained.
    /// </summary>
    public Habit CalmTheGiant { get; } = new(FeatureType.event_angry_giant, static () =>
    {
        var league = PlayerService.EventService.EventAngryGiantService;
        league.OnEnterEventCalculate();
        league.OnBuyHero();
        var saves = IsEverybodyTrained() && !PlayerService.HeroService.IsHeroOwned(league.Config.HeroId);
        foreach (var item in league.ShopItems.Where(item => !saves && item is { IsSold: false, CandyCost: <= 40 }).ToArray())
        {
            league.OnShopDailyItemPurchase(item.ItemSlot);
        }

        if (ManagerModeBase.Instance is { GameplayMode: GameplayMode.campaign } &&
            EventAngryGiantService.EnterBattleByKey().LogicCode == LogicCode.SUCCESS)
        {
            Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.event_angry_giant);
        }
    });
}
