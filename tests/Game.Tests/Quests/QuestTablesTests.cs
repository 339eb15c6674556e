using AssetLoad;
using Character;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Dungeon;
using Mail;
using Player;
using Quest;
using QuestBase;
using UnlockFeature;

namespace Game.Tests.Quests;

/// <summary>Checks the tables of the main quests and the daily quests, and the quests that unlock features.</summary>
public sealed class QuestTablesTests : IDisposable
{
    private static readonly QuestData StageQuest = new(QuestType.clear_mode, QuestTarget.campaign, 0, 1);

    private readonly TestHost device = new();
    private readonly UnlockFeatureConfigData unlockConfig;
    private readonly IReadOnlyList<QuestDataConfig> mainQuests;

    public QuestTablesTests()
    {
        unlockConfig = Singleton.Of<LoadResourceService>().LoadCsv<UnlockFeatureConfigData>();
        mainQuests = Singleton.Of<LoadResourceService>().LoadCsv<MainQuestDataConfig>().Quests;
    }

    public static TheoryData<string> Languages => ["en", "vi", "zh-Hans", "zh-Hant"];

    private static IEnumerable<QuestDataConfig> DailyQuests =>
        Singleton.Of<LoadResourceService>().LoadCsv<DailyQuestDataConfig>().GetAllDailyQuestData();

    public void Dispose() => device.Dispose();

    [Fact]
    public void Each_quest_only_needs_features_that_are_unlocked_by_then()
    {
        Assert.All(mainQuests, quest => Assert.InRange(FindLastUnlockQuest(quest), 0, quest.Id));
        Assert.All(DailyQuests, quest => Assert.InRange(FindLastUnlockQuest(quest), 0, FindUnlockQuest(FeatureType.daily_quest)));
        Assert.All(DailyQuests.Where(static quest => quest.QuestData.QuestType == QuestType.complete),
            static quest => Assert.InRange(quest.QuestData.RequireNumber, 1, DailyQuests.Count() - 1));
        Assert.DoesNotContain(mainQuests, static quest =>
            quest.QuestData.QuestType is QuestType.watch_ad or QuestType.daily_login or QuestType.weekly_login ||
            quest.QuestData is { QuestTarget: QuestTarget.dungeon_ring, QuestType: not QuestType.try_any_mode });
    }

    /// <summary>
    /// Players get one ring key a day, and may use it as soon as the dungeon opens. A later quest would then have to wait
    /// for the next day.
    /// </summary>
    [Fact]
    public void The_ring_dungeon_opens_with_the_first_quest_in_it() => Assert.Equal(
        FindUnlockQuest(FeatureType.ring_dungeon),
        mainQuests.First(static quest => quest.QuestData.QuestTarget == QuestTarget.dungeon_ring).Id);

    /// <summary>There is a limited number of things to find, research or enhance. No quest may require more than that.</summary>
    [Fact]
    public void No_quest_requires_more_than_the_player_can_reach()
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
        Assert.All(mainQuests.Concat(DailyQuests).Select(static quest => quest.QuestData).Where(IsLimited), quest =>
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
    public void Main_quests_require_stages_in_ascending_order()
    {
        var stages = mainQuests.Select(static quest => quest.QuestData).Where(static quest => quest with { TargetId = 0 } == StageQuest)
            .Select(static quest => quest.TargetId).ToArray();
        Assert.All(stages, static stage => Assert.True(CampaignHelper.IsStage(stage)));
        Assert.Equal(stages.Distinct().Order(), stages);
        Assert.Equal(stages[^1], mainQuests[^1].QuestData.TargetId);
    }

    [Fact]
    public void Bosses_write_letters_only_after_another_defeat()
    {
        var campaign = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>();

        // The last letter is an invitation.
        var letters = Singleton.Of<LoadResourceService>().LoadCsv<MailConfigData>().QuestMails
            .OrderBy(static letter => letter.QuestId).SkipLast(1);
        Assert.All(letters.GroupBy(static letter => letter.Sender), sender =>
        {
            var nextStage = CampaignConstant.FirstStage;
            foreach (var letter in sender)
            {
                var passedStage = mainQuests.Last(quest => quest.Id <= letter.QuestId && quest.QuestData with { TargetId = 0 } == StageQuest)
                    .QuestData.TargetId;
                Assert.Contains(
                    Enumerable.Range(nextStage, passedStage - nextStage + 1).Where(CampaignHelper.IsStage),
                    stage => CampaignHelper.IsEndOfMap(stage) && campaign.GetSpawnConfigData(stage).BossType == sender.Key);
                nextStage = passedStage + 1;
            }
        });
    }

    [Fact]
    public void Repeated_main_quests_require_growing_numbers()
    {
        var repeatedQuests = mainQuests.Select(static quest => quest.QuestData).Where(static quest =>
            quest.QuestType is QuestType.enhance or QuestType.summon || quest.QuestTarget == QuestTarget.research);
        Assert.All(repeatedQuests.GroupBy(static quest => quest with { RequireNumber = 0 }), static group =>
        {
            var numbers = group.Select(static quest => quest.RequireNumber).ToArray();
            Assert.Equal(numbers.Distinct().Order(), numbers);
        });
    }

    /// <summary>
    /// The player may just have used up the keys and tickets of the day. As long as quests open features, each quest pays
    /// those that the next one needs. Later quests may take until the next day.
    /// </summary>
    [Fact]
    public void No_quest_that_leads_to_a_feature_waits_for_new_keys()
    {
        var lastUnlockQuest = unlockConfig.Rows.SelectMany(static row => row.Conditions)
            .Where(condition => condition.UnlockCondition == UnlockConditionType.quest && condition.ConditionValue <= mainQuests.Count)
            .Max(static condition => condition.ConditionValue);
        Assert.All(mainQuests.Take(lastUnlockQuest).Where(quest => FindLastUnlockQuest(quest) < quest.Id), quest =>
        {
            Assert.NotEqual(QuestType.obtain_idle_reward, quest.QuestData.QuestType);
            if (FindDailyCurrency(quest.QuestData) is { } currency)
            {
                Assert.Contains(mainQuests[quest.Id - 2].Rewards, reward =>
                    reward.ResourceType == ResourceType.money && reward.ResourceId == (int)currency &&
                    reward.ResourceBigNumber.GetValueInInteger() >= quest.QuestData.RequireNumber);
            }
        });
    }

    /// <summary>
    /// The hero only fights while the game is open. Players who come for ten minutes a day also have dungeons to clear, and
    /// defeat about 60 enemies of the campaign a day.
    /// </summary>
    [Fact]
    public void Short_visits_defeat_the_enemies_of_a_main_quest_within_four_days() => Assert.All(
        mainQuests.Select(static quest => quest.QuestData).Where(static quest => quest.QuestTarget == QuestTarget.enemy_campaign),
        static quest => Assert.InRange(quest.RequireNumber, 1, 4 * 60));

    /// <summary>
    /// Each win takes a key and unlocks only the next level of a dungeon. Players who leave out the dungeons, or only sweep
    /// them, have reached no higher levels than earlier quests asked for.
    /// </summary>
    [Fact]
    public void The_free_keys_of_a_week_suffice_for_each_main_quest_in_a_dungeon()
    {
        var levels = DungeonKind.All.ToDictionary(static kind => kind.Mode, static _ => 1);
        foreach (var quest in mainQuests.Select(static quest => quest.QuestData))
        {
            var mode = quest.QuestTarget.ToGameplayMode();
            if (quest.QuestType == QuestType.clear_mode && mode is not (GameplayMode.campaign or GameplayMode.trait_dungeon))
            {
                Assert.InRange(quest.TargetId - levels[mode], 0, CountWeeklyKeys(mode));
                levels[mode] = quest.TargetId;
            }
            else if (quest is { QuestType: QuestType.use_currency, TargetId: (int)MoneyType.relic })
            {
                const GameplayMode Source = GameplayMode.relic_dungeon;
                var urnsPerKey = PlayerService.DungeonService.GetDungeonClearReward(Source, levels[Source])[0].ResourceBigNumber;
                Assert.InRange(quest.RequireNumber, 1, CountWeeklyKeys(Source) * urnsPerKey.GetValueInInteger());
            }
        }

        static int CountWeeklyKeys(GameplayMode mode) => 7 * DungeonKind.Of(mode).KeysPerDay;
    }

    /// <summary>
    /// A land holds the soul of two hours, and new lands open once enough soul was collected. Players may leave the lands
    /// alone until a quest asks for one, and then come once a day.
    /// </summary>
    [Fact]
    public void Short_visits_raise_the_land_of_a_main_quest_within_a_week()
    {
        var (heroes, lands) = (PlayerService.HeroService, PlayerService.WorldLandService);
        int[] freeHeroes =
            [.. heroes.HeroConfigData.GetAllHeroesDetails().Where(static hero => !NeedsPurchase(hero)).Select(static hero => hero.Id)];
        Array.ForEach(freeHeroes, hero => heroes.OnEarnNewHero(hero));
        foreach (var quest in mainQuests.Select(static quest => quest.QuestData).Where(static quest =>
            quest.QuestType == QuestType.world_land_level_reach))
        {
            for (var day = 1; (lands.GetPlayerLand(quest.TargetId)?.Level ?? 0) < quest.RequireNumber; day++)
            {
                Assert.True(day <= 7, $"Land {quest.TargetId} doesn't reach level {quest.RequireNumber} within a week.");
                for (var land = 1; land <= lands.GetNewestLand(); land++)
                {
                    lands.OnBindingHeroToLand(freeHeroes[land - 1], land);
                }

                device.Sleep(TimeSpan.FromDays(1));
                lands.CalculateAddIdleSoulReward();
                lands.OnClaimIdleRewardAll();
                while (lands.OnEnhanceLand(Math.Min(quest.TargetId, lands.GetNewestLand())).LogicCode == LogicCode.SUCCESS)
                {
                }
            }
        }
    }

    /// <summary>
    /// A research takes longer than a short visit. Players who come once a day begin one each time, some of them only when a
    /// quest asks for it.
    /// </summary>
    [Fact]
    public void Short_visits_finish_the_researches_of_a_main_quest_within_a_week()
    {
        var researches = mainQuests.Select(static quest => quest.QuestData).Where(static quest => quest.QuestTarget == QuestTarget.research)
            .Select(static quest => quest.RequireNumber).ToArray();
        Assert.All(researches.Prepend(0).Zip(researches), static step => Assert.InRange(step.Second - step.First, 1, 7));
    }

    [Fact]
    public void Every_quest_reward_has_a_picture_and_can_be_given() => Assert.All(
        mainQuests.Concat(DailyQuests).SelectMany(static quest => quest.Rewards),
        static reward =>
        {
            Assert.True(ResourceService.CanAdd(reward));
            var picture = ResourceKinds.Find(reward.ResourceType, reward.ResourceId)!.PictureKey(reward.ResourceId);
            Assert.True(Engine.Game.Current.Pictures.Has(picture), picture);
        });

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_quest_has_a_description_in_each_language(string language)
    {
        device.Wait(LocalizeService.Initialize());
        LocalizeService.SelectLocalize(new Locale(language));
        var record = new PlayerQuestBase();
        Assert.All(mainQuests.Concat(DailyQuests), quest =>
        {
            QuestHelper.Bind(record, quest.QuestData, null);
            Assert.DoesNotMatch("^#|^$|[{}]", record.BaseQuest!.GetDescription(showProgress: true, getInEnglish: false));
        });
    }

    [Fact]
    public void Features_unlock_in_the_order_of_their_table_and_are_announced_one_at_a_time()
    {
        var featureUnlocks = unlockConfig.Rows
            .Where(static row => row.Conditions is [{ UnlockCondition: UnlockConditionType.quest }])
            .Select(static row => (Quest: row.Conditions[0].ConditionValue, IsAnnounced: row.IsPresented))
            .ToArray();
        Assert.Equal(featureUnlocks.Select(static row => row.Quest).Order(), featureUnlocks.Select(static row => row.Quest));

        // Features that must never unlock require a quest that does not exist.
        Assert.DoesNotContain(featureUnlocks, row => row.Quest > 150 && row.Quest <= mainQuests.Count);
        var announcedQuests = featureUnlocks.Where(static row => row.IsAnnounced).Select(static row => row.Quest).ToArray();
        Assert.Equal(announcedQuests.Distinct(), announcedQuests);
        Assert.All(unlockConfig.Rows, row => Assert.True(Engine.Game.Current.Pictures.Has(row.Icon), row.Icon));
    }

    private static bool NeedsPurchase(HeroDetailConfigCsv hero) => hero.UnlockCondition is
        HeroUnlockConditionType.first_purchase or HeroUnlockConditionType.shop_bundle or HeroUnlockConditionType.battle_pass;

    private static bool IsLimited(QuestData quest) =>
        quest.QuestType is QuestType.enhance or QuestType.world_land_level_reach ||
        quest.QuestTarget is QuestTarget.relic or QuestTarget.research ||
        quest is { QuestType: QuestType.use_currency, TargetId: (int)MoneyType.relic };

    // Returns the currency that a quest uses up, if the player only gets a little of it each day.
    private static MoneyType? FindDailyCurrency(QuestData quest) => quest switch
    {
        { QuestType: QuestType.clear_any_mode or QuestType.try_any_mode } =>
            DungeonKind.All.FirstOrDefault(kind => kind.Mode == quest.QuestTarget.ToGameplayMode())?.Key,
        { QuestType: QuestType.use_currency } when (MoneyType)quest.TargetId is
            MoneyType.zodiac_ticket or MoneyType.mini_game_torch => (MoneyType)quest.TargetId,
        _ => null,
    };

    private int FindLastUnlockQuest(QuestDataConfig quest) =>
        QuestFeatures.Find(quest.QuestData).Select(FindUnlockQuest).DefaultIfEmpty().Max();

    private int FindUnlockQuest(FeatureType feature) =>
        unlockConfig.TryGetUnlockFeatureData(feature, out var row) ? row.Conditions.Max(static condition => condition.ConditionValue) : 0;
}
