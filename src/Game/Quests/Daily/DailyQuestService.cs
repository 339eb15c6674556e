using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Notification;
using Quest.Message;
using QuestBase;
using Tracking;
using UnlockFeature;

namespace Quest;

/// <summary>The quests of the day. They begin anew at midnight, and what was not claimed by then is gone.</summary>
public sealed class DailyQuestService
{
    private readonly DailyQuestDataConfig dailyQuestDataConfig =
        Singleton.Of<LoadResourceService>().LoadCsv<DailyQuestDataConfig>();
    private readonly Action save;
    private PlayerQuestCollection collection;

    /// <param name="collection">Where the quests are kept.</param>
    /// <param name="save">Saves that collection.</param>
    public DailyQuestService(PlayerQuestCollection collection, Action save)
    {
        this.save = save;
        SetCollection(collection);
    }

    private IEnumerable<PlayerQuestBase> Bound =>
        collection.DailyQuests.Values.Where(static quest => quest.BaseQuest is not null);

    private IEnumerable<PlayerQuestBase> Done => Bound.Where(static quest => quest.QuestState == QuestState.done_not_claim);

    /// <summary>Goes on with what another save holds.</summary>
    [MemberNotNull(nameof(collection))]
    public void SetCollection(PlayerQuestCollection newCollection)
    {
        collection = newCollection;
        collection.DropDailyQuests();
        InitDailyQuests();
    }

    /// <summary>The quests of today, as players see them. Those that have no row any more are left out.</summary>
    public List<PlayerQuestBase> GetDailyQuests() => QuestHelper.GetSortedQuests(Bound.ToList());

    public bool IsDailyQuestAd(int id) => dailyQuestDataConfig.IsDailyQuestAd(id);

    public IReadOnlyList<ResourceItem> GetQuestReward(int id) =>
        dailyQuestDataConfig.TryGetDailyQuest(id, out var quest) ? quest.Rewards : [];

    /// <summary>Lets today's begin anew, for developers.</summary>
    public void RefreshDailyQuest()
    {
        collection.DropDailyQuests();
        collection.DailyQuests.Clear();
        InitDailyQuests();
    }

    /// <summary>Pays for a quest that is done. Who has to watch an ad for that has done so.</summary>
    public ResultCodeWithRewards ClaimOneQuest(int questId)
    {
        if (!collection.DailyQuests.TryGetValue(questId, out var quest))
        {
            return new ResultCodeWithRewards().WithLogicCode(LogicCode.DAILY_QUEST_NOT_HAVE_DATA);
        }

        if (quest.QuestState != QuestState.done_not_claim)
        {
            return new ResultCodeWithRewards().WithLogicCode(LogicCode.DAILY_QUEST_NOT_CLAIMABLE);
        }

        var rewards = PayOne(quest);
        Finish(1);
        return rewards;
    }

    /// <summary>Pays for a quest for which an ad was watched, also if midnight came meanwhile.</summary>
    public ResultCodeWithRewards ClaimWatched(PlayerQuestBase quest)
    {
        if (collection.DailyQuests.GetValueOrDefault(quest.QuestId) == quest || quest.QuestState != QuestState.done_not_claim)
        {
            return ClaimOneQuest(quest.QuestId);
        }

        var rewards = PayOne(quest);
        save();
        return rewards;
    }

    /// <summary>Pays for everything that is done and needs no ad.</summary>
    public ResultCodeWithRewards ClaimAllQuest()
    {
        var done = Done.Where(quest => !IsDailyQuestAd(quest.QuestId)).ToArray();
        if (done.Length == 0)
        {
            return new ResultCodeWithRewards();
        }

        Array.ForEach(done, static quest => quest.ToQuestState(QuestState.done));
        var rewards = ResourceService.Give(
            done.SelectMany(quest => GetQuestReward(quest.QuestId)), EarnSource.daily_quest, null, ResourceFromType.normal);
        Finish(done.Length);
        return rewards;
    }

    /// <summary>What the red dot shows: a quest to claim, or, if there is no other, one for an ad.</summary>
    public ShowNotificationType IsHaveClaimableQuest()
    {
        if (!Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.daily_quest) || !Done.Any())
        {
            return ShowNotificationType.none;
        }

        return Done.All(quest => IsDailyQuestAd(quest.QuestId)) ? ShowNotificationType.ad : ShowNotificationType.dot;
    }

    private ResultCodeWithRewards PayOne(PlayerQuestBase quest)
    {
        quest.ToQuestState(QuestState.done);
        var isAd = IsDailyQuestAd(quest.QuestId);
        return ResourceService.Give(
            GetQuestReward(quest.QuestId), isAd ? EarnSource.daily_quest_ad : EarnSource.daily_quest,
            quest.QuestId.ToString(CultureInfo.InvariantCulture), isAd ? ResourceFromType.ads : ResourceFromType.normal);
    }

    private void Finish(int claimed)
    {
        save();
        WorldMessenger.Pub(new ClaimDailyQuest(claimed));
    }

    private void InitDailyQuests() => QuestHelper.InitQuests(
        collection.DailyQuests,
        dailyQuestDataConfig.GetAllDailyQuestData()
            .Select(static quest => KeyValuePair.Create(quest.Id, quest.QuestData)),
        _ => save());
}
