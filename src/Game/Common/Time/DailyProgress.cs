namespace TimeManager;

/// <summary>The player's progress of the current day or week, as a part of a saved collection.</summary>
/// <remarks>
/// A wrong clock can end a day too early. So the progress of the last few days is kept, and one of them goes on if it
/// turns out to be the current day after all. The collection itself saves <see cref="Today"/>.
/// </remarks>
/// <inheritdoc cref="DayStamp"/>
public sealed class DailyProgress<T>(string key, DateTime first) : DayStamp(key, first)
    where T : class, ISaved, new()
{
    private const int MaxOthers = 2;

    private readonly List<Day> others = [];

    public T Today { get; private set; } = new();

    /// <summary>The progress of the current day and of those that are kept.</summary>
    public IEnumerable<T> All => others.Select(static day => day.Done).Prepend(Today);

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

        var next = others.Find(day => IsRunning(day.Since));
        if (next is null)
        {
            // Weeks never overlap, so one that seems to begin within the next days is the current one: the clock was
            // ahead.
            if (IsSoon(Since))
            {
                return false;
            }

            next = others.Find(day => IsSoon(day.Since));
        }

        others.Add(new Day { Since = Since, Done = Today });
        if (next is not null)
        {
            others.Remove(next);
        }

        others.RemoveRange(0, Math.Max(others.Count - MaxOthers, 0));
        (Since, Today) = next is null ? (today, new T()) : (next.Since, next.Done);
        return true;

        bool IsRunning(DateTime since) => since.Date <= today && today < since.Date.AddDays(days);
        bool IsSoon(DateTime since) => since > today && since < today.AddDays(days);
    }

    public override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        fields.Items("other_days", others);
    }

    private sealed class Day : ISaved
    {
        public DateTime Since { get; set; }

        public T Done { get; set; } = new();

        public void Describe(SavedFields fields)
        {
            Since = fields.Value("since", Since);
            Done.Describe(fields);
        }
    }
}
