using Ads.Message;
using Booster.Message;
using Character;
using Character.Message;
using Effect;
using Gacha;
using Gameplay;
using Gameplay.Message;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using IdleReward.Message;
using PubSub.Scope;
using Quest.Message;
using QuestBase;
using Relic.Message;
using Research.Message;
using Ring.Message;

namespace Game.Tests.Quests;

/// <summary>Tests what counts for each type of quest, and what does not.</summary>
public sealed class QuestConditionTests : IDisposable
{
    private static readonly Dictionary<string, (QuestData Quest, Action Act, int Progress)> Cases = new()
    {
        ["raise the stat"] = (
            MakeQuest(QuestType.enhance, QuestTarget.stat, (int)StatType.health), RaiseStat(StatType.health, 4), 4),
        ["raise another stat"] = (
            MakeQuest(QuestType.enhance, QuestTarget.stat, (int)StatType.health), RaiseStat(StatType.attack, 4), 1),
        ["enhance a ring"] = (MakeQuest(QuestType.enhance, QuestTarget.ring), Pub<RingEnhanceMessage>(), 1),
        ["enhance a relic"] = (MakeQuest(QuestType.enhance, QuestTarget.relic), Pub<RelicEnhanceMessage>(), 1),
        ["enter the dungeon"] = (
            MakeQuest(QuestType.try_any_mode, QuestTarget.dungeon_relic), Pub(new EnterGameMode(GameplayMode.relic_dungeon)), 1),
        ["enter another dungeon"] = (
            MakeQuest(QuestType.try_any_mode, QuestTarget.dungeon_relic), Pub(new EnterGameMode(GameplayMode.gem_dungeon)), 0),
        ["reach the stage"] = (MakeQuest(QuestType.try_any_mode, QuestTarget.campaign, 10104), ReachStage(10104), 1),
        ["reach the stage to clear"] = (MakeQuest(QuestType.clear_mode, QuestTarget.campaign, 10104), ReachStage(10104), 0),
        ["clear the stage"] = (MakeQuest(QuestType.clear_mode, QuestTarget.campaign, 10104), ReachStage(10105), 1),
        ["the ring dungeon has no levels"] = (
            MakeQuest(QuestType.clear_mode, QuestTarget.dungeon_ring), Pub(new DungeonClearMessage(GameplayMode.ring_dungeon)), 0),
        ["win a wave"] = (
            MakeQuest(QuestType.clear_any_mode, QuestTarget.campaign),
            Pub<CampaignScope, CampaignWinMessage>(new CampaignWinMessage(WinType.Loop)), 1),
        ["win the dungeon"] = (
            MakeQuest(QuestType.clear_any_mode, QuestTarget.dungeon_gold), Pub(new DungeonClearMessage(GameplayMode.gold_dungeon)), 1),
        ["win another dungeon"] = (
            MakeQuest(QuestType.clear_any_mode, QuestTarget.dungeon_gold), Pub(new DungeonClearMessage(GameplayMode.gem_dungeon)), 0),
        ["defeat an enemy"] = (MakeQuest(QuestType.defeat_enemy, QuestTarget.enemy_campaign), Pub<EnemyCampaignDieMessage>(), 1),
        ["summon the kind"] = (MakeQuest(QuestType.summon, QuestTarget.pet), Pub(new GachaMessage(GachaType.pet, 11)), 11),
        ["summon another kind"] = (
            MakeQuest(QuestType.summon_event, QuestTarget.pet), Pub(new GachaMessage(GachaType.gear, 11)), 0),
        ["summon anything"] = (MakeQuest(QuestType.summon_event), Pub(new GachaMessage(GachaType.gear, 11)), 11),
        ["watch an ad"] = (MakeQuest(QuestType.watch_ad), Pub(new WatchAdSucceed("daily_quest")), 1),
        ["watch the chest's ad"] = (
            MakeQuest(QuestType.watch_ad, QuestTarget.movable_ad), Pub(new WatchAdSucceed("moving_ad")), 1),
        ["watch another ad"] = (
            MakeQuest(QuestType.watch_ad, QuestTarget.movable_ad), Pub(new WatchAdSucceed("daily_quest")), 0),
        ["finish a research"] = (
            MakeQuest(QuestType.complete, QuestTarget.research), Pub(new ResearchBuffLearned(EffectType.stat_change)), 1),
        ["claim daily quests"] = (MakeQuest(QuestType.complete, QuestTarget.daily_quest), Pub(new ClaimDailyQuest(2)), 2),
        ["earn the currency"] = (
            MakeQuest(QuestType.earn_currency, QuestTarget.money, (int)MoneyType.ore), Earn(MoneyType.ore, 7), 7),
        ["earn another currency"] = (
            MakeQuest(QuestType.earn_currency, QuestTarget.money, (int)MoneyType.ore), Earn(MoneyType.gem, 7), 0),
        ["find a relic"] = (MakeQuest(QuestType.earn_currency, QuestTarget.relic), Pub<RelicUnlockMessage>(), 1),
        ["spend the currency"] = (
            MakeQuest(QuestType.use_currency, QuestTarget.money, (int)MoneyType.gem), Spend(MoneyType.gem, 5), 5),
        ["collect the idle reward"] = (MakeQuest(QuestType.obtain_idle_reward), Pub<IdleRewardObtain>(), 1),
        ["receive a booster"] = (MakeQuest(QuestType.receive_booster), Pub<BoosterReceive>(), 1),
        ["dismantle a ring"] = (MakeQuest(QuestType.dismantle_item, QuestTarget.ring), Pub<RingDismantle>(), 1),
        ["raise the land"] = (MakeQuest(QuestType.world_land_level_reach, QuestTarget.none, 1), RaiseLand, 1),
        ["raise another land"] = (MakeQuest(QuestType.world_land_level_reach, QuestTarget.none, 2), RaiseLand, 0),
        ["log in this week"] = (MakeQuest(QuestType.weekly_login), static () => { }, 50),
        ["log in today"] = (MakeQuest(QuestType.daily_login), static () => { }, 0),
    };

    private readonly TestHost device = new();
    private readonly PlayerQuestBase record = new() { QuestId = 7, QuestState = QuestState.doing };
    private int updateCount;

    public static TheoryData<string> CaseNames => [.. Cases.Keys];

    public void Dispose() => device.Dispose();

    [Theory]
    [MemberData(nameof(CaseNames))]
    public void Each_quest_counts_only_its_own_task(string name)
    {
        var (quest, act, progress) = Cases[name];
        Bind(quest);
        act();
        Assert.Equal(progress, record.QuestProgress);

        // A record that starts anew must no longer count for the old quest.
        record.InitData(7, 0, QuestState.done);
        act();
        Assert.Equal(0, record.QuestProgress);
    }

    [Fact]
    public void Every_type_of_quest_has_a_case() => Assert.Equal(
        Enum.GetValues<QuestType>().Order(),
        Cases.Values.Select(static entry => entry.Quest.QuestType).Distinct().Order());

    [Fact]
    public void Progress_stops_at_the_goal_and_a_claimed_quest_stays_claimed()
    {
        Bind(new QuestData(QuestType.summon_event, QuestTarget.none, 0, 10));
        WorldMessenger.Pub(new GachaMessage(GachaType.gear, 8));
        Assert.Equal((8, QuestState.doing, 1), (record.QuestProgress, record.QuestState, updateCount));
        WorldMessenger.Pub(new GachaMessage(GachaType.gear, 5));
        WorldMessenger.Pub(new GachaMessage(GachaType.gear, 5));
        Assert.Equal((10, QuestState.done_not_claim, 2), (record.QuestProgress, record.QuestState, updateCount));

        Bind(new QuestData(QuestType.enhance, QuestTarget.stat, (int)StatType.attack, 3));
        record.QuestState = QuestState.doing;
        RaiseStat(StatType.attack, 9)();
        Assert.Equal((9, QuestState.done_not_claim), (record.QuestProgress, record.QuestState));
        record.ToQuestState(QuestState.done);
        RaiseStat(StatType.attack, 10)();
        Assert.Equal(QuestState.done, record.QuestState);
    }

    [Fact]
    public void Earlier_progress_counts_at_once_without_an_update()
    {
        RaiseStat(StatType.attack, 40)();
        ReachStage(10305)();
        PlayerService.HeroService.CheatLevelHero(101, 6);
        (QuestData Quest, int Progress)[] cases =
        [
            (MakeQuest(QuestType.enhance, QuestTarget.stat, (int)StatType.attack), 40),
            (MakeQuest(QuestType.enhance, QuestTarget.hero_level), 6),
            (new(QuestType.clear_mode, QuestTarget.campaign, 10304, 1), 1),
            (new(QuestType.clear_mode, QuestTarget.campaign, 10305, 1), 0),
            (new(QuestType.try_any_mode, QuestTarget.campaign, 10305, 1), 1),
        ];
        Assert.All(cases, expectedCase =>
        {
            record.InitData(7, 0, QuestState.doing);
            Bind(expectedCase.Quest);
            Assert.Equal((expectedCase.Progress, 0), (record.QuestProgress, updateCount));
        });
    }

    [Fact]
    public void Hero_levels_count_but_not_shards_spent_toward_the_next_level()
    {
        PlayerService.HeroService.CheatLevelHero(101, 3);
        PlayerService.MoneyService.AddMoney(MoneyType.exp_shard, 9);
        Bind(MakeQuest(QuestType.enhance, QuestTarget.hero_level));
        PlayerService.HeroService.OnEnhanceHero(101);
        Assert.Equal((3, 3), (PlayerService.HeroService.GetTotalHeroLevel(), record.QuestProgress));
        PlayerService.HeroService.OnEnhanceHero(101);
        Assert.Equal((4, 4), (PlayerService.HeroService.GetTotalHeroLevel(), record.QuestProgress));
    }

    [Fact]
    public void A_quest_to_find_relics_is_done_when_all_are_found()
    {
        Bind(MakeQuest(QuestType.earn_currency, QuestTarget.relic));
        PlayerService.RelicService.CheatFindAll();
        Assert.Equal(QuestState.done_not_claim, record.QuestState);
        record.InitData(7, 0, QuestState.doing);
        Bind(MakeQuest(QuestType.earn_currency, QuestTarget.relic));
        Assert.Equal(QuestState.done_not_claim, record.QuestState);
    }

    [Theory]
    [InlineData(QuestType.use_currency, QuestTarget.money, (int)MoneyType.relic)]
    [InlineData(QuestType.enhance, QuestTarget.relic, 0)]
    public void A_quest_to_enhance_relics_is_done_when_all_have_the_last_level(QuestType type, QuestTarget target, int id)
    {
        var quest = new QuestData(type, target, id, int.MaxValue);
        var relics = PlayerService.RelicService.Relics;
        PlayerService.RelicService.CheatFindAll();
        relics.CheatLevel(99);
        Bind(quest);
        PlayerService.MoneyService.AddMoney(MoneyType.relic, 1_000_000_000);
        foreach (var relic in relics.GetOwnedIds())
        {
            Assert.Equal(QuestState.doing, record.QuestState);
            Assert.Equal(LogicCode.SUCCESS, relics.Enhance(relic).LogicCode);
        }

        Assert.Equal(QuestState.done_not_claim, record.QuestState);
        record.InitData(7, 0, QuestState.doing);
        Bind(quest);
        Assert.Equal((QuestState.done_not_claim, 0), (record.QuestState, updateCount));
    }

    [Fact]
    public void Fractions_and_huge_amounts_of_a_currency_add_up()
    {
        device.Wait(LocalizeService.Initialize());
        var earnGold = new QuestData(QuestType.earn_currency, QuestTarget.money, (int)MoneyType.gold, 2000);
        Bind(earnGold);
        for (var i = 0; i < 10; i++)
        {
            PlayerService.MoneyService.AddMoney(MoneyType.gold, new BigNumber(UnitType.normal, 1.25));
        }

        Assert.Equal(12, record.QuestProgress);
        Bind(earnGold);
        Assert.Contains("12/2000", record.BaseQuest!.GetDescription(showProgress: true, getInEnglish: false));

        PlayerService.MoneyService.AddMoney(MoneyType.gold, new BigNumber(UnitType.ZZ, 5));
        Assert.Equal((2000, QuestState.done_not_claim), (record.QuestProgress, record.QuestState));
    }

    private static QuestData MakeQuest(QuestType type, QuestTarget target = QuestTarget.none, int id = 0) => new(type, target, id, 50);

    private static void RaiseLand()
    {
        PlayerService.MoneyService.AddMoney(MoneyType.soul, 5000);
        PlayerService.WorldLandService.OnEnhanceLand(1);
    }

    private static Action Pub<T>(T message = default!) => () => WorldMessenger.Pub(message);

    private static Action Pub<TScope, T>(T message)
        where TScope : struct => () => WorldMessenger.Pub<TScope, T>(message);

    private static Action RaiseStat(StatType stat, int level) => () => PlayerService.PlayerStatsService.CheatStatLevel(stat, level);

    private static Action ReachStage(int stage) => () => PlayerService.CampaignService.CheatState(stage);

    private static Action Earn(MoneyType type, int amount) => () => PlayerService.MoneyService.AddMoney(type, amount);

    private static Action Spend(MoneyType type, int amount) => () =>
        PlayerService.MoneyService.SubMoney(type, new BigNumber(UnitType.normal, amount), Tracking.SpendSource.none, "");

    private void Bind(QuestData quest)
    {
        updateCount = 0;
        QuestHelper.Bind(record, quest, _ => updateCount++);
    }
}
