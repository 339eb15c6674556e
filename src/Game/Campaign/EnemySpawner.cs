using Character;
using Enemy;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using PubSub.Scope;

namespace Gameplay.Mode.Campaign;

/// <summary>
/// Spawns the enemies of a wave, all at once and on both sides, or the boss. The kind of each enemy is picked at random
/// from those of the map.
/// </summary>
public sealed class EnemySpawner : ManagerModeCampaignSubscriber
{
    /// <summary>The distance from the hero to the first enemy of a wave, or to a boss that walks.</summary>
    private const float EnemySpawnDistance = 7;

    private CharacterBridge? boss;
    private int bossInstanceId;

    /// <summary>Returns the remaining share of the current boss's health, from 0 to 1.</summary>
    public float GetBossHealth() =>
        boss?.InstanceId == bossInstanceId ? boss.CharacterStatsBridge.GetCurrentHealthPercent() : 1;

    protected override void OpenModeCampaign()
    {
        Subscribe<CampaignWaveStartMessage>(StartWaveSpawn);
        Subscribe<SpawnBossMessage>(message => SpawnBoss(message).Forget());
        Subscribe<BossWinMessage>(() => boss = null);
    }

    private void StartWaveSpawn()
    {
        if (CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS)
        {
            return;
        }

        var config = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>();
        var wave = config.GetEnemySpawnData(CampaignService.GetCurrentStage());
        for (var i = 0; i < wave.EnemyNumber; i++)
        {
            // The enemies appear alternately to the right and to the left, each one farther away than the one before.
            var kind = wave.Enemies[Game.Random.Next(wave.Enemies.Count)];
            var distance = (EnemySpawnDistance + i) * (i % 2 == 0 ? 1 : -1);
            Manager.SpawnEnemy(
                new EnemySpawn(kind, wave.AttackStat, wave.HealthStat), distance, ManagerModeBase.GetDepth(i, wave.EnemyNumber));
        }
    }

    private async Task SpawnBoss(SpawnBossMessage message)
    {
        var spawn = new EnemySpawn(message.EnemyType, message.AttackStat, message.HealthStat) { IsBoss = true };
        if (Singleton.Of<LoadResourceService>().LoadCsv<EnemyBaseStatData>().GetEnemyBaseStats(spawn.EnemyType).IsBig)
        {
            Manager.PlayBossMusic();
            boss = await Manager.SpawnBigBoss(spawn);
        }
        else
        {
            boss = Manager.SpawnEnemy(spawn, EnemySpawnDistance);
        }

        bossInstanceId = boss.InstanceId;
        WorldMessenger.Pub<CampaignScope, BossInstanceIdMessage>(
            new BossInstanceIdMessage(GameplayMode.campaign, bossInstanceId, RestTime: 0));
    }
}
