using Quest;
using QuestBase;

namespace Diary;

/// <summary>The quests of one day of the diary. A note fills the room that is left below them.</summary>
public sealed class DiaryQuestController : Column
{
    private const int Rows = 3;
    private const float NoteHeight = 40;

    private readonly DiaryService diaryService;
    private readonly QuestItemViewUI[] cells =
    [
        .. Enumerable.Range(0, Rows).Select(static _ => new QuestItemViewUI { Height = QuestItemViewUI.RowHeight }),
    ];

    private readonly Picture noteImg = new("icon_menu/diary") { Size = 84 };
    private readonly Label noteTxt = new(TextStyle.Soft with { Size = 29 }) { Wraps = true };
    private readonly Row note;
    private int dayIndex;

    public DiaryQuestController(DiaryService diaryService)
    {
        this.diaryService = diaryService;
        Gap = 12;

        // All days have the same height, also those with fewer quests.
        Height = (Rows * (QuestItemViewUI.RowHeight + Gap)) + NoteHeight;
        note = new Row { Grow = 1, Gap = 28, Align = Anchor.Middle, Children = [noteImg, noteTxt] };
        Children = [.. cells, note];
    }

    public string Note
    {
        set => noteTxt.Text = value;
    }

    public void OnDayChange(int newDayIndex)
    {
        dayIndex = newDayIndex;
        ReloadData();
    }

    public void ReloadData()
    {
        var quests = QuestHelper.GetSortedQuests(diaryService.GetQuestInDay(dayIndex));
        noteImg.Active = quests.Count < Rows;
        note.Background = noteImg.Active ? "ui/well" : "";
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
