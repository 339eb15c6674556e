using Gameplay.Dungeon;
using PubSub.Scope;
using Tracking;

namespace Gameplay.Mode.Dungeon;

/// <summary>The gold dungeon: a single boss.</summary>
public sealed class ManagerModeDungeonGold : ManagerModeDungeonWaves<DungeonGoldScope>
{
    public override GameplayMode GameplayMode => GameplayMode.gold_dungeon;

    protected override int ReportedProgress => 1;

    protected override MessageId WinMessage => MessageId.dungeon_gold_win;

    protected override Task SpawnEnemies()
    {
        PublishBoss(SpawnBoss().InstanceId);
        return Task.CompletedTask;
    }

    protected override void Report(BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo) =>
        FirebaseBattleEndTracker.LogBattleEndDungeonGold(battleResult, memo);
}
