namespace Diary;

/// <summary>The button of one day's page. A closed one tells when it opens.</summary>
public sealed class DiaryDayTabbarBtn : ButtonSheetUI
{
    private readonly Picture lockObj = new("icon_menu/lock") { Size = 38 };

    /// <param name="dayIndex">The day. Players count from 1.</param>
    public DiaryDayTabbarBtn(int dayIndex)
        : base(SheetType.none, Text(LocalizeConstant.DAY_X, dayIndex + 1))
    {
        DayIndex = dayIndex;
        MinWidth = 166;
        Height = 80;
        Add(lockObj, 0);
    }

    public int DayIndex { get; }

    /// <summary>Says whether its page is closed, and whether something on it can be claimed.</summary>
    public void SetData(bool isLock, bool canReceive)
    {
        lockObj.Active = isLock;
        SetNoti(canReceive && !isLock);
    }
}
