namespace Diary;

/// <summary>The days of the diary side by side. One of them lies open.</summary>
public sealed class DiaryDayButtonController : Scroll
{
    private readonly DiaryService diaryService;
    private readonly Action<int> onClick;
    private readonly DiaryDayTabbarBtn[] buttons;

    /// <param name="diaryService">Whose days.</param>
    /// <param name="onClick">Told the day that the player opens.</param>
    public DiaryDayButtonController(DiaryService diaryService, Action<int> onClick)
    {
        (this.diaryService, this.onClick) = (diaryService, onClick);
        (Across, Down) = (true, false);
        buttons = [.. diaryService.GetDayIndexs().Select(static day => new DiaryDayTabbarBtn(day))];
        Array.ForEach(buttons, button => button.Clicked = () => OpenTab(button.DayIndex));
        Content = new Row { Gap = 10, Padding = (4, 14, 4, 4), Children = buttons };
        UpdateNoti();
    }

    /// <summary>The day whose page lies open.</summary>
    public int OpenDay { get; private set; }

    /// <summary>Opens the page of a day, or of the last one there is.</summary>
    public void OpenTab(int dayIndex)
    {
        dayIndex = Math.Min(dayIndex, buttons[^1].DayIndex);
        if (diaryService.IsLockQuest(dayIndex))
        {
            UIService.ShowToastNotification(
                Text(LocalizeConstant.DIARY_OPENS_X, dayIndex + 1));
            return;
        }

        OpenDay = dayIndex;
        foreach (var button in buttons)
        {
            button.SetStateButton(button.DayIndex == dayIndex);
        }

        onClick(dayIndex);
    }

    /// <summary>Brings the open day to the middle.</summary>
    public void ShowCurrent(float seconds)
    {
        if (Array.Find(buttons, button => button.DayIndex == OpenDay) is { } button)
        {
            ScrollTo(button, seconds);
        }
    }

    /// <summary>Looks again which days are open, and on which something waits.</summary>
    public void UpdateNoti()
    {
        foreach (var button in buttons)
        {
            button.SetData(
                diaryService.IsLockQuest(button.DayIndex), diaryService.IsQuestsInDayClaimable(button.DayIndex));
        }
    }
}
