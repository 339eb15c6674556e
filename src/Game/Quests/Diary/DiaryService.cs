using System.Globalization;
using Diary.Message;
using Quest.Message;
using QuestBase;
using Tracking;

namespace Diary;

/// <summary>Thirty days of small quests. Those of later days count already, and wait until their page opens.</summary>
public sealed class DiaryService : PlayerServiceBase<PlayerDiaryCollection>
{
    private readonly DiaryDataConfig dataConfig = Singleton.Of<LoadResourceService>().LoadCsv<DiaryDataConfig>();
    private PlayerDiaryCollection bound;

    public DiaryService()
        : base(Saved.DiaryCollection)
    {
        bound = Collection;
        KeepGoing(static diary => diary.Time);
        Derive();
        WorldMessenger.Sub<OpenDiaryMessage>(FirstInitEvent);
        WorldMessenger.Sub<NewDayMessage>(Derive, Turn.Data);
        WorldMessenger.Sub<ClockSetBackMessage>(Derive, Turn.Data);
    }

    /// <summary>What waits for so many claimed quests.</summary>
    public IReadOnlyList<BonusReward> BonusRewards => dataConfig.BonusRewards;

    /// <summary>Whether every page is done and every gift taken.</summary>
    public bool IsFull =>
        dataConfig.DiaryQuests.All(day => day.Quests.All(row => Find(day.DayIndex, row.Id)?.QuestState == QuestState.done)) &&
        !BonusRewards.Any(gift => CanClaimBonusReward(gift.Require));

    /// <summary>Whether it runs.</summary>
    public bool IsOpenEvent() => Collection.TimeRemain > TimeSpan.Zero;

    public int GetQuestCompleted() => Collection.QuestCompleted;

    public TimeSpan GetTimeRemain() => Collection.TimeRemain;

    /// <summary>How many days ago it began.</summary>
    public int GetDayIndex() => (TimeService.CurrentTime - Collection.Time.Start).Days;

    /// <summary>Whether the page of a day is still closed.</summary>
    public bool IsLockQuest(int dayIndex) => GetDayIndex() < dayIndex;

    public IReadOnlyList<int> GetDayIndexs() =>
        [.. dataConfig.DiaryQuests.Select(static day => day.DayIndex).Where(Collection.Quests.ContainsKey)];

    /// <summary>The quests of a day. Those that have no row any more are left out.</summary>
    public List<PlayerQuestBase> GetQuestInDay(int dayIndex) =>
        Collection.Quests.GetValueOrDefault(dayIndex)?.Quests.FindAll(static quest => quest.BaseQuest is not null) ?? [];

    public IReadOnlyList<ResourceItem> GetQuestReward(int dayIndex, int questId) =>
        dataConfig.TryGetQuestDataConfig(dayIndex, questId, out var quest) ? quest.Rewards : [];

    public bool IsQuestsInDayClaimable(int dayIndex) => !IsLockQuest(dayIndex) &&
        GetQuestInDay(dayIndex).Exists(static quest => quest.QuestState == QuestState.done_not_claim);

    public bool IsClaimBonusReward(int questRequire) => Collection.BonusRewards.Contains(questRequire);

    public bool CanClaimBonusReward(int questRequire) =>
        Collection.QuestCompleted >= questRequire && !IsClaimBonusReward(questRequire);

    /// <summary>Whether the red dot has anything to show.</summary>
    public bool CanShowNotification() => IsOpenEvent() &&
        (GetDayIndexs().Any(IsQuestsInDayClaimable) || BonusRewards.Any(gift => CanClaimBonusReward(gift.Require)));

    /// <summary>Opens it for thirty days, unless it is open or full. What was done in it before stays done.</summary>
    public void FirstInitEvent()
    {
        if (!IsOpenEvent() && !IsFull)
        {
            Begin();
        }
    }

    /// <summary>Pays for a quest that is done.</summary>
    public ResultCodeWithRewards ClaimOneQuest(int dayIndex, int questId) => Claim(dayIndex, quest => quest.QuestId == questId);

    /// <summary>Pays for all that is done on a day's page.</summary>
    public ResultCodeWithRewards ClaimQuest(int dayIndex) => Claim(dayIndex, static _ => true);

    /// <summary>Gives the gift for so many claimed quests, once.</summary>
    public ResultCodeWithRewards ClaimBonusReward(int questRequire)
    {
        if (!CanClaimBonusReward(questRequire))
        {
            return new ResultCodeWithRewards();
        }

        Collection.BonusRewards.Add(questRequire);
        SavePlayerCollection();
        return ResourceService.Give(
            BonusRewards.First(gift => gift.Require == questRequire).Rewards, EarnSource.diary_bonus,
            questRequire.ToString(CultureInfo.InvariantCulture), ResourceFromType.normal);
    }

    /// <summary>Does all quests of all days, for developers.</summary>
    public void CheatCompletedAllQuests()
    {
        foreach (var quest in GetDayIndexs().SelectMany(GetQuestInDay))
        {
            quest.QuestProgress = quest.BaseQuest!.QuestData.RequireNumber;
            quest.QuestState = QuestState.done_not_claim;
        }

        SavePlayerCollection();
    }

    protected override void Derive()
    {
        if (bound != Collection)
        {
            bound.Drop();
            bound = Collection;
        }

        var quests = PlayerService.QuestService;
        if (IsOpenEvent())
        {
            Run();
        }
        else if (!Collection.IsStarted &&
            (quests.IsCompletedQuest(DiaryConstant.MAIN_QUEST_ID_CONDITION) || quests.IsCompletedAllMainQuest()))
        {
            // Who was past that quest before there was a diary.
            Begin();
        }
    }

    private PlayerQuestBase? Find(int dayIndex, int questId) =>
        Collection.Quests.GetValueOrDefault(dayIndex)?.Quests.Find(quest => quest.QuestId == questId);

    private void Begin()
    {
        Collection.Time.Begin();
        Run();
        SavePlayerCollection();
    }

    private void Run()
    {
        foreach (var day in dataConfig.DiaryQuests)
        {
            if (!Collection.Quests.TryGetValue(day.DayIndex, out var page))
            {
                Collection.Quests.Add(day.DayIndex, page = new DiaryQuestCollection { DayIndex = day.DayIndex });
            }

            // Those that count already go on, and whoever looks at them goes on hearing of them.
            var unbound = day.Quests.Where(row => Find(day.DayIndex, row.Id)?.BaseQuest is null);
            QuestHelper.InitQuests(
                page.Quests, unbound.Select(static row => KeyValuePair.Create(row.Id, row.QuestData)), _ => SavePlayerCollection());
        }
    }

    private ResultCodeWithRewards Claim(int dayIndex, Func<PlayerQuestBase, bool> isWanted)
    {
        var quests = GetQuestInDay(dayIndex);
        if (quests.Count == 0)
        {
            return new ResultCodeWithRewards().WithLogicCode(LogicCode.DIARY_QUEST_NOT_HAVE_DATA_OF_DAY);
        }

        quests.RemoveAll(quest => quest.QuestState != QuestState.done_not_claim || !isWanted(quest));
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
