using Gameplay.Dungeon;
using PubSub.Scope;
using Tracking;

namespace Gameplay.Mode.Dungeon;

/// <summary>The relic dungeon: waves of enemies, each wave with a large and slow boss.</summary>
public sealed class ManagerModeDungeonRelic : ManagerModeDungeonWaves<DungeonRelicScope>
{
    private const float ExtraSpawnDistance = 2;
    private const float EnemyGap = 3;
    private const float BossSpeedFactor = 0.75f;

    public override GameplayMode GameplayMode => GameplayMode.relic_dungeon;

    protected override MessageId WinMessage => MessageId.dungeon_relic_win;

    protected override Task SpawnEnemies()
    {
        var enemies = GetEnemies(Level).SelectMany(static group => Enumerable.Repeat(group.Enemy, group.EnemyNumber)).ToArray();
        foreach (var (i, enemy) in enemies.Index())
        {
            SpawnEnemy(
                enemy with { SpeedFactor = enemy.IsBoss ? BossSpeedFactor : 1 },
                SpawnEnemyDistance + ExtraSpawnDistance + (i * EnemyGap),
                GetDepth(i, enemies.Length));
        }

        return Task.CompletedTask;
    }

    protected override void Report(BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo) =>
        FirebaseBattleEndTracker.LogBattleEndDungeonRelic(battleResult, memo);
}
