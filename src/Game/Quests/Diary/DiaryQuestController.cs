using Quest;
using QuestBase;

namespace Diary;

/// <summary>The quests of one day of the diary. A hint fills the room that is left below them.</summary>
public sealed class DiaryQuestController : Column
{
    private const int Rows = 3;
    private const float MinHintHeight = 40;

    private readonly DiaryService diaryService;
    private readonly QuestItemViewUI[] cells =
    [
        .. Enumerable.Range(0, Rows).Select(static _ => new QuestItemViewUI { Height = QuestItemViewUI.RowHeight }),
    ];

    private readonly Picture hintImg = new("icon_menu/diary") { Size = 84 };
    private readonly Label hintTxt = new(TextStyle.Soft with { Size = 29 }) { Wraps = true };
    private readonly Row hint;
    private int dayIndex;

    public DiaryQuestController(DiaryService diaryService)
    {
        this.diaryService = diaryService;
        Gap = 12;

        // All days have the same height, also those with fewer quests.
        Height = (Rows * (QuestItemViewUI.RowHeight + Gap)) + MinHintHeight;
        hint = new Row { Grow = 1, Gap = 28, Align = Anchor.Middle, Children = [hintImg, hintTxt] };
        Children = [.. cells, hint];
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
        hintImg.Active = quests.Count < Rows;
        hint.Background = hintImg.Active ? "ui/well" : "";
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
