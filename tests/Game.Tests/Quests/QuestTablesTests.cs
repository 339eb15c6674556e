using AssetLoad;
using Foundation.Singletons;
using Game.Tests.Online;
using global::Localize;
using PlayerData;
using Quest;
using QuestBase;
using UnlockFeature;
using Xunit;

namespace Game.Tests.Quests;

/// <summary>Walks the chain as a careful designer would.</summary>
public sealed class QuestTablesTests : IDisposable
{
    private const int Last = 120;

    private readonly TempFolder folder = new();
    private readonly TestDevice device;
    private readonly UnlockFeatureConfigData gates;
    private readonly QuestDataConfig[] chain;

    public QuestTablesTests()
    {
        device = new TestDevice(folder);
        gates = Singleton.Of<LoadResourceService>().LoadCsv<UnlockFeatureConfigData>();
        chain = [.. Enumerable.Range(1, Last).Select(static id => PlayerService.QuestService.GetMainQuestDataConfig(id, out var quest) ? quest : null!)];
    }

    public static TheoryData<string> Languages => ["en", "vi", "zh-Hans", "zh-Hant"];

    private static IEnumerable<QuestDataConfig> Daily =>
        Singleton.Of<LoadResourceService>().LoadCsv<DailyQuestDataConfig>().GetAllDailyQuestData();

    public void Dispose()
    {
        device.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void EachQuestIsPossibleWithWhatIsOpenByThen()
    {
        Assert.False(PlayerService.QuestService.GetMainQuestDataConfig(Last + 1, out _));
        Assert.All(chain, quest => Assert.All(QuestPlaces.FeaturesOf(quest.QuestData), feature => Assert.InRange(GateOf(feature), 0, quest.Id)));
        Assert.All(Daily, quest => Assert.All(QuestPlaces.FeaturesOf(quest.QuestData), feature => Assert.InRange(GateOf(feature), 0, GateOf(FeatureType.daily_quest))));
        Assert.DoesNotContain(chain, static quest => quest.QuestData.QuestType is QuestType.watch_ad or QuestType.daily_login or QuestType.weekly_login ||
            quest.QuestData is { QuestTarget: QuestTarget.dungeon_ring, QuestType: not QuestType.try_any_mode });
    }

    [Fact]
    public void EveryFifthQuestLeadsFartherDownTheRoad()
    {
        var stages = chain.Where(static quest => quest.Id % 5 == 0).Select(static quest => quest.QuestData).ToArray();
        Assert.All(stages, static quest => Assert.Equal((QuestType.clear_mode, QuestTarget.campaign, 1), (quest.QuestType, quest.QuestTarget, quest.RequireNumber)));
        Assert.Equal(stages.Select(static quest => quest.TargetId).Order(), stages.Select(static quest => quest.TargetId));
    }

    [Fact]
    public void WhatIsAskedForAgainIsMoreThanBefore()
    {
        var asked = chain.Select(static quest => quest.QuestData).Where(static quest =>
            quest.QuestType is QuestType.enhance or QuestType.summon || quest is { QuestType: QuestType.complete, QuestTarget: QuestTarget.research });
        Assert.All(asked.GroupBy(static quest => (quest.QuestType, quest.QuestTarget, quest.TargetId)), static same => Assert.Equal(
            same.Select(static quest => quest.RequireNumber).Distinct().Order(), same.Select(static quest => quest.RequireNumber)));
    }

    [Fact]
    public void EveryRewardHasSomebodyWhoTakesIt() => Assert.All(
        chain.Concat(Daily), static quest => Assert.All(quest.Rewards, static reward => Assert.NotNull(ResourceKinds.Find(reward.ResourceType, reward.ResourceId))));

    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryQuestSaysWhatToDo(string language)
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
    public void FeaturesOpenInTheOrderOfTheTableAndOneNewsAtATime()
    {
        var quests = gates.Rows.Where(static row => row.Conditions is [{ UnlockCondition: UnlockConditionType.quest }]).ToArray();
        Assert.Equal(quests.Select(static row => row.Conditions[0].ConditionValue).Order(), quests.Select(static row => row.Conditions[0].ConditionValue));
        Assert.All(quests.GroupBy(static row => row.Conditions[0].ConditionValue), static same => Assert.InRange(same.Count(static row => row.UnlockedContent), 0, 1));
        Assert.All(gates.Rows, row => Assert.True(Engine.Game.Current.Pictures.Has(row.Icon), row.Icon));
    }

    private int GateOf(FeatureType feature) =>
        gates.TryGetUnlockFeatureData(feature, out var row) ? row.Conditions.Max(static condition => condition.ConditionValue) : 0;
}
