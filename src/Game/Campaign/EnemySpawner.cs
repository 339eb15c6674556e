using Character;
using Enemy;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using PubSub.Scope;

namespace Gameplay.Mode.Campaign;

/// <summary>Brings the foes: a wave at once, from both sides, or the boss.</summary>
public sealed class EnemySpawner : ManagerModeCampaignSubscriber
{
    /// <summary>How far from the hero the first of a wave stands.</summary>
    private const float EnemySpawnDistance = 7;
    private const float BigBossDistance = 6;

    // How far foes stand behind and before the hero's line.
    private const float Back = 1.15f;
    private const float Front = 1.25f;

    private const float BossDepth = -0.8f;

    private CharacterBridge? bossCache;

    /// <summary>What is left of the boss that was fought last, from 0 to 1.</summary>
    public float GetBossHealth() => bossCache?.CharacterStatsBridge.GetCurrentHealthPercent() ?? 1;

    protected override void OpenModeCampaign()
    {
        Listen<CampaignWaveStartMessage>(StartWaveSpawn);
        Listen<SpawnBossMessage>(message => SpawnBoss(message).Forget());
        Listen<BossWinMessage>(() => bossCache = null);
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
            // One to the right, one to the left, each behind the one before.
            var kind = wave.Enemies[Game.Random.Next(wave.Enemies.Count)];
            var way = (EnemySpawnDistance + i) * (i % 2 == 0 ? 1 : -1);

            // Who stands farther from the hero stands farther back too: so all faces are seen.
            var depth = Front - ((i + (2 * Game.Random.NextSingle())) * (Front + Back) / (wave.EnemyNumber + 1));
            Register(Spawn(kind, way, depth, isBoss: false), wave.AttackStat, wave.HealthStat);
        }
    }

    private async Task SpawnBoss(SpawnBossMessage message)
    {
        var boss = Spawn(message.EnemyType, EnemySpawnDistance, BossDepth, isBoss: true);
        if (boss.IsBigBoss)
        {
            boss.Object.Position = Manager.Player!.Object.Position + new Vector2(BigBossDistance, 0);
            await Manager.EnterBigBoss(boss);
        }

        else
        {
            GameplayCamera.WatchBoss(boss.Object);
        }

        bossCache = boss;
        Register(boss, message.AttackStat, message.HealthStat);
        WorldMessenger.Pub<CampaignScope, BossInstanceIdMessage>(
            new BossInstanceIdMessage(GameplayMode.campaign, boss.InstanceId, RestTime: 0));
    }

    private CharacterBridge Spawn(EnemyType kind, float way, float depth, bool isBoss)
    {
        var enemy = GamePlayHelper.SpawnEnemy(Manager.Player!.Object.Position + new Vector2(way, 0), depth, kind);
        ((EnemyBehaviour)enemy.CharacterBehaviour).IsBoss = isBoss;
        enemy.ReloadData();
        return enemy;
    }

    private void Register(CharacterBridge enemy, BigNumber attack, BigNumber health)
    {
        var stats = new Stats();
        stats.ReplaceStat(StatType.attack, attack);
        stats.ReplaceStat(StatType.health, health);
        ((EnemyStatsBridge)enemy.CharacterStatsBridge).InitStatCustom(stats);
        Manager.AliveEnemies[enemy.InstanceId] = enemy;
    }
}
