using AssetLoad;
using Enemy;
using Gameplay.Campaign;

namespace Game.Tests.Campaign;

public sealed class StageTableTests : IDisposable
{
    private readonly Stage device = new();

    private static CampaignConfigData Table => Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>();

    public void Dispose() => device.Dispose();

    [Fact]
    public void Each_stage_is_harder_and_pays_more_than_the_one_before()
    {
        for (var (stage, next) = (10101, 10102); stage < 50101; (stage, next) = (next, CampaignHelper.GetNextCampaignLevel(next)))
        {
            var (here, there) = (Table.GetEnemySpawnData(stage), Table.GetEnemySpawnData(next));
            Assert.True(there.HealthStat > here.HealthStat && there.AttackStat > here.AttackStat, $"{next} is no harder.");
            Assert.True(Table.GetEnemyGoldDrop(next) > Table.GetEnemyGoldDrop(stage), $"{next} pays no more.");
            Assert.True(Table.GetBossSpawnData(next).HealthStat > there.HealthStat);
        }
    }

    [Theory]
    [InlineData(10110, "backgrounds/bg11", EnemyType.b1)]
    [InlineData(20101, "backgrounds/bg11", EnemyType.e2)]
    [InlineData(21010, "backgrounds/bg2", EnemyType.b8)]
    [InlineData(990310, "backgrounds/bg9", EnemyType.b2)]
    public void After_the_last_land_the_first_follows_again(int stage, string background, EnemyType boss)
    {
        Assert.Equal(background, Table.GetSpawnConfigData(stage).Background);
        Assert.Equal(boss, Table.GetBossSpawnData(stage).Enemies.Single());
    }

    [Fact]
    public void However_far_the_road_leads_its_numbers_stay_numbers()
    {
        var most = new BigNumber(UnitType.ZZ, 999.99);
        Assert.True(Table.GetBossSpawnData(2_000_010_101).HealthStat <= most);
        Assert.True(Table.GetEnemyGoldDrop(2_000_010_101) <= most);
        Assert.True(Table.GetEnemyGoldDrop(2_000_010_101) > Table.GetEnemyGoldDrop(310101));
    }
}
