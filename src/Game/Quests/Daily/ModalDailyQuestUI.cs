using Ads;
using Quest;
using QuestBase;
using Tutorial;
using UnlockFeature;

[assembly: ModalView<ModalDailyQuestUI>(ModalType.modal_daily_quest)]

namespace Quest;

/// <summary>Shows today's quests and the time that is left for them. It reloads at midnight.</summary>
public sealed class ModalDailyQuestUI : Modal
{
    private readonly DailyQuestService dailyQuestService = PlayerService.QuestService.DailyQuestService;
    private readonly TimeRemainUI timeRemainUI = new(hasClock: true) { Margin = (6, 0, 0, 6) };
    private readonly RecyclingList<QuestItemViewUI> list;
    private List<PlayerQuestBase> dailyQuests = [];

    public ModalDailyQuestUI() => list = new RecyclingList<QuestItemViewUI>(static () => new QuestItemViewUI(), ShowQuest)
    {
        ItemHeight = QuestItemViewUI.RowHeight,
        Gap = 12,
    };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("morning"),
        new("evening") { Prepare = static () => PrepareSample(4) },
        new("all claimed") { Prepare = static () => PrepareSample(int.MaxValue) },
    ];

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<NewDayMessage>(LoadQuests).AddTo(this);
        WorldMessenger.Sub<ClockSetBackMessage>(LoadQuests).AddTo(this);
        LoadQuests();
    }

    // If the main quest asks to claim daily quests, the tutorial hand points at the first one that can be claimed.
    public override void DidPushEnter()
    {
        if (PlayerService.QuestService.IsMainQuestIn(FeatureType.daily_quest) &&
            dailyQuests.FindIndex(static quest => quest.QuestState == QuestState.done_not_claim) is >= 0 and var firstClaimable &&
            list.FindNode(firstClaimable) is { } row)
        {
            TutorialHand.PointAt(this, row.ClaimButton, TutorialHandDirection.right_up, afterFrames: 2);
        }
    }

    protected override Node Build() => new ModalPanel(Text("feature_name_daily_quest"))
    {
        Hue = Hues.Quests,
        TitleIcon = "icon_menu/daily_quest",
        HasCloseButton = true,
        Gap = 10,
        Children = [timeRemainUI, new ScrollView { FadesEdges = true, MaxHeight = 1330, Content = list }],
    };

    private static void PrepareSample(int doneQuestCount)
    {
        var service = PlayerService.QuestService.DailyQuestService;
        foreach (var (index, quest) in service.GetDailyQuests().Index())
        {
            quest.QuestProgress = quest.BaseQuest!.QuestData.RequireNumber * (index + 3) / 12;
            if (index < doneQuestCount)
            {
                quest.QuestProgress = quest.BaseQuest.QuestData.RequireNumber;
                quest.ToQuestState(index % 2 == 0 || doneQuestCount > index + 9 ? QuestState.done : QuestState.done_not_claim);
            }
        }
    }

    private void LoadQuests()
    {
        dailyQuests = dailyQuestService.GetDailyQuests();
        list.Count = dailyQuests.Count;
        timeRemainUI.SetData(TimeService.GetTimeRemainEndOfDay, text: Text(LocalizeConstant.NEW_QUESTS_IN));
    }

    private void ShowQuest(QuestItemViewUI row, int index)
    {
        var id = dailyQuests[index].QuestId;
        row.SetData(
            dailyQuests[index], dailyQuestService.IsDailyQuestAd(id), dailyQuestService.GetQuestReward(id), OnClaim);
    }

    private void OnClaim(int questId)
    {
        if (dailyQuestService.IsDailyQuestAd(questId))
        {
            var quest = dailyQuests.Find(quest => quest.QuestId == questId)!;
            Singleton.Of<AdsService>().ShowAd(isWatched =>
            {
                if (isWatched)
                {
                    ShowResult(dailyQuestService.ClaimAdQuest(quest));
                }
            }, AdPlacementType.daily_quest, "");
        }
        else
        {
            ShowResult(dailyQuestService.ClaimOneQuest(questId));
        }
    }

    private void ShowResult(ResultCode result)
    {
        if (UIService.ShowResult(result) && IsAlive)
        {
            // The rows are not sorted again, so that none moves away under the pointer.
            list.Refresh();
        }
    }
}
