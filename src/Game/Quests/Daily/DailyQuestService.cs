using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Notification;
using Quest.Message;
using QuestBase;
using Tracking;
using UnlockFeature;

namespace Quest;

/// <summary>The daily quests. They are reset at midnight, and rewards that were not claimed by then are lost.</summary>
public sealed class DailyQuestService
{
    private readonly DailyQuestDataConfig dailyQuestDataConfig =
        Singleton.Of<LoadResourceService>().LoadCsv<DailyQuestDataConfig>();
    private readonly Action save;
    private PlayerQuestCollection collection;

    /// <param name="collection">The collection with the player's quests.</param>
    /// <param name="save">Marks that collection as changed.</param>
    public DailyQuestService(PlayerQuestCollection collection, Action save)
    {
        this.save = save;
        SetCollection(collection);
    }

    private IEnumerable<PlayerQuestBase> ActiveQuests =>
        collection.DailyQuests.Values.Where(static quest => quest.BaseQuest is not null);

    private IEnumerable<PlayerQuestBase> ClaimableQuests =>
        ActiveQuests.Where(static quest => quest.QuestState == QuestState.done_not_claim);

    /// <summary>Switches to another collection, after another save was chosen or a new day has begun.</summary>
    [MemberNotNull(nameof(collection))]
    public void SetCollection(PlayerQuestCollection newCollection)
    {
        collection = newCollection;
        collection.UnbindDailyQuests();
        InitDailyQuests();
    }

    /// <summary>
    /// Returns today's quests in the order in which players see them. Those that the table no longer has are left out.
    /// </summary>
    public List<PlayerQuestBase> GetDailyQuests() => QuestHelper.GetSortedQuests(ActiveQuests.ToList());

    public bool IsDailyQuestAd(int id) => dailyQuestDataConfig.IsDailyQuestAd(id);

    public IReadOnlyList<ResourceItem> GetQuestReward(int id) =>
        dailyQuestDataConfig.TryGetDailyQuest(id, out var quest) ? quest.Rewards : [];

    /// <summary>Resets today's quests, for developers.</summary>
    public void RefreshDailyQuest()
    {
        collection.UnbindDailyQuests();
        collection.DailyQuests.Clear();
        InitDailyQuests();
    }

    /// <summary>Gives the rewards of a quest that is done. If it needs an ad, that has been watched already.</summary>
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

        var rewards = GiveRewards(quest);
        SaveAndPublish(1);
        return rewards;
    }

    /// <summary>
    /// Gives the rewards of a quest whose ad was watched, even if the quest was replaced at midnight in the meantime.
    /// </summary>
    public ResultCodeWithRewards ClaimAdQuest(PlayerQuestBase quest)
    {
        if (collection.DailyQuests.GetValueOrDefault(quest.QuestId) == quest || quest.QuestState != QuestState.done_not_claim)
        {
            return ClaimOneQuest(quest.QuestId);
        }

        var rewards = GiveRewards(quest);
        save();
        return rewards;
    }

    /// <summary>Gives the rewards of all quests that are done and need no ad.</summary>
    public ResultCodeWithRewards ClaimAllQuest()
    {
        var claimableQuests = ClaimableQuests.Where(quest => !IsDailyQuestAd(quest.QuestId)).ToArray();
        if (claimableQuests.Length == 0)
        {
            return new ResultCodeWithRewards();
        }

        Array.ForEach(claimableQuests, static quest => quest.ToQuestState(QuestState.done));
        var rewards = ResourceService.Give(
            claimableQuests.SelectMany(quest => GetQuestReward(quest.QuestId)), EarnSource.daily_quest, null, ResourceFromType.normal);
        SaveAndPublish(claimableQuests.Length);
        return rewards;
    }

    /// <summary>
    /// Returns which red dot to show: the usual one, or that for an ad if all quests to claim need one.
    /// </summary>
    public ShowNotificationType IsHaveClaimableQuest()
    {
        if (!Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.daily_quest) || !ClaimableQuests.Any())
        {
            return ShowNotificationType.none;
        }

        return ClaimableQuests.All(quest => IsDailyQuestAd(quest.QuestId)) ? ShowNotificationType.ad : ShowNotificationType.dot;
    }

    private ResultCodeWithRewards GiveRewards(PlayerQuestBase quest)
    {
        quest.ToQuestState(QuestState.done);
        var isAd = IsDailyQuestAd(quest.QuestId);
        return ResourceService.Give(
            GetQuestReward(quest.QuestId), isAd ? EarnSource.daily_quest_ad : EarnSource.daily_quest,
            quest.QuestId.ToString(CultureInfo.InvariantCulture), isAd ? ResourceFromType.ads : ResourceFromType.normal);
    }

    private void SaveAndPublish(int claimedCount)
    {
        save();
        WorldMessenger.Pub(new ClaimDailyQuest(claimedCount));
    }

    private void InitDailyQuests() => QuestHelper.InitQuests(
        collection.DailyQuests,
        dailyQuestDataConfig.GetAllDailyQuestData()
            .Select(static quest => KeyValuePair.Create(quest.Id, quest.QuestData)),
        _ => save());
}
