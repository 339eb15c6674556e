using Quest;
using QuestBase;

namespace Diary;

/// <summary>The quests of one day of the diary. A hint fills the room that is left below them.</summary>
public sealed class DiaryQuestController : Column
{
    private const int RowCount = 3;
    private const float MinHintHeight = 40;

    private readonly DiaryService diaryService;
    private readonly QuestItemViewUI[] questRows =
    [
        .. Enumerable.Range(0, RowCount).Select(static _ => new QuestItemViewUI { Height = QuestItemViewUI.RowHeight }),
    ];

    private readonly Picture hintImg = new("icon_menu/diary") { Size = 84 };
    private readonly Label hintTxt = new(TextStyle.Secondary with { Size = 29 }) { Wraps = true };
    private readonly Row hintRow;
    private int dayIndex;

    public DiaryQuestController(DiaryService diaryService)
    {
        this.diaryService = diaryService;
        Gap = 12;

        // All days have the same height, also those with fewer quests.
        Height = (RowCount * (QuestItemViewUI.RowHeight + Gap)) + MinHintHeight;
        hintRow = new Row { Grow = 1, Gap = 28, Align = Anchor.Middle, Children = [hintImg, hintTxt] };
        Children = [.. questRows, hintRow];
    }

    /// <summary>The text of the hint below the quests.</summary>
    public string Hint
    {
        set => hintTxt.Text = value;
    }

    public void OnDayChange(int newDayIndex)
    {
        dayIndex = newDayIndex;
        ReloadData();
    }

    public void ReloadData()
    {
        var quests = QuestHelper.GetSortedQuests(diaryService.GetQuestInDay(dayIndex));
        hintImg.Active = quests.Count < RowCount;
        hintRow.Background = hintImg.Active ? "ui/well" : "";
        for (var i = 0; i < RowCount; i++)
        {
            questRows[i].Active = i < quests.Count;
            if (i < quests.Count)
            {
                questRows[i].SetData(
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
