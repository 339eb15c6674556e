namespace Diary;

/// <summary>The tabs of the diary, one for each day.</summary>
public sealed class DiaryDayButtonController : ScrollView
{
    private readonly DiaryService diaryService;
    private readonly Action<int> onClick;
    private readonly DiaryDayTabbarBtn[] buttons;

    /// <param name="diaryService">The diary.</param>
    /// <param name="onClick">Called with the day whose tab is opened.</param>
    public DiaryDayButtonController(DiaryService diaryService, Action<int> onClick)
    {
        (this.diaryService, this.onClick) = (diaryService, onClick);
        (IsHorizontal, IsVertical) = (true, false);
        buttons = [.. diaryService.GetDayIndexs().Select(static day => new DiaryDayTabbarBtn(day))];
        Array.ForEach(buttons, button => button.Clicked = () => OpenTab(button.DayIndex));
        Content = new Row { Gap = 10, Padding = (4, 14, 4, 4), Children = buttons };
        UpdateNoti();
    }

    /// <summary>The day whose tab is open.</summary>
    public int SelectedDay { get; private set; }

    /// <summary>Opens the tab of a day, or the last one if there is none for that day.</summary>
    public void OpenTab(int dayIndex)
    {
        dayIndex = Math.Min(dayIndex, buttons[^1].DayIndex);
        if (diaryService.IsLockQuest(dayIndex))
        {
            UIService.ShowToastNotification(
                Text(LocalizeConstant.DIARY_OPENS_X, dayIndex + 1));
            return;
        }

        SelectedDay = dayIndex;
        foreach (var button in buttons)
        {
            button.SetStateButton(button.DayIndex == dayIndex);
        }

        onClick(dayIndex);
    }

    /// <summary>Scrolls to the tab that is open.</summary>
    public void ScrollToOpenTab(float seconds)
    {
        if (Array.Find(buttons, button => button.DayIndex == SelectedDay) is { } button)
        {
            ScrollTo(button, seconds);
        }
    }

    /// <summary>Updates which days are locked, and which have something to claim.</summary>
    public void UpdateNoti()
    {
        foreach (var button in buttons)
        {
            button.SetData(
                diaryService.IsLockQuest(button.DayIndex), diaryService.IsQuestsInDayClaimable(button.DayIndex));
        }
    }
}
