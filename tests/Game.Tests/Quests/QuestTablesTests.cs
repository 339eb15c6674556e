using AssetLoad;
using Character;
using Gameplay.Campaign;
using Player;
using Quest;
using QuestBase;
using UnlockFeature;

namespace Game.Tests.Quests;

/// <summary>Checks that each quest of the tables can be done when it comes.</summary>
public sealed class QuestTablesTests : IDisposable
{
    private static readonly QuestData Passed = new(QuestType.clear_mode, QuestTarget.campaign, 0, 1);

    private readonly Stage device = new();
    private readonly UnlockFeatureConfigData gates;
    private readonly IReadOnlyList<QuestDataConfig> chain;

    public QuestTablesTests()
    {
        gates = Singleton.Of<LoadResourceService>().LoadCsv<UnlockFeatureConfigData>();
        chain = Singleton.Of<LoadResourceService>().LoadCsv<MainQuestDataConfig>().Quests;
    }

    public static TheoryData<string> Languages => ["en", "vi", "zh-Hans", "zh-Hant"];

    private static IEnumerable<QuestDataConfig> Daily =>
        Singleton.Of<LoadResourceService>().LoadCsv<DailyQuestDataConfig>().GetAllDailyQuestData();

    public void Dispose() => device.Dispose();

    [Fact]
    public void Each_quest_is_possible_with_what_is_open_by_then()
    {
        Assert.All(chain, quest => Assert.InRange(LastGateOf(quest), 0, quest.Id));
        Assert.All(Daily, quest => Assert.InRange(LastGateOf(quest), 0, GateOf(FeatureType.daily_quest)));
        Assert.All(Daily.Where(static quest => quest.QuestData.QuestType == QuestType.complete),
            static quest => Assert.InRange(quest.QuestData.RequireNumber, 1, Daily.Count() - 1));
        Assert.DoesNotContain(chain, static quest =>
            quest.QuestData.QuestType is QuestType.watch_ad or QuestType.daily_login or QuestType.weekly_login ||
            quest.QuestData is { QuestTarget: QuestTarget.dungeon_ring, QuestType: not QuestType.try_any_mode });
    }

    /// <summary>Things to find, learn or raise run out one day. No quest may ask for more than there is.</summary>
    [Fact]
    public void Whoever_has_everything_has_done_all_that_comes_to_an_end()
    {
        PlayerService.RelicService.CheatFindAll();
        PlayerService.RelicService.Relics.CheatLevel(100);
        PlayerService.AlchemyService.CheatLearn(int.MaxValue);
        PlayerService.WorldLandService.CheatUnlockAllLand();
        var heroes = PlayerService.HeroService;
        foreach (var hero in heroes.HeroConfigData.GetAllHeroesDetails().Where(static hero => !NeedsPurchase(hero)))
        {
            heroes.OnEarnNewHero(hero.Id);
            heroes.CheatLevelHero(hero.Id, HeroConstant.HERO_LEVEL_MAX);
        }

        var record = new PlayerQuestBase();
        Assert.All(chain.Concat(Daily).Select(static quest => quest.QuestData).Where(ComesToAnEnd), quest =>
        {
            if (quest.QuestTarget == QuestTarget.stat)
            {
                // Levels beyond the last one are refused, and the quest is not done then.
                PlayerService.PlayerStatsService.CheatStatLevel((StatType)quest.TargetId, quest.RequireNumber);
            }

            record.InitData(1, 0, QuestState.doing);
            QuestHelper.Bind(record, quest, null);
            Assert.Equal(QuestState.done_not_claim, record.QuestState);
        });
    }

    [Fact]
    public void Each_stage_that_is_asked_for_lies_farther_down_the_road()
    {
        var stages = chain.Select(static quest => quest.QuestData).Where(static quest => quest with { TargetId = 0 } == Passed)
            .Select(static quest => quest.TargetId).ToArray();
        Assert.All(stages, static stage => Assert.True(CampaignHelper.IsStage(stage)));
        Assert.Equal(stages.Distinct().Order(), stages);
        Assert.Equal(stages[^1], chain[^1].QuestData.TargetId);
    }

    [Fact]
    public void What_is_asked_for_again_is_more_than_before()
    {
        var asked = chain.Select(static quest => quest.QuestData).Where(static quest =>
            quest.QuestType is QuestType.enhance or QuestType.summon || quest.QuestTarget == QuestTarget.research);
        Assert.All(asked.GroupBy(static quest => quest with { RequireNumber = 0 }), static same =>
        {
            var numbers = same.Select(static quest => quest.RequireNumber).ToArray();
            Assert.Equal(numbers.Distinct().Order(), numbers);
        });
    }

    [Fact]
    public void Every_reward_has_a_picture_and_somebody_who_takes_it() => Assert.All(
        chain.Concat(Daily).SelectMany(static quest => quest.Rewards),
        static reward =>
        {
            Assert.True(ResourceService.CanAdd(reward));
            var picture = ResourceKinds.Find(reward.ResourceType, reward.ResourceId)!.Picture(reward.ResourceId);
            Assert.True(Engine.Game.Current.Pictures.Has(picture), picture);
        });

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_quest_says_what_to_do(string language)
    {
        device.Wait(LocalizeService.Initialize());
        LocalizeService.SelectLocalize(new Locale(language));
        var record = new PlayerQuestBase();
        Assert.All(chain.Concat(Daily), quest =>
        {
            QuestHelper.Bind(record, quest.QuestData, null);
            Assert.DoesNotMatch("^#|^$|[{}]", record.BaseQuest!.GetDescription(showProgress: true, getInEnglish: false));
        });
    }

    [Fact]
    public void Features_open_in_the_order_of_the_table_and_one_news_at_a_time()
    {
        var byQuest = gates.Rows
            .Where(static row => row.Conditions is [{ UnlockCondition: UnlockConditionType.quest }])
            .Select(static row => (Quest: row.Conditions[0].ConditionValue, IsNews: row.UnlockedContent))
            .ToArray();
        Assert.Equal(byQuest.Select(static row => row.Quest).Order(), byQuest.Select(static row => row.Quest));

        // Features that are never to open wait for a quest that does not exist.
        Assert.DoesNotContain(byQuest, row => row.Quest > 100 && row.Quest <= chain.Count);
        var news = byQuest.Where(static row => row.IsNews).Select(static row => row.Quest).ToArray();
        Assert.Equal(news.Distinct(), news);
        Assert.All(gates.Rows, row => Assert.True(Engine.Game.Current.Pictures.Has(row.Icon), row.Icon));
    }

    private static bool NeedsPurchase(HeroDetailConfigCsv hero) => hero.UnlockCondition is
        HeroUnlockConditionType.first_purchase or HeroUnlockConditionType.shop_bundle or HeroUnlockConditionType.battle_pass;

    private static bool ComesToAnEnd(QuestData quest) =>
        quest.QuestType is QuestType.enhance or QuestType.world_land_level_reach ||
        quest.QuestTarget is QuestTarget.relic or QuestTarget.research ||
        quest is { QuestType: QuestType.use_currency, TargetId: (int)MoneyType.relic };

    private int LastGateOf(QuestDataConfig quest) =>
        QuestFeatures.Find(quest.QuestData).Select(GateOf).DefaultIfEmpty().Max();

    private int GateOf(FeatureType feature) =>
        gates.TryGetUnlockFeatureData(feature, out var row) ? row.Conditions.Max(static condition => condition.ConditionValue) : 0;
}
