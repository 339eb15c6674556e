using MiniGame;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Uses torches from the middle of the floor outwards, and the other tools where they open most.</summary>
    public Habit ClimbTower { get; } = new(FeatureType.mini_game, static () =>
    {
        var tower = PlayerService.MiniGameService;
        if (AdPatience.IsLeftForMore)
        {
            tower.HandleOnWatchAds(static _ => { });
        }

        while (tower.OnUseMagicWand(FindBest(MoneyType.mini_game_magic_wand), out _, out _).LogicCode is
            LogicCode.SUCCESS or LogicCode.MINI_GAME_UNLOCK_NEW_ROOM)
        {
        }

        while (tower.OnUseLightSphere(FindBest(MoneyType.mini_game_light_sphere), out _, out _).LogicCode is
            LogicCode.SUCCESS or LogicCode.MINI_GAME_UNLOCK_NEW_ROOM)
        {
        }

        while (tower.OnClickWeb(FindBest(MoneyType.mini_game_torch), out _, out _).LogicCode is
            LogicCode.SUCCESS or LogicCode.MINI_GAME_UNLOCK_NEW_ROOM)
        {
        }

        Array2DIndex FindBest(MoneyType tool) => Array2DIndex.All.OrderByDescending(static index => index.Depth)
            .MaxBy(index => tower.ShowHighlight(tool, index, out _).Count(cell => !tower.IsOpenWeb(cell)));
    });
}
