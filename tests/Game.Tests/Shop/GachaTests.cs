using System.Text;
using Gacha;
using GachaChest;
using Notification;
using TimeManager;
using Tracking;
using Utils;

namespace Game.Tests.Shop;

public sealed class GachaTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly GachaService service;

    public GachaTests()
    {
        host.StartAsNewPlayer("en");
        service = PlayerService.GachaService;
        PlayerService.QuestService.CheatMainQuest(100);
    }

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(10)]
    public void Drawn_rarities_match_the_stated_chances(int level)
    {
        const int drawCount = 1_000_000;
        var rates = service.GachaConfigData.GetGachaRateConfig(level);
        var drawnCounts = new int[rates.RateRarityConfigs.Count];
        for (var i = 0; i < drawCount; i++)
        {
            drawnCounts[(int)rates.GetRarityGacha(host.Game.Random)]++;
        }

        foreach (var (rate, rarity) in rates.RateRarityConfigs)
        {
            // Allows a difference of five standard deviations.
            var expectedCount = rate / 100 * drawCount;
            Assert.InRange(
                drawnCounts[(int)rarity], expectedCount - (5 * Math.Sqrt(expectedCount)), expectedCount + (5 * Math.Sqrt(expectedCount)));
        }
    }

    [Fact]
    public void The_first_gear_makes_the_hero_much_stronger()
    {
        var (stats, gear) = (PlayerService.PlayerStatsService, PlayerService.GearService);
        var powerBefore = stats.GetPower().GetValueInDouble();
        PlayerService.MoneyService.AddMoney(MoneyType.gem, 300);

        service.GachaPremium(GachaType.gear);
        gear.Weapons.QuickEquip();
        gear.Armors.QuickEquip();

        Assert.True(stats.GetPower().GetValueInDouble() > 1.15 * powerBefore);
    }

    [Fact]
    public void Chances_add_up_to_100_percent_and_every_kind_has_items_of_each_rarity()
    {
        Assert.All(service.GachaConfigData.GetGachaRateConfigs(), static level =>
            Assert.Equal(100, level.RateRarityConfigs.Sum(static row => row.Rate), 0.001));
        foreach (var type in Enum.GetValues<GachaType>())
        {
            var items = service.GetKind(type).Items;
            Assert.All(Enum.GetValues<RarityEnum>().Where(static rarity => rarity != RarityEnum.none), rarity =>
            {
                var item = items.Draw(rarity, host.Game.Random);
                Assert.Equal(rarity, RarityService.GetRarity(item.ResourceType, item.ResourceId));
            });
        }
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(99, 1, 99)]
    [InlineData(100, 2, 0)]
    [InlineData(299, 2, 199)]
    [InlineData(24499, 9, 8999)]
    [InlineData(24500, 10, 0)]
    [InlineData(30000, 10, 5500)]
    public void Summons_raise_the_level(int summons, int level, int expectedExp)
    {
        Assert.Equal(level, service.GachaConfigData.GetLevelGacha(summons, out var expLeft));
        Assert.Equal(expectedExp, expLeft);
    }

    [Fact]
    public void A_batch_is_paid_and_counted_before_its_message_is_published()
    {
        var messages = new List<(GachaMessage, int, int)>();
        WorldMessenger.Sub<GachaMessage>(message =>
            messages.Add((message, service.GetNumberOfGacha(message.GachaType), service.GetPlayerGacha(message.GachaType).Level)));
        PlayerService.MoneyService.AddMoney(MoneyType.gem, 999);
        Assert.Equal(35, service.GachaPremium(GachaType.skill).Rewards.Count);
        Assert.Equal(35, service.GachaPremium(GachaType.skill).Rewards.Count);
        var lastBatch = service.GachaPremium(GachaType.skill).Rewards;

        // The last batch raises the level, but was still drawn on the old one, which has nothing epic.
        Assert.DoesNotContain(lastBatch, static item => RarityService.GetRarity(item.ResourceType, item.ResourceId) > RarityEnum.rare);
        Assert.Equal(
            [
                (new GachaMessage(GachaType.skill, 35), 35, 1),
                (new GachaMessage(GachaType.skill, 35), 70, 1),
                (new GachaMessage(GachaType.skill, 35), 105, 2),
            ],
            messages);
        Assert.Equal(105, PlayerService.SkillService.Skills.Table.Ids.Sum(PlayerService.SkillService.Skills.GetFragmentOwned));

        var refusedResult = service.GachaNormal(GachaType.skill);
        Assert.Equal((LogicCode.NOT_ENOUGH_RESOURCES, 0, 99, 105),
            (refusedResult.LogicCode, refusedResult.Rewards.Count, Gems, service.GetNumberOfGacha(GachaType.skill)));

        // On the highest level, more than a quarter of the items are epic or better.
        service.CheatLevelGacha(GachaType.skill, 10);
        PlayerService.MoneyService.AddMoney(MoneyType.gem, 300);
        Assert.Contains(
            service.GachaPremium(GachaType.skill).Rewards,
            static item => RarityService.GetRarity(item.ResourceType, item.ResourceId) > RarityEnum.rare);
    }

    [Fact]
    public void The_small_batch_completes_the_fourth_main_quest()
    {
        PlayerService.QuestService.CheatMainQuest(4);
        PlayerService.MoneyService.AddMoney(MoneyType.gem, 100);
        Assert.False(PlayerService.QuestService.IsCurrentMainQuestClaimable());
        service.GachaNormal(GachaType.gear);
        Assert.True(PlayerService.QuestService.IsCurrentMainQuestClaimable());
    }

    [Fact]
    public void Each_ad_summons_one_more_item_with_a_pause_and_a_daily_limit()
    {
        Assert.Equal(ShowNotificationType.ad, service.GetShowNotificationType());
        var itemCounts = Enumerable.Range(0, 27).Select(_ => service.GachaByAds(GachaType.pet).Count).ToArray();
        Assert.Equal([.. Enumerable.Range(10, 26), 35], itemCounts);
        Assert.Equal(LogicCode.REACH_MAX_NUMBER_WATCH_AD, Code());

        // If there are ads left for today, only the pause between two of them matters.
        service.GetPlayerGacha(GachaType.pet).Ads.WatchedCount = 0;
        host.Sleep(TimeSpan.FromMinutes(9));
        Assert.Equal(LogicCode.AD_IN_COUNT_DOWN, Code());
        host.Sleep(TimeSpan.FromMinutes(1.1));
        Assert.Equal(LogicCode.SUCCESS, Code());

        service.GachaByAds(GachaType.pet);
        Assert.Equal(LogicCode.REACH_MAX_NUMBER_WATCH_AD, Code());
        host.Sleep(TimeService.GetTimeRemainEndOfDay);
        host.RunSeconds(2);
        Assert.Equal((LogicCode.SUCCESS, 35), (Code(), service.GetNumberOfGachaAd(GachaType.pet)));

        int Code() => service.GetAds(GachaType.pet).CheckCanWatch().LogicCode;
    }

    [Fact]
    public void The_format_of_the_saved_data_is_unchanged()
    {
        service.CheatLevelGacha(GachaType.pet, 3);
        var savedText = Encoding.UTF8.GetString(SavedFields.Write(
            Singleton.Of<PlayerSaveLoadService>().GachaCollection.SnapshotFromDevice!, forDevice: false));
        Assert.Contains("""
            "gacha_map":{"pet":{"gacha_type":2,"level":3,"number_of_gacha":300,"watch_ad_number":0,"time_watch_ad":
            """, savedText);
    }

    [Fact]
    public void Opening_chests_gives_items_without_counting_summons()
    {
        var chests = new ResourceItem(ResourceType.gacha_chest, (int)GachaChestType.large, 2);
        var items = ResourceService.GetRewardConverted([chests]);
        Assert.Equal(70, items.Sum(static item => item.ResourceBigNumber.GetValueInInteger()));
        Assert.Equal(items.Count, items.DistinctBy(static item => (item.ResourceType, item.ResourceId)).Count());
        Assert.Equal(4, items.DistinctBy(static item => item.ResourceType).Count());
        Assert.All(Enum.GetValues<GachaType>(), type => Assert.Equal(0, service.GetNumberOfGacha(type)));
    }

    [Fact]
    public void Unknown_chests_are_kept_until_they_can_be_opened()
    {
        var unknownChest = new ResourceItem(ResourceType.gacha_chest, 77, 1);
        Assert.Equal([unknownChest], ResourceService.GetRewardConverted([unknownChest]));
        Assert.True(ResourceService.AddAll([unknownChest], EarnSource.mail, null, ResourceFromType.normal));
        Assert.Empty(Singleton.Of<GachaChestService>().OpenKnownChests().Rewards);

        // As if a newer version of the game knew this chest.
        var knownChest = unknownChest with { ResourceId = (int)GachaChestType.summon };
        service.AddUnknownChest(knownChest);
        var items = Singleton.Of<GachaChestService>().OpenKnownChests().Rewards;
        Assert.Equal(11, items.Sum(static item => item.ResourceBigNumber.GetValueInInteger()));
        Assert.Empty(Singleton.Of<GachaChestService>().OpenKnownChests().Rewards);
        Assert.Equal([unknownChest], service.TakeKnownChests(static _ => true));
    }
}
