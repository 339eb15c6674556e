using AssetLoad;
using Enemy;
using Gameplay.Campaign;

namespace Game.Tests.Campaign;

public sealed class StageTableTests : IDisposable
{
    private readonly TestHost host = new();

    private static CampaignConfigData Table => Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Each_stage_has_stronger_enemies_and_more_gold_than_the_previous_one()
    {
        for (var (stage, next) = (10101, 10102); stage < 50101; (stage, next) = (next, CampaignHelper.GetNextCampaignLevel(next)))
        {
            var (wave, nextWave) = (Table.GetEnemySpawnData(stage), Table.GetEnemySpawnData(next));
            Assert.True(nextWave.HealthStat > wave.HealthStat && nextWave.AttackStat > wave.AttackStat, $"{next} isn't harder.");
            Assert.True(Table.GetEnemyGoldDrop(next) > Table.GetEnemyGoldDrop(stage), $"{next} doesn't give more gold.");
            Assert.True(Table.GetBossSpawnData(next).HealthStat > nextWave.HealthStat);
        }
    }

    [Theory]
    [InlineData(10110, "backgrounds/bg11", EnemyType.b1)]
    [InlineData(20101, "backgrounds/bg11", EnemyType.e2)]
    [InlineData(21010, "backgrounds/bg2", EnemyType.b8)]
    [InlineData(990310, "backgrounds/bg9", EnemyType.b2)]
    public void After_the_last_map_the_first_one_follows(int stage, string background, EnemyType boss)
    {
        Assert.Equal(background, Table.GetSpawnConfigData(stage).Background);
        Assert.Equal(boss, Table.GetBossSpawnData(stage).Enemies.Single());
    }

    [Fact]
    public void Numbers_of_very_high_stages_stay_within_their_limit()
    {
        var maxNumber = new BigNumber(UnitType.ZZ, 999.99);
        Assert.True(Table.GetBossSpawnData(2_000_010_101).HealthStat <= maxNumber);
        Assert.True(Table.GetEnemyGoldDrop(2_000_010_101) <= maxNumber);
        Assert.True(Table.GetEnemyGoldDrop(2_000_010_101) > Table.GetEnemyGoldDrop(310101));
    }
}
