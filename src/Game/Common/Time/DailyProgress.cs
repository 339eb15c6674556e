namespace TimeManager;

/// <summary>The player's progress of the current day or week, as a part of a saved collection.</summary>
/// <remarks>
/// A wrong clock can end a day too early. The progress of the last two days is therefore kept, and continued if one of
/// them turns out to be the current day after all. The collection itself saves <see cref="Today"/>.
/// </remarks>
/// <inheritdoc cref="DayStamp"/>
public sealed class DailyProgress<T>(string key, DateTime initialStart) : DayStamp(key, initialStart)
    where T : class, ISaved, new()
{
    private const int MaxKeptDays = 2;

    private readonly List<Day> keptDays = [];

    public T Today { get; private set; } = new();

    /// <summary>The progress of the current day and of the other days that are kept.</summary>
    public IEnumerable<T> AllDays => keptDays.Select(static day => day.Progress).Prepend(Today);

    /// <summary>
    /// Switches to the current day or week: one that was kept, or a new one. Returns false if nothing changes.
    /// </summary>
    public override bool TryBeginPeriod(int periodDays)
    {
        var today = TimeService.TodayMidnight;
        if (IsRunning(Start) || (Start > today && TimeService.IsClockWrong))
        {
            return false;
        }

        var resumedDay = keptDays.Find(day => IsRunning(day.Start));
        if (resumedDay is null)
        {
            // A day or week that begins soon was begun while the clock was ahead. It counts as the current one, as two of
            // them must not overlap.
            if (IsSoon(Start))
            {
                return false;
            }

            resumedDay = keptDays.Find(day => IsSoon(day.Start));
        }

        keptDays.Add(new Day { Start = Start, Progress = Today });
        if (resumedDay is not null)
        {
            keptDays.Remove(resumedDay);
        }

        keptDays.RemoveRange(0, Math.Max(keptDays.Count - MaxKeptDays, 0));
        (Start, Today) = resumedDay is null ? (today, new T()) : (resumedDay.Start, resumedDay.Progress);
        return true;

        bool IsRunning(DateTime start) => start.Date <= today && today < start.Date.AddDays(periodDays);
        bool IsSoon(DateTime start) => start > today && start < today.AddDays(periodDays);
    }

    public override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        fields.Items("other_days", keptDays);
    }

    private sealed class Day : ISaved
    {
        public DateTime Start { get; set; }

        public T Progress { get; set; } = new();

        public void Describe(SavedFields fields)
        {
            Start = fields.Value("since", Start);
            Progress.Describe(fields);
        }
    }
}
