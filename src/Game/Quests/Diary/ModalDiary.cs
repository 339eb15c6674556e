using Cheat;
using Quest.Message;
using QuestBase;

[assembly: ModalView<Diary.ModalDiary>(ModalType.modal_diary)]

namespace Diary;

/// <summary>Shows the diary: the quests of each day, and above them the gifts for numbers of claimed quests.</summary>
public sealed class ModalDiary : Modal
{
    private readonly DiaryService diaryService = PlayerService.DiaryService;
    private readonly TimeRemainUI timeRemainUI = new(hasClock: true);
    private readonly NumberLabel questCompletedTxt = new(TextStyle.Heading);
    private readonly MilestoneBar giftBar;
    private readonly DiaryDayButtonController buttonController;
    private readonly DiaryQuestController questController;
    private int todayIndex;

    public ModalDiary()
    {
        giftBar = new MilestoneBar(diaryService.BonusRewards, diaryService.IsClaimBonusReward, OnClaimBonus);
        questController = new DiaryQuestController(diaryService);
        buttonController = new DiaryDayButtonController(diaryService, questController.OnDayChange);
    }

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first day") { Prepare = static () => PrepareSample(0) },
        new("day 12") { Prepare = static () => PrepareSample(11) },
        new("gifts wait") { Prepare = static () => PrepareSample(30) },
    ];

    public override void Initialize(object[] args)
    {
        if (!diaryService.IsOpenEvent())
        {
            return;
        }

        timeRemainUI.SetData(diaryService.GetTimeRemain(), showDays: true, text: Text(LocalizeConstant.TIME_REMAINING));
        todayIndex = diaryService.GetDayIndex();
        buttonController.OpenTab(todayIndex);
        Refresh();
        WorldMessenger.Sub<ClaimDiaryQuest>(Refresh).AddTo(this);
        WorldMessenger.Sub<NewDayMessage>(OnNewDay).AddTo(this);
    }

    public override void DidPushEnter() => buttonController.ScrollToOpenTab(seconds: 0.4f);

    protected override Node Build() => new ModalPanel(Text("feature_name_diary"))
    {
        Hue = Hues.Quests,
        TitleIcon = "icon_menu/diary",
        Width = 984,
        HasCloseButton = true,
        Padding = (0, 84, 0, ModalPanel.BottomPadding),
        Gap = 16,
        Children =
        [
            new Row
            {
                Padding = (0, 0, 70, 0),
                Gap = 12,
                Children =
                [
                    timeRemainUI, new Spacer(), new Picture("icon_menu/check") { Size = 46 }, questCompletedTxt,
                ],
            },
            giftBar,
            buttonController,
            questController,
            new MainButton(ButtonStyle.Blue, "Complete all") { Components = [new CheatObject()], Clicked = CompleteAll },
        ],
    };

    // Claims all quests of the days before this one. Of this day's quests, one can be claimed, the others are under way.
    private static void PrepareSample(int day)
    {
        var service = PlayerService.DiaryService;
        service.FirstInitEvent();
        TimeService.AddCheatTime(Math.Min(day, 29) * TimeConstant.SECONDS_OF_ONE_DAY);
        service.CheatCompletedAllQuests();
        foreach (var index in service.GetDayIndexs().Where(index => index < day))
        {
            service.ClaimQuest(index);
        }

        service.ClaimBonusReward(service.BonusRewards[0].RequiredCount);
        foreach (var quest in service.GetQuestInDay(day).Skip(1))
        {
            (quest.QuestState, quest.QuestProgress) = (QuestState.doing, quest.QuestProgress * 2 / 3);
        }
    }

    private void OnNewDay()
    {
        // If the tab of the latest day is open, that of the new day replaces it. The tab of an older day stays open.
        var isShowingToday = buttonController.SelectedDay == todayIndex;
        todayIndex = diaryService.GetDayIndex();
        if (isShowingToday)
        {
            buttonController.OpenTab(todayIndex);
            buttonController.ScrollToOpenTab(seconds: 0.4f);
        }

        Refresh();
    }

    private void CompleteAll()
    {
        diaryService.CheatCompletedAllQuests();
        buttonController.OpenTab(buttonController.SelectedDay);
        Refresh();
    }

    private void OnClaimBonus(int questRequire)
    {
        UIService.ShowResult(diaryService.ClaimBonusReward(questRequire));
        Refresh();
    }

    private void Refresh()
    {
        questCompletedTxt.Set(diaryService.GetQuestCompleted(), DiaryConstant.MAX_QUEST_COMPLETED);
        giftBar.UpdateData(diaryService.GetQuestCompleted());
        buttonController.UpdateNoti();
        questController.Hint = Text(diaryService.IsCompleted ? LocalizeConstant.DIARY_DONE
            : diaryService.IsLockQuest(DiaryConstant.EVENT_DAY_DURATION - 1) ? LocalizeConstant.DIARY_COUNTS : LocalizeConstant.DIARY_ENDS);
    }
}
