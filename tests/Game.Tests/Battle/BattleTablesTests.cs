/*
 * Checks that the battle tables are complete and fit the assets. Two tests go through all enemy
 * kinds and all heroes, spawn each in an arena and look up the bullet and impact picture that its
 * table row names. The third follows the campaign from stage to stage and checks that its values
 * keep growing. An empty asset name means that none is needed, which both helper methods accept.
 */
using AssetLoad;
using Character;
using Enemy;
using Gameplay.Campaign;
using Player;

namespace Game.Tests.Battle;

public sealed class BattleTablesTests : IDisposable
{
    private readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void Every_enemy_has_stats_an_attack_and_its_assets()
    {
        var resources = Singleton.Of<LoadResourceService>();
        foreach (var kind in Enum.GetValues<EnemyType>())
        {
            var data = resources.LoadCsv<EnemyBaseStatData>().GetEnemyBaseStats(kind);
            // The kind is compared as well, so a lookup that answers with the row of another enemy
            // is noticed.
            Assert.Equal(kind, data.EnemyType);
            Assert.True(data.GetStats(isBoss: false, 1).GetAttackSpeed() > 0 && data.GetStats(isBoss: true, 1).GetAttackSpeed() > 0);
            Assert.True(data is { AttackDistance: > 1.3f, MoveSpeed: > 0 });
            var enemy = arena.SpawnEnemy(10, kind: kind);
            // Reads the attack from the spawned fighter and not from the table, so it covers the
            // animation side too.
            Assert.True(enemy.CharacterSpineBridge.GetTotalAttack() > 0, $"{kind} has no attack.");
            AssertBulletExists(data.Bullet);
            AssertPictureExists(data.Impact);
        }
    }

    [Fact]
    public void Every_hero_has_an_attack_and_its_assets()
    {
        var resources = Singleton.Of<LoadResourceService>();
        foreach (var hero in resources.LoadCsv<HeroConfigData>().GetAllHeroesDetails())
        {
            var attack = resources.LoadCsv<BattleConfigData>().GetHeroAttack(hero.Id)!;
            Assert.True(arena.SpawnHero(hero.Id).CharacterSpineBridge.GetTotalAttack() > 0);
            AssertBulletExists(attack.Bullet);
            AssertPictureExists(attack.Impact);
        }
    }

    [Fact]
    public void Campaign_stages_keep_growing_beyond_the_table()
    {
        var config = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>();
        // Each stage is compared with its successor, and the comparison is strict: a plateau
        // anywhere in 1000 steps fails. The message names the stage.
        var stage = CampaignConstant.FirstStage;
        for (var i = 0; i < 1000; i++)
        {
            var nextStage = CampaignHelper.GetNextCampaignLevel(stage);
            Assert.True(config.GetEnemySpawnData(nextStage).HealthStat > config.GetEnemySpawnData(stage).HealthStat, $"{nextStage}");
            Assert.True(config.GetEnemySpawnData(nextStage).AttackStat > config.GetEnemySpawnData(stage).AttackStat, $"{nextStage}");
            Assert.True(config.GetEnemyGoldDrop(nextStage) > config.GetEnemyGoldDrop(stage), $"{nextStage}");
            AssertPictureExists(config.GetSpawnConfigData(nextStage).Background);
            stage = nextStage;
        }

        // The maps repeat in the same order.
        Assert.Same(config.GetSpawnConfigData(10304), config.GetSpawnConfigData(100305));
    }

    private void AssertBulletExists(string bullet)
    {
        if (bullet.Length > 0)
        {
            // It is not enough that the template exists: what is made from it must also carry a
            // Bullet component.
            Assert.NotNull(arena.Game.Templates.Make(bullet)?.Get<Bullet>());
        }
    }

    /// <summary>
    /// The key doubles as the failure message, so a missing picture is named.
    /// </summary>
    private void AssertPictureExists(string key) => Assert.True(key.Length == 0 || arena.Game.Pictures.Has(key), key);
}
