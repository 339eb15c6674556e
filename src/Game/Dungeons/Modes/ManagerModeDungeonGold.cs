using Gameplay.Dungeon;
using PubSub.Scope;
using Tracking;

namespace Gameplay.Mode.Dungeon;

/// <summary>The gold dungeon: a single boss.</summary>
public sealed class ManagerModeDungeonGold : ManagerModeDungeonWaves<DungeonGoldScope>
{
    public override GameplayMode GameplayMode => GameplayMode.gold_dungeon;

    protected override int Reached => 1;

    protected override MessageId Win => MessageId.dungeon_gold_win;

    protected override Task SpawnEnemies()
    {
        TellBoss(SpawnBoss().InstanceId);
        return Task.CompletedTask;
    }

    protected override void Report(BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo) =>
        FirebaseBattleEndTracker.LogBattleEndDungeonGold(battleResult, memo);
}
