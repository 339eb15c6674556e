namespace Diary;

/// <summary>The tab of one day of the diary.</summary>
public sealed class DiaryDayTabbarBtn : ButtonSheetUI
{
    private readonly Picture lockObj = new("icon_menu/lock") { Size = 38 };

    /// <param name="dayIndex">The day, counted from 0. Players see it counted from 1.</param>
    public DiaryDayTabbarBtn(int dayIndex)
        : base(SheetType.none, Text(LocalizeConstant.DAY_X, dayIndex + 1))
    {
        DayIndex = dayIndex;
        MinWidth = 166;
        Height = 80;
        Add(lockObj, 0);
    }

    public int DayIndex { get; }

    /// <summary>Shows whether the day is locked, and whether it has something to claim.</summary>
    public void SetData(bool isLock, bool canReceive)
    {
        lockObj.Active = isLock;
        SetNoti(canReceive && !isLock);
    }
}
