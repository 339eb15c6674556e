using Gameplay.Dungeon;
using Tracking;

namespace Gameplay.Mode;

/// <summary>
/// Reports to analytics how a run through a dungeon or a fight of the Angry Giant event has ended, once for each.
/// </summary>
/// <param name="report">Sends the report.</param>
public sealed class RunTracking(Action<BattleEndResultEnum, DungeonTrackingBattleEndMemo> report)
{
    private DungeonTrackingBattleEndMemo? memo;

    /// <summary>Begins a run.</summary>
    /// <param name="stageId">The id of the level.</param>
    public void StartTracking(int stageId) => memo = new DungeonTrackingBattleEndMemo
    {
        StageId = stageId,
        LastStartTime = TimeService.CurrentTime,
        HeroUsed = [PlayerService.HeroService.GetHeroUsing()],
    };

    /// <summary>Reports the end of the run. Does nothing if it was reported before.</summary>
    /// <param name="battleResult">The result.</param>
    /// <param name="progress">
    /// The number of waves that were won, or the level that the boss has reached; 1 in modes with neither.
    /// </param>
    public void PushTracking(BattleEndResultEnum battleResult, int progress)
    {
        if (memo is { } run)
        {
            memo = null;
            run.PlayTime += (TimeService.CurrentTime - run.LastStartTime).TotalSeconds;
            run.MaxWave = progress;
            report(battleResult, run);
        }
    }
}
