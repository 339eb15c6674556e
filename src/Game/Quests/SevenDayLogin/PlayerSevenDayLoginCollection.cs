namespace SevenDayLogin;

/// <summary>The player's progress with the seven daily gifts.</summary>
public sealed class PlayerSevenDayLoginCollection : BasePlayerComponent
{
    /// <summary>The day on which <see cref="IsCheckIn"/> was last reset.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeService.TodayMidnight);

    /// <summary>The index of the last day whose gift was claimed; -1 before the first.</summary>
    public int CurrentDayIndexCheckIn { get; set; } = -1;

    /// <summary>Whether the calendar of gifts was started.</summary>
    public bool IsUnlock { get; set; }

    /// <summary>Whether today's gift was claimed.</summary>
    public bool IsCheckIn { get; set; }

    protected override void Describe(SavedFields fields)
    {
        TimeRefresh.Describe(fields);
        CurrentDayIndexCheckIn = fields.Value("current_day_index_check_in", CurrentDayIndexCheckIn);
        IsUnlock = fields.Value("is_unlock", IsUnlock);
        IsCheckIn = fields.Value("is_check_in", IsCheckIn);
    }
}
