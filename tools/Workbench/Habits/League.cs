using EventAngryGiant;
using Gameplay;
using Gameplay.Mode;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Keys are spent on the giant, and candy on whatever it buys; on the hero once everybody is trained.</summary>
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
