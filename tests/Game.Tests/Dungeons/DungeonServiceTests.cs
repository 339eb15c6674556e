using Ads;
using AssetLoad;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Dungeon;
using Gameplay.Mode.Message;
using Notification;

namespace Game.Tests.Dungeons;

public sealed class DungeonServiceTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly DungeonService dungeons = PlayerService.DungeonService;
    private int clearCount;

    public DungeonServiceTests() => WorldMessenger.Sub<DungeonClearMessage>(() => clearCount++);

    private static MoneyService Money => PlayerService.MoneyService;

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_win_uses_a_key_gives_rewards_and_unlocks_the_next_level()
    {
        Assert.Equal([2, 2, 2, 2, 1], DungeonKind.All.Select(dungeon => dungeons.GetKeys(dungeon.Mode)));
        var reward = Assert.Single(dungeons.OnDungeonWin(GameplayMode.gem_dungeon, 1));
        Assert.Equal(reward.ResourceBigNumber, Money.GetMoney(MoneyType.gem));
        Assert.Equal((1, 2, 2), GetState());

        // Winning an old level again unlocks nothing.
        dungeons.SetSelectedDungeonLevel(GameplayMode.gem_dungeon, 1);
        dungeons.OnDungeonWin(GameplayMode.gem_dungeon, 1);
        Assert.Equal((0, 2, 1), GetState());
        dungeons.SetSelectedDungeonLevel(GameplayMode.gem_dungeon, 9);
        Assert.Equal((0, 2, 2), GetState());
        Assert.Equal(2, clearCount);

        (int Keys, int Level, int Selected) GetState() => (
            dungeons.GetKeys(GameplayMode.gem_dungeon), dungeons.GetCurrentDungeonLevel(GameplayMode.gem_dungeon),
            dungeons.GetSelectedDungeonLevel(GameplayMode.gem_dungeon));
    }

    [Theory]
    [InlineData(5, 10704)]
    [InlineData(9, 10901)]
    [InlineData(12, 10909)]
    [InlineData(15, 11007)]
    public void A_key_of_the_gold_dungeon_pays_more_than_the_campaign_in_the_same_time(int level, int usualStage)
    {
        var enemyGold = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>().GetEnemyGoldDrop(usualStage);
        Assert.True(dungeons.GetDungeonClearReward(GameplayMode.gold_dungeon, level)[0].ResourceBigNumber > enemyGold * 100);
    }

    [Fact]
    public void The_trait_dungeon_rewards_the_reached_level_and_keeps_the_highest()
    {
        Assert.False(dungeons.IsPlayedTraitDungeon());
        Assert.Equal([31, 2, 3], dungeons.OnDungeonTraitFinish(55).Select(static item => item.ResourceBigNumber.GetValueInInteger()));
        Assert.Equal([28, 2, 3], dungeons.OnDungeonTraitFinish(40).Select(static item => item.ResourceBigNumber.GetValueInInteger()));
        Assert.Equal(55, dungeons.GetCurrentDungeonLevel(GameplayMode.trait_dungeon));
        Assert.True(dungeons.IsPlayedTraitDungeon());
    }

    [Theory]
    [InlineData(false, 3, 1)]
    [InlineData(true, 3, 3)]
    [InlineData(true, 9, 3)]
    public void A_sweep_is_limited_by_keys_and_ads(bool hasNoAds, int requestedSweeps, int expectedSweeps)
    {
        dungeons.OnDungeonWin(GameplayMode.relic_dungeon, 1);
        dungeons.SetSelectedDungeonLevel(GameplayMode.relic_dungeon, 1);
        if (hasNoAds)
        {
            Singleton.Of<AdsService>().OnAddNewRemoveAd(-1);
        }

        clearCount = 0;
        var firstSweep = dungeons.OnDungeonSweep(GameplayMode.relic_dungeon, requestedSweeps);
        Assert.Empty(host.Wait(dungeons.OnDungeonSweep(GameplayMode.relic_dungeon, 1)));
        var reward = Assert.Single(host.Wait(firstSweep));
        Assert.Equal(expectedSweeps, clearCount);
        Assert.Equal(105 * expectedSweeps, reward.ResourceBigNumber.GetValueInInteger());
        Assert.Equal(2, dungeons.GetCurrentDungeonLevel(GameplayMode.relic_dungeon));
    }

    [Fact]
    public void A_new_day_refills_keys_and_ads()
    {
        Money.SetMoney(MoneyType.dungeon_gold_key, BigNumber.Zero);
        Money.AddMoney(MoneyType.dungeon_gem_key, 3);
        Assert.Equal(ShowNotificationType.ad, dungeons.GetDungeonNotification(GameplayMode.gold_dungeon));
        for (var i = 0; i < 2; i++)
        {
            dungeons.GetAds(GameplayMode.gold_dungeon).CountWatchedAd();
        }

        Assert.Equal(ShowNotificationType.none, dungeons.GetDungeonNotification(GameplayMode.gold_dungeon));
        host.Now += dungeons.GetRemainTimeToRefreshTime();
        host.RunSeconds(3);
        Assert.Equal((2, 5, 2), (
            dungeons.GetKeys(GameplayMode.gold_dungeon), dungeons.GetKeys(GameplayMode.gem_dungeon),
            dungeons.GetAds(GameplayMode.gold_dungeon).AdsLeft));
    }

    [Fact]
    public void Enemies_and_rewards_keep_growing_beyond_the_tables()
    {
        var config = dungeons.Config;
        Assert.Equal(486, GetRewardAmount(GameplayMode.gem_dungeon, 152));
        Assert.Equal(100, GetRewardAmount(GameplayMode.trait_dungeon, 402));
        Assert.Equal(101, GetRewardAmount(GameplayMode.trait_dungeon, 405));
        Assert.Equal(2, config.GetRewards(GameplayMode.trait_dungeon, 405)[1].ResourceBigNumber.GetValueInInteger());
        Assert.Empty(config.GetRewards(GameplayMode.ring_dungeon, 1));
        var (lastRow, laterRow) = (
            config.GetEnemies(GameplayMode.relic_dungeon, 150)[1], config.GetEnemies(GameplayMode.relic_dungeon, 152)[1]);
        Assert.True(laterRow.Enemy.IsBoss);
        Assert.Equal(1.125 * 1.125, laterRow.Enemy.HealthStat / lastRow.Enemy.HealthStat, 0.001);

        int GetRewardAmount(GameplayMode mode, int level) => config.GetRewards(mode, level)[0].ResourceBigNumber.GetValueInInteger();
    }
}
