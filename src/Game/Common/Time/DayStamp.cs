namespace TimeManager;

/// <summary>The midnight at which a feature's current day or week began, as a part of a saved collection.</summary>
/// <param name="key">The key under which the collection saves the midnight.</param>
/// <param name="initialStart">The initial value. With <see cref="TimeConstant.TimeBase"/> a new day begins at once.</param>
public class DayStamp(string key, DateTime initialStart)
{
    public DateTime Start { get; set; } = initialStart;

    /// <summary>Begins a new day or week today if the last one began at least this many days ago.</summary>
    /// <remarks>
    /// If the clock was ahead, the saved midnight may lie in the future. It is then set to today, so that the player loses
    /// no day, unless the clock is certainly wrong now.
    /// </remarks>
    public virtual bool TryBeginPeriod(int periodDays)
    {
        var today = TimeService.TodayMidnight;
        var isPeriodOver = (today - Start.Date).TotalDays >= periodDays;
        Start = isPeriodOver ? today : Start > today ? TimeService.CorrectSavedTime(Start).Date : Start;
        return isPeriodOver;
    }

    /// <summary>Saves or loads the midnight with the other values of the collection.</summary>
    public virtual void Describe(SavedFields fields) => Start = fields.Value(key, Start);
}
