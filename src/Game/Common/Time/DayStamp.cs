namespace TimeManager;

/// <summary>The midnight with which the present day or week of something began, as a part of a saved collection.</summary>
/// <param name="key">The key under which the collection saves it.</param>
/// <param name="first">The first one: <see cref="TimeConstant.TimeBase"/> if the next begins at once.</param>
public class DayStamp(string key, DateTime first)
{
    public DateTime Since { get; set; } = first;

    /// <summary>Begins the next one with the present day, if so many midnights have passed since the last.</summary>
    /// <remarks>A clock that was ahead costs nobody a day: what it stamped counts as made today.</remarks>
    public virtual bool TryBegin(int days)
    {
        var today = TimeService.TodayMidnight;
        var isOver = (today - Since.Date).TotalDays >= days;
        Since = isOver ? today : Since > today ? TimeService.SetRight(Since).Date : Since;
        return isOver;
    }

    /// <summary>Saves or reads it among the other values of the collection.</summary>
    public virtual void Describe(SavedFields fields) => Since = fields.Value(key, Since);
}
