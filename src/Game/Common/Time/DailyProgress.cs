namespace TimeManager;

/// <summary>The player's progress of the current day or week, as a part of a saved collection.</summary>
/// <remarks>
/// A wrong clock can end a day too early. The progress of the last two days is therefore kept, and continued if one of
/// them turns out to be the current day after all. The collection itself saves <see cref="Today"/>.
/// </remarks>
/// <inheritdoc cref="DayStamp"/>
public sealed class DailyProgress<T>(string key, DateTime first) : DayStamp(key, first)
    where T : class, ISaved, new()
{
    private const int MaxKeptDays = 2;

    private readonly List<Day> keptDays = [];

    public T Today { get; private set; } = new();

    /// <summary>The progress of the current day and of those that are kept.</summary>
    public IEnumerable<T> AllDays => keptDays.Select(static day => day.Progress).Prepend(Today);

    /// <summary>
    /// Switches to the current day or week, a kept one or a new one. Returns false if nothing changes.
    /// </summary>
    public override bool TryBegin(int days)
    {
        var today = TimeService.TodayMidnight;
        if (IsRunning(Since) || (Since > today && TimeService.IsClockWrong))
        {
            return false;
        }

        var resumedDay = keptDays.Find(day => IsRunning(day.Since));
        if (resumedDay is null)
        {
            // A day or week that begins soon was begun while the clock was ahead. It counts as the current one, as two of
            // them must not overlap.
            if (IsSoon(Since))
            {
                return false;
            }

            resumedDay = keptDays.Find(day => IsSoon(day.Since));
        }

        keptDays.Add(new Day { Since = Since, Progress = Today });
        if (resumedDay is not null)
        {
            keptDays.Remove(resumedDay);
        }

        keptDays.RemoveRange(0, Math.Max(keptDays.Count - MaxKeptDays, 0));
        (Since, Today) = resumedDay is null ? (today, new T()) : (resumedDay.Since, resumedDay.Progress);
        return true;

        bool IsRunning(DateTime since) => since.Date <= today && today < since.Date.AddDays(days);
        bool IsSoon(DateTime since) => since > today && since < today.AddDays(days);
    }

    public override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        fields.Items("other_days", keptDays);
    }

    private sealed class Day : ISaved
    {
        public DateTime Since { get; set; }

        public T Progress { get; set; } = new();

        public void Describe(SavedFields fields)
        {
            Since = fields.Value("since", Since);
            Progress.Describe(fields);
        }
    }
}
