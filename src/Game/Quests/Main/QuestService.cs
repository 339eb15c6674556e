using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Cheat;
using Diary;
using Diary.Message;
using Direction;
using Gameplay.Campaign;
using Player;
using Quest.Message;
using QuestBase;
using Tracking;
using UnlockFeature;

namespace Quest;

/// <summary>The main quests. There is one at a time; claiming it brings the next one.</summary>
public sealed class QuestService : PlayerServiceBase<PlayerQuestCollection>
{
    private const int FirstQuestWithHand = 4;
    private const int LastQuestWithHand = 49;

    private readonly MainQuestDataConfig mainQuestDataConfig =
        Singleton.Of<LoadResourceService>().LoadCsv<MainQuestDataConfig>();
    private PlayerQuestCollection activeCollection;

    public QuestService()
        : base(Saved.QuestCollection)
    {
        activeCollection = Collection;
        InitMainQuest();
        DailyQuestService = new DailyQuestService(activeCollection, SavePlayerCollection);
        ResetDaily(static collection => collection.TimeRefreshDailyQuest, DailyQuestService.SetCollection);
    }

    public DailyQuestService DailyQuestService { get; }

    public PlayerQuestBase GetCurrentMainQuest() => Collection.CurrentMainQuest;

    public int GetCurrentMainQuestId() => Collection.CurrentMainQuest.QuestId;

    /// <inheritdoc cref="PlayerQuestCollection.QuestBeforeLaterUnlocks"/>
    public int QuestBeforeLaterUnlocks => Collection.QuestBeforeLaterUnlocks;

    public bool IsCompletedAllMainQuest() => Collection.CompletedAllMainQuest;

    /// <summary>
    /// Whether a main quest was claimed. Never true for the last one, see <see cref="IsCompletedAllMainQuest"/>.
    /// </summary>
    public bool IsCompletedQuest(int id) => id < GetCurrentMainQuestId();

    public bool IsCurrentMainQuestClaimable() => GetCurrentMainQuest().QuestState == QuestState.done_not_claim;

    /// <summary>Whether the tutorial hand helps with the current main quest.</summary>
    public bool IsHandEnabled => GetCurrentMainQuestId() is >= FirstQuestWithHand and <= LastQuestWithHand;

    /// <summary>
    /// Whether the tutorial hand points at something on the main screen, and not in a feature: at the reward to claim, or
    /// at the way past a boss.
    /// </summary>
    public bool IsHandOnMainScreen => IsHandEnabled && (IsCurrentMainQuestClaimable() ||
        (PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_LOOP &&
        GetMainQuestDataConfig(GetCurrentMainQuestId(), out var quest) && !DirectionService.HasView(quest)));

    /// <summary>Whether the current main quest is still to be done, and belongs to this feature.</summary>
    public bool IsMainQuestIn(FeatureType feature) =>
        GetCurrentMainQuest() is { QuestState: QuestState.doing, BaseQuest.QuestData: { } quest } &&
        QuestFeatures.Find(quest) is [.., var last] && last == feature;

    /// <summary>Finds the row of a main quest. Returns false if the table has no such quest.</summary>
    public bool GetMainQuestDataConfig(int id, [NotNullWhen(true)] out QuestDataConfig? quest) =>
        mainQuestDataConfig.TryGetQuest(id, out quest);

    /// <summary>
    /// The first reward of the current main quest, or null. A hero whom the player owns already is replaced by gems.
    /// </summary>
    public ResourceItem? GetCurrentMainQuestReward() =>
        !GetMainQuestDataConfig(GetCurrentMainQuestId(), out var quest) || quest.Rewards is not [var first, ..] ? null
        : first.ResourceType == ResourceType.hero && PlayerService.HeroService.IsHeroOwned(first.ResourceId) ? HeroService.DuplicateHeroGems
        : first;

    /// <inheritdoc cref="PlayerQuestCollection.TrackingClickQuest"/>
    public bool IsTrackingClickQuest() => Collection.TrackingClickQuest;

    public void SetTrackingClickQuest()
    {
        Collection.TrackingClickQuest = true;
        SavePlayerCollection();
    }

    /// <summary>Gives the rewards of the current main quest if it is done, and goes on to the next one.</summary>
    public ResultCode ClaimMainQuest()
    {
        if (!IsCurrentMainQuestClaimable())
        {
            return MakeResult(LogicCode.FAILED);
        }

        var id = GetCurrentMainQuestId();
        if (id >= DiaryConstant.MAIN_QUEST_ID_CONDITION && !PlayerService.DiaryService.IsOpenEvent())
        {
            WorldMessenger.Pub(default(OpenDiaryMessage));
        }

        GetCurrentMainQuest().ToQuestState(QuestState.done);
        var rewards = GetMainQuestDataConfig(id, out var quest) ? quest.Rewards : [];
        var result = ResourceService.Give(
            rewards, EarnSource.main_quest, id.ToString(CultureInfo.InvariantCulture), ResourceFromType.normal);
        SetNextMainQuest();
        return result;
    }

    /// <summary>Makes a quest the current one, for developers. Beyond the last id, all quests are completed.</summary>
    public void CheatMainQuest(int questId)
    {
        CheatException.ThrowIfOutside(questId, 1, int.MaxValue, "A quest's number");
        Collection.CompletedAllMainQuest = questId > mainQuestDataConfig.LastId;

        // The features are those that a new player has at this quest.
        Collection.QuestBeforeLaterUnlocks = 1;
        SetNewMainQuest(Math.Min(questId, mainQuestDataConfig.LastId));
        OnMainQuestUpdate(GetCurrentMainQuestId());
        WorldMessenger.Pub(new MainQuestNew(GetCurrentMainQuestId()));
    }

    protected override void UpdateDerivedValues()
    {
        if (activeCollection != Collection)
        {
            activeCollection.UnbindQuests();
            activeCollection = Collection;
        }

        InitMainQuest();
        DailyQuestService.SetCollection(activeCollection);
    }

    private void SetNextMainQuest()
    {
        var id = GetCurrentMainQuestId();
        if (id < mainQuestDataConfig.LastId)
        {
            SetNewMainQuest(++id);
        }
        else
        {
            Collection.CompletedAllMainQuest = true;
        }

        OnMainQuestUpdate(id);
        WorldMessenger.Pub(new MainQuestNew(id));
    }

    private void SetNewMainQuest(int id)
    {
        Collection.CurrentMainQuest.InitData(id, 0, QuestState.doing);
        InitMainQuest();
    }

    private void InitMainQuest()
    {
        // The player had completed all quests, and the table has new ones now: go on with the first of them.
        var id = GetCurrentMainQuestId();
        if (IsCompletedAllMainQuest() && id < mainQuestDataConfig.LastId)
        {
            Collection.CompletedAllMainQuest = false;
            GetCurrentMainQuest().InitData(id + 1, 0, QuestState.doing);
        }

        if (!IsCompletedAllMainQuest() && GetMainQuestDataConfig(GetCurrentMainQuestId(), out var quest))
        {
            QuestHelper.Bind(GetCurrentMainQuest(), quest.QuestData, OnMainQuestUpdate);
        }
    }

    private void OnMainQuestUpdate(int questId)
    {
        SavePlayerCollection();
        WorldMessenger.Pub(new MainQuestUpdate(questId));
    }
}
