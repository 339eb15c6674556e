using Quest;
using QuestBase;

namespace Diary;

/// <summary>The quests on a page of the diary.</summary>
public sealed class DiaryQuestController : Column
{
    private const int Rows = 3;

    private readonly DiaryService diaryService;
    private readonly QuestItemViewUI[] cells =
    [
        .. Enumerable.Range(0, Rows).Select(static _ => new QuestItemViewUI { Height = QuestItemViewUI.RowHeight }),
    ];
    private int dayIndex;

    public DiaryQuestController(DiaryService diaryService)
    {
        this.diaryService = diaryService;
        Gap = 12;

        // Days with fewer quests are as high.
        MinHeight = (Rows * QuestItemViewUI.RowHeight) + ((Rows - 1) * Gap);
        Children = cells;
    }

    public void OnDayChange(int newDayIndex)
    {
        dayIndex = newDayIndex;
        ReloadData();
    }

    public void ReloadData()
    {
        var quests = QuestHelper.GetSortedQuests(diaryService.GetQuestInDay(dayIndex));
        for (var i = 0; i < Rows; i++)
        {
            cells[i].Active = i < quests.Count;
            if (i < quests.Count)
            {
                cells[i].SetData(
                    quests[i], isAd: false, diaryService.GetQuestReward(dayIndex, quests[i].QuestId), OnClaimQuest);
            }
        }
    }

    private void OnClaimQuest(int questId)
    {
        if (UIService.ShowResult(diaryService.ClaimOneQuest(dayIndex, questId)))
        {
            ReloadData();
        }
    }
}
