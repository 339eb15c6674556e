using EventAngryGiant;
using Gameplay;
using Gameplay.Mode;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Keys are spent on the giant, and candy on whatever it buys.</summary>
    public Habit CalmTheGiant { get; } = new(FeatureType.event_angry_giant, static () =>
    {
        var league = PlayerService.EventService.EventAngryGiantService;
        league.OnEnterEventCalculate();
        league.OnBuyHero();
        foreach (var item in league.ShopItems.Where(static item => item is { IsSold: false, CandyCost: <= 40 }).ToArray())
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
