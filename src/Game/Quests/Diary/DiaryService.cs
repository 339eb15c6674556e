using System.Globalization;
using Diary.Message;
using Quest.Message;
using QuestBase;
using Tracking;

namespace Diary;

/// <summary>
/// The diary: an event of thirty days with small quests for each day. All quests count their progress from the start, but
/// can only be claimed from their day on.
/// </summary>
public sealed class DiaryService : PlayerServiceBase<PlayerDiaryCollection>
{
    private readonly DiaryDataConfig dataConfig = Singleton.Of<LoadResourceService>().LoadCsv<DiaryDataConfig>();
    private PlayerDiaryCollection activeCollection;

    public DiaryService()
        : base(Saved.DiaryCollection)
    {
        activeCollection = Collection;
        CorrectClockErrors(static diary => diary.Period);
        UpdateDerivedValues();
        WorldMessenger.Sub<OpenDiaryMessage>(FirstInitEvent);
        WorldMessenger.Sub<NewDayMessage>(UpdateDerivedValues, SubscriberPriority.NewData);
        WorldMessenger.Sub<ClockSetBackMessage>(UpdateDerivedValues, SubscriberPriority.NewData);
    }

    /// <summary>The gifts, each for a number of claimed quests.</summary>
    public IReadOnlyList<BonusReward> BonusRewards => dataConfig.BonusRewards;

    /// <summary>Whether all quests and all gifts have been claimed.</summary>
    public bool IsCompleted =>
        dataConfig.DiaryQuests.All(day => day.Quests.All(row => FindQuest(day.DayIndex, row.Id)?.QuestState == QuestState.done)) &&
        !BonusRewards.Any(gift => CanClaimBonusReward(gift.RequiredCount));

    /// <summary>Whether the diary is open now.</summary>
    public bool IsOpenEvent() => Collection.TimeRemain > TimeSpan.Zero;

    public int GetQuestCompleted() => Collection.QuestCompleted;

    public TimeSpan GetTimeRemain() => Collection.TimeRemain;

    /// <summary>The number of days since the diary was opened.</summary>
    public int GetDayIndex() => (TimeService.CurrentTime - Collection.Period.Start).Days;

    /// <summary>Whether it is too early to claim the quests of a day.</summary>
    public bool IsLockQuest(int dayIndex) => GetDayIndex() < dayIndex;

    public IReadOnlyList<int> GetDayIndexs() =>
        [.. dataConfig.DiaryQuests.Select(static day => day.DayIndex).Where(Collection.Quests.ContainsKey)];

    /// <summary>Returns the quests of a day. Those that the table no longer has are left out.</summary>
    public List<PlayerQuestBase> GetQuestInDay(int dayIndex) =>
        Collection.Quests.GetValueOrDefault(dayIndex)?.Quests.FindAll(static quest => quest.BaseQuest is not null) ?? [];

    public IReadOnlyList<ResourceItem> GetQuestReward(int dayIndex, int questId) =>
        dataConfig.TryGetQuestDataConfig(dayIndex, questId, out var quest) ? quest.Rewards : [];

    public bool IsQuestsInDayClaimable(int dayIndex) => !IsLockQuest(dayIndex) &&
        GetQuestInDay(dayIndex).Exists(static quest => quest.QuestState == QuestState.done_not_claim);

    /// <summary>Whether the gift for a number of claimed quests was claimed.</summary>
    public bool IsClaimBonusReward(int questRequire) => Collection.BonusRewards.Contains(questRequire);

    public bool CanClaimBonusReward(int questRequire) =>
        Collection.QuestCompleted >= questRequire && !IsClaimBonusReward(questRequire);

    /// <summary>Whether there is something to claim in the diary, for its red dot.</summary>
    public bool CanShowNotification() => IsOpenEvent() &&
        (GetDayIndexs().Any(IsQuestsInDayClaimable) || BonusRewards.Any(gift => CanClaimBonusReward(gift.RequiredCount)));

    /// <summary>
    /// Opens the diary for thirty days, unless it is open or everything in it is claimed. Earlier progress is kept.
    /// </summary>
    public void FirstInitEvent()
    {
        if (!IsOpenEvent() && !IsCompleted)
        {
            StartDiary();
        }
    }

    /// <summary>Gives the rewards of a quest that is done.</summary>
    public ResultCodeWithRewards ClaimOneQuest(int dayIndex, int questId) => ClaimQuests(dayIndex, quest => quest.QuestId == questId);

    /// <summary>Gives the rewards of all quests of a day that are done.</summary>
    public ResultCodeWithRewards ClaimQuest(int dayIndex) => ClaimQuests(dayIndex, static _ => true);

    /// <summary>Gives the gift for a number of claimed quests, once.</summary>
    public ResultCodeWithRewards ClaimBonusReward(int questRequire)
    {
        if (!CanClaimBonusReward(questRequire))
        {
            return new ResultCodeWithRewards();
        }

        Collection.BonusRewards.Add(questRequire);
        SavePlayerCollection();
        return ResourceService.Give(
            BonusRewards.First(gift => gift.RequiredCount == questRequire).Rewards, EarnSource.diary_bonus,
            questRequire.ToString(CultureInfo.InvariantCulture), ResourceFromType.normal);
    }

    /// <summary>Completes all quests of all days, for developers.</summary>
    public void CheatCompletedAllQuests()
    {
        foreach (var quest in GetDayIndexs().SelectMany(GetQuestInDay))
        {
            quest.QuestProgress = quest.BaseQuest!.QuestData.RequireNumber;
            quest.QuestState = QuestState.done_not_claim;
        }

        SavePlayerCollection();
    }

    protected override void UpdateDerivedValues()
    {
        if (activeCollection != Collection)
        {
            activeCollection.UnbindQuests();
            activeCollection = Collection;
        }

        var questService = PlayerService.QuestService;
        if (IsOpenEvent())
        {
            BindQuests();
        }
        else if (!Collection.IsStarted &&
            (questService.IsCompletedQuest(DiaryConstant.MAIN_QUEST_ID_CONDITION) || questService.IsCompletedAllMainQuest()))
        {
            // The player claimed the quest that opens the diary in a version of the game that had no diary yet.
            StartDiary();
        }
    }

    private PlayerQuestBase? FindQuest(int dayIndex, int questId) =>
        Collection.Quests.GetValueOrDefault(dayIndex)?.Quests.Find(quest => quest.QuestId == questId);

    private void StartDiary()
    {
        Collection.Period.Begin();
        BindQuests();
        SavePlayerCollection();
    }

    private void BindQuests()
    {
        foreach (var day in dataConfig.DiaryQuests)
        {
            if (!Collection.Quests.TryGetValue(day.DayIndex, out var dayQuests))
            {
                Collection.Quests.Add(day.DayIndex, dayQuests = new DiaryQuestCollection { DayIndex = day.DayIndex });
            }

            // Quests whose progress is counted already are not bound again, because views have subscribed to them.
            var unboundQuests = day.Quests.Where(row => FindQuest(day.DayIndex, row.Id)?.BaseQuest is null);
            QuestHelper.InitQuests(
                dayQuests.Quests, unboundQuests.Select(static row => KeyValuePair.Create(row.Id, row.QuestData)),
                _ => SavePlayerCollection());
        }
    }

    private ResultCodeWithRewards ClaimQuests(int dayIndex, Func<PlayerQuestBase, bool> filter)
    {
        var quests = GetQuestInDay(dayIndex);
        if (quests.Count == 0)
        {
            return new ResultCodeWithRewards().WithLogicCode(LogicCode.DIARY_QUEST_NOT_HAVE_DATA_OF_DAY);
        }

        quests.RemoveAll(quest => quest.QuestState != QuestState.done_not_claim || !filter(quest));
        if (quests.Count == 0)
        {
            return new ResultCodeWithRewards().WithLogicCode(LogicCode.DIARY_QUEST_NOT_HAVE_CLAIMABLE_QUEST_TO_CLAIM);
        }

        quests.ForEach(static quest => quest.ToQuestState(QuestState.done));
        Collection.QuestCompleted += quests.Count;
        SavePlayerCollection();
        var rewards = ResourceService.CombineResources(quests.SelectMany(quest => GetQuestReward(dayIndex, quest.QuestId)));
        var result = ResourceService.Give(rewards, EarnSource.diary_quest, $"day_{dayIndex}", ResourceFromType.normal);
        WorldMessenger.Pub(new ClaimDiaryQuest(dayIndex));
        return result;
    }
}
