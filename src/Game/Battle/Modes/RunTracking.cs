using Gameplay.Dungeon;
using Tracking;

namespace Gameplay.Mode;

/// <summary>Reports how a run went: its first end, and no other.</summary>
/// <param name="report">Sends the report.</param>
public sealed class RunTracking(Action<BattleEndResultEnum, DungeonTrackingBattleEndMemo> report)
{
    private DungeonTrackingBattleEndMemo? memo;

    /// <summary>A run begins.</summary>
    /// <param name="stageId">The level that is played.</param>
    public void StartTracking(int stageId) => memo = new DungeonTrackingBattleEndMemo
    {
        StageId = stageId,
        LastStartTime = TimeService.CurrentTime,
        HeroUsed = [PlayerService.HeroService.GetHeroUsing()],
    };

    /// <summary>The run has ended, unless it had before.</summary>
    /// <param name="battleResult">How.</param>
    /// <param name="maxWave">How far the hero has come.</param>
    public void PushTracking(BattleEndResultEnum battleResult, int maxWave)
    {
        if (memo is { } run)
        {
            memo = null;
            run.PlayTime += (TimeService.CurrentTime - run.LastStartTime).TotalSeconds;
            run.MaxWave = maxWave;
            report(battleResult, run);
        }
    }
}
