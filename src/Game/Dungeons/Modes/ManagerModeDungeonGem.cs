using Gameplay.Dungeon;
using PubSub.Scope;
using Tracking;

namespace Gameplay.Mode.Dungeon;

/// <summary>The gem dungeon: one boss after another.</summary>
public sealed class ManagerModeDungeonGem : ManagerModeDungeonWaves<DungeonGemScope>
{
    private const double TimeBeforeBoss = 1;

    public override GameplayMode GameplayMode => GameplayMode.gem_dungeon;

    protected override MessageId WinMessage => MessageId.dungeon_gem_win;

    protected override async Task SpawnEnemies()
    {
        await DelayTime(TimeBeforeBoss);
        SpawnBoss();
    }

    protected override void Report(BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo) =>
        FirebaseBattleEndTracker.LogBattleEndDungeonGem(battleResult, memo);
}
