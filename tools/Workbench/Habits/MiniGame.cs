using MiniGame;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>
    /// Uses all tools where they open the most webs, and torches from the middle of the floor outwards.
    /// </summary>
    public Habit PlayMiniGame { get; } = new(FeatureType.mini_game, static () =>
    {
        var miniGame = PlayerService.MiniGameService;
        if (AdBudget.HasExtraAdsLeft)
        {
            miniGame.HandleOnWatchAds(static _ => { });
        }

        while (miniGame.OnUseMagicWand(FindBest(MoneyType.mini_game_magic_wand), out _, out _).LogicCode is
            LogicCode.SUCCESS or LogicCode.MINI_GAME_UNLOCK_NEW_ROOM)
        {
        }

        while (miniGame.OnUseLightSphere(FindBest(MoneyType.mini_game_light_sphere), out _, out _).LogicCode is
            LogicCode.SUCCESS or LogicCode.MINI_GAME_UNLOCK_NEW_ROOM)
        {
        }

        while (miniGame.OnClickWeb(FindBest(MoneyType.mini_game_torch), out _, out _).LogicCode is
            LogicCode.SUCCESS or LogicCode.MINI_GAME_UNLOCK_NEW_ROOM)
        {
        }

        Array2DIndex FindBest(MoneyType tool) => Array2DIndex.All.OrderByDescending(static index => index.DistanceToEdge)
            .MaxBy(index => miniGame.ShowHighlight(tool, index, out _).Count(cell => !miniGame.IsOpenWeb(cell)));
    });
}
